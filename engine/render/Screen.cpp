/*
 * Keeps the render resolution as a fraction of the native size, so that a change of the native
 * size rescales it. All sizes are computed on demand from one shared state. Both setters write
 * that state first and raise the event last, so listeners already read the new values.
 */
#include "engine/render/Screen.h"

#include <algorithm>
#include <cmath>

namespace
{
struct ScreenState
{
    Vector2 native{1080, 1920};
    Rect nativeSafeArea{{0, 0}, {1080, 1920}};
    Vector2 share{1, 1}; // of the native size
    Event<> resized;

    Vector2 Size() const
    {
        return {std::max(1.0f, std::round(native.x * share.x)), std::max(1.0f, std::round(native.y * share.y))};
    }
};

ScreenState& State()
{
    static ScreenState state;
    return state;
}
} // namespace

int Screen::Width()
{
    return static_cast<int>(Size().x);
}

int Screen::Height()
{
    return static_cast<int>(Size().y);
}

Vector2 Screen::Size()
{
    return State().Size();
}

Vector2 Screen::NativeSize()
{
    return State().native;
}

Rect Screen::SafeArea()
{
    const Vector2 share = State().share;
    return {State().nativeSafeArea.min * share, State().nativeSafeArea.max * share};
}

void Screen::SetResolution(int width, int height)
{
    const Vector2 before = Size();
    const Vector2 native = NativeSize();
    // With a native width of 1080, asking for 540 stores 0.5; a later native width of 1440 then
    // gives 720.
    State().share = {std::max(width, 1) / native.x, std::max(height, 1) / native.y};
    if (Size() != before)
        State().resized.Raise();
}

Event<>& Screen::Resized()
{
    return State().resized;
}

void Screen::SetNative(Vector2 size, Rect safeArea)
{
    // Refusing sizes below one pixel keeps the divisions in SetResolution away from zero.
    if (size.x < 1 || size.y < 1 || (size == State().native && safeArea == State().nativeSafeArea))
        return;
    State().native = size;
    State().nativeSafeArea = safeArea;
    State().resized.Raise();
}
