#include <map>
#include <optional>
#include <utility>

#include "engine/canvas/DoubleTap.h"
#include "engine/canvas/HeldPointer.h"
#include "engine/core/Time.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"

namespace
{
constexpr double LongestOverlap = 0.25; // of two thumbs that take turns

struct Finger
{
    bool beganOverUi = false;
    Ref<UiVisual> elementBelow;
    // Where it came down, until that is held, and when.
    Ref<UiVisual> pressed;
    double pressedAt = 0;
    bool isSecondTap = false; // meant for another element: it presses nothing
};

struct State
{
    std::map<int, Finger> fingers;
    DoubleTap doubleTap;
    std::optional<HeldPointer> held;
};
State s_state;

Finger* Find(int touchId)
{
    const auto found = s_state.fingers.find(touchId);
    return found == s_state.fingers.end() ? nullptr : &found->second;
}

void LookBelowFingers()
{
    std::map<int, Finger> fingers;
    for (const Touch& touch : Input::Touches())
    {
        const auto element = UiPointers::ElementAt(touch.position);
        const Finger* before = Find(touch.id);
        Finger& finger = fingers[touch.id];
        if (touch.phase == TouchPhase::Began || !before)
            finger = {.beganOverUi = static_cast<bool>(element), .pressed = element, .pressedAt = Time::UnscaledNow()};
        else
            finger = *before;
        finger.elementBelow = element;
        if (touch.phase == TouchPhase::Began)
            finger.isSecondTap = s_state.doubleTap.MissesItsGoal(touch, element);
    }
    s_state.fingers = std::move(fingers);
}

// One that has come a moment before the last one was lifted is taken then.
std::optional<HeldPointer> Hold(const Touch& touch, Finger& finger)
{
    const auto pressed = std::exchange(finger.pressed, nullptr);
    if (!pressed || touch.phase == TouchPhase::Cancelled || Time::UnscaledNow() - finger.pressedAt > LongestOverlap)
        return {};
    // What it wanted to press may have scrolled away below it.
    const auto elementAtStart = UiPointers::ElementAt(touch.start);
    const bool mayPress = !finger.isSecondTap && elementAtStart == pressed;
    const auto elementBelow = finger.elementBelow;
    std::optional<HeldPointer> held(std::in_place, touch, elementAtStart, mayPress);
    if (touch.phase != TouchPhase::Began)
        held->Step(touch, elementBelow);
    return held;
}
} // namespace

bool UiPointers::BeganOverUi(int touchId)
{
    const Finger* finger = Find(touchId);
    return finger && finger->beganOverUi;
}

bool UiPointers::IsSecondTap(int touchId)
{
    const Finger* finger = Find(touchId);
    return finger && finger->isSecondTap;
}

Ref<UiVisual> UiPointers::ElementAt(Vector2 screen)
{
    const auto& visuals = Renderer::VisualsInOrder();
    for (auto drawn = visuals.rbegin(); drawn != visuals.rend(); ++drawn)
        if (auto* element = dynamic_cast<UiVisual*>(drawn->visual); element && element->IsTouchable() && drawn->Contains(screen))
            return element;
    return nullptr;
}

void UiPointers::Reset()
{
    s_state = {};
}

void UiPointers::Step()
{
    LookBelowFingers();
    for (const Touch& touch : std::vector<Touch>(Input::Touches()))
    {
        Finger& finger = s_state.fingers[touch.id];
        // Out of the state meanwhile, since what it tells others may cancel all pointers.
        auto held = std::exchange(s_state.held, std::nullopt);
        if (held && held->IsResting() && finger.pressed && touch.phase == TouchPhase::Began)
            std::exchange(held, std::nullopt)->Cancel();
        if (!held)
            held = Hold(touch, finger);
        else if (held->Id() == touch.id)
            held->Step(touch, Ref(finger.elementBelow));
        else if (held->Holds(finger.pressed))
            finger.pressed = nullptr; // two fingers on one button press it once
        if (held && held->HasClicked())
            s_state.doubleTap.OnClicked(held->Clicked(), touch.position);
        if (held && !held->HasEnded())
            s_state.held = std::move(held);
    }
}

void UiPointers::Cancel()
{
    Input::CancelTouches();
    if (auto held = std::exchange(s_state.held, std::nullopt))
        held->Cancel();
}
