#include <algorithm>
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
constexpr double LongestTap = 0.25;

struct Finger
{
    bool beganOverUi = false;
    bool isSecondTap = false; // meant for another element: it presses nothing
    Ref<UiVisual> elementBelow;
    std::optional<HeldPointer> held;
};

struct State
{
    std::map<int, Finger> fingers;
    DoubleTap doubleTap;
};
State s_state;

Finger* Find(int touchId)
{
    const auto found = s_state.fingers.find(touchId);
    return found == s_state.fingers.end() ? nullptr : &found->second;
}

// A tap may slip a little over an edge.
Ref<UiVisual> ElementBelow(const Touch& touch)
{
    return UiPointers::ElementAt(HeldPointer::HasLeftStart(touch) ? touch.position : touch.start);
}

void LookBelowFingers()
{
    std::map<int, Finger> fingers;
    for (const Touch& touch : Input::Touches())
    {
        const bool isNew = touch.phase == TouchPhase::Began;
        Finger& finger = fingers[touch.id];
        if (Finger* before = Find(touch.id); before && !isNew)
            finger = std::move(*before);
        finger.elementBelow = ElementBelow(touch);
        if (isNew)
        {
            finger.beganOverUi = static_cast<bool>(finger.elementBelow);
            finger.isSecondTap = s_state.doubleTap.MissesItsGoal(touch, finger.elementBelow);
        }
    }
    s_state.fingers = std::move(fingers);
}

template <class Test>
bool IsAnyHeld(const Test& test)
{
    return std::ranges::any_of(s_state.fingers, [&](const auto& entry)
    {
        const auto& held = entry.second.held;
        return held && test(*held);
    });
}

template <class Test>
void CancelHeld(const Test& test)
{
    for (auto& [id, finger] : s_state.fingers)
        if (finger.held && test(*finger.held))
            std::exchange(finger.held, std::nullopt)->Cancel();
}

// For longer than a tap: it leaves what it holds, and its turn, to the next.
bool IsResting(const HeldPointer& held)
{
    return !held.IsDragging() && Time::UnscaledNow() - held.Since() >= LongestTap;
}

// Two fingers on one button press it once.
bool IsTaken(const Ref<UiVisual>& element)
{
    return IsAnyHeld([&](const HeldPointer& held) { return held.Holds(element) && !IsResting(held); });
}

std::optional<HeldPointer> Hold(const Touch& touch, const Ref<UiVisual>& element, bool mayPress)
{
    if (IsTaken(element))
        return {};
    if (mayPress)
        CancelHeld([&](const HeldPointer& resting) { return resting.Holds(element); });
    return std::optional<HeldPointer>(std::in_place, touch, element, mayPress);
}

// Who drags goes first, else who came first.
bool IsItsTurn(const HeldPointer& held)
{
    const auto goesFirst = [&](const HeldPointer& other)
    { return other.IsDragging() || (other.Since() < held.Since() && !IsResting(other)); };
    return held.IsDragging() || !IsAnyHeld(goesFirst);
}

// One that had rested when this one came, or rests while it drags, plays nothing any more.
void EndResting(const HeldPointer& player)
{
    const double playedAt = player.IsDragging() ? Time::UnscaledNow() : player.Since();
    CancelHeld([&](const HeldPointer& held) { return playedAt - held.Since() >= LongestTap; });
}

// What a finger leaves in motion stops below those that rest on it, however long they have. One that moves along
// leaves it its swing, and one that has only just come catches it by itself.
void LetRestingCatch()
{
    for (const Touch& touch : Input::Touches())
    {
        Finger& finger = s_state.fingers[touch.id];
        const bool movesAlong = touch.phase == TouchPhase::Moved && HeldPointer::HasLeftStart(touch);
        const bool isResting = touch.phase != TouchPhase::Began && !touch.HasEnded() && !movesAlong;
        if (isResting && HeldPointer::Catches(finger.elementBelow) && finger.held)
            finger.held->PressNothing();
    }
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
    s_state.doubleTap.Look();
    LookBelowFingers();
    for (const Touch& touch : std::vector<Touch>(Input::Touches()))
    {
        Finger& finger = s_state.fingers[touch.id];
        // Another finger may have opened something over it just now.
        const auto element = touch.phase == TouchPhase::Ended ? ElementBelow(touch) : finger.elementBelow;
        // Out of the state meanwhile, since what it tells others may cancel all pointers.
        auto held = std::exchange(finger.held, std::nullopt);
        if (touch.phase == TouchPhase::Began)
            held = Hold(touch, element, !finger.isSecondTap);
        if (!held)
            continue;
        held->Step(touch, element, IsItsTurn(*held));
        if (held->HasClicked())
            s_state.doubleTap.OnClicked(held->Clicked(), touch.position);
        if (held->HasClicked() || held->IsDragging())
            EndResting(*held);
        if (held->IsDragging() && touch.phase == TouchPhase::Ended)
            LetRestingCatch();
        if (!held->HasEnded())
            finger.held = std::move(held);
    }
}

void UiPointers::Cancel()
{
    Input::CancelTouches();
    CancelHeld([](const HeldPointer&) { return true; });
}
