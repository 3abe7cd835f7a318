/*
 * Turns taps, drags and typing into events for Input and runs frames, so that the interface can
 * react to them. The gestures with a finger all go through PressAt, MoveFinger and ReleaseAt,
 * which each report one event and then run one frame. Controls are reached through PlaceOf and
 * texts through FindText, which looks at active components.
 */
#include "engine/testing/UiFixture.h"

#include <algorithm>
#include <cmath>

#include "engine/input/Input.h"
#include "engine/render/Screen.h"
#include "engine/scene/World.h"

void UiFixture::SetUp()
{
    EngineFixture::SetUp();
    // Screen, Input and UiPointers are static, so what the test before left in them has to be
    // replaced.
    Screen::SetNative({1080, 1920}, {{0, 0}, {1080, 1920}});
    Input::Reset();
    UiPointers::Reset();
}

FrameHooks UiFixture::Hooks()
{
    FrameHooks hooks;
    hooks.readInput = []
    {
        Input::BeginFrame();
        UiPointers::Step();
    };
    hooks.layOut = Layout::LayOutAll;
    hooks.cancelPointers = UiPointers::Cancel;
    return hooks;
}

void UiFixture::Tap(ui::Parent control)
{
    const Vector2 place = PlaceOf(control);
    const auto element = UiPointers::ElementAt(place);
    // The element hit may be a part of the control or a parent that takes touches for it. Anything
    // else is in the way.
    const bool isFree = element && (element->Object().IsInside(*control) || control->IsInside(element->Object()));
    EXPECT_TRUE(isFree) << "\"" << control->Name() << "\" can't be touched: "
                        << (element ? "\"" + element->Object().Name() + "\" lies over it" : "it takes no touches");
    TapAt(place);
}

void UiFixture::Tap(const std::string& label)
{
    const auto text = FindText([&](const Text& t) { return t.GetText() == label; });
    // ASSERT_TRUE leaves the method here, so Tap isn't reached without a text.
    ASSERT_TRUE(text) << "Nothing says \"" << label << "\"";
    Tap(text);
}

void UiFixture::TapAt(Vector2 screen)
{
    PressAt(screen);
    ReleaseAt(screen);
}

void UiFixture::PressAt(Vector2 screen, int finger)
{
    Input::Press(finger, screen);
    Frame();
}

void UiFixture::MoveFinger(Vector2 screen, int finger)
{
    Input::Move(finger, screen);
    Frame();
}

void UiFixture::ReleaseAt(Vector2 screen, int finger)
{
    Input::Release(finger, screen);
    Frame();
}

void UiFixture::Drag(Vector2 from, Vector2 to, double seconds)
{
    PressAt(from);
    // At least one step, so that the shortest drag still moves. 0.2 seconds give 12 moves of one
    // frame each, and the last, with i / steps = 1, ends at `to`.
    const int steps = std::max(1, static_cast<int>(std::round(seconds / FrameTime)));
    for (int i = 1; i <= steps; ++i)
        MoveFinger(Lerp(from, to, static_cast<float>(i) / steps));
    ReleaseAt(to);
}

void UiFixture::Type(const std::string& text)
{
    Input::Type(text);
    Frame();
}

void UiFixture::PressKey(const std::string& key)
{
    Input::SetKey(key, true);
    Input::SetKey(key, false);
    Frames(2);
}

bool UiFixture::Sees(const std::string& text)
{
    return static_cast<bool>(FindText([&](const Text& t) { return t.GetText() == text; }));
}

std::string UiFixture::Read(const std::string& objectName)
{
    const auto text = FindText([&](const Text& t) { return t.Object().Name() == objectName; });
    EXPECT_TRUE(text) << "No text is named \"" << objectName << "\"";
    // EXPECT_TRUE lets the method go on, so a missing text has to be handled here too.
    return text ? text->GetText() : "";
}

Vector2 UiFixture::PlaceOf(ui::Parent control)
{
    const auto canvas = control->FindInParents<Canvas>();
    // Without a canvas or a rectangle the control is an object in the world, and the main camera
    // tells where it is seen.
    if (!canvas || !control->Rectangle())
        return Camera::Main()->WorldToScreen(control->Position().XY());
    const auto corners = control->Rectangle()->WorldCorners();
    return canvas->WorldToScreen(((corners[0] + corners[2]) / 2).XY());
}

Ref<Text> UiFixture::FindText(const std::function<bool(const Text&)>& test)
{
    Ref<Text> found;
    World::VisitActive(
        [&](Component& component)
        {
            // The visit goes on after a match, so `!found` keeps the first one.
            if (auto* text = dynamic_cast<Text*>(&component); text && !found && test(*text))
                found = text;
        });
    return found;
}
