#include <map>
#include <optional>
#include <utility>

#include "engine/canvas/HeldPointer.h"
#include "engine/input/Input.h"
#include "engine/render/Renderer.h"

namespace
{
struct Finger
{
    bool beganOverUi = false;
    Ref<UiVisual> elementBelow;
};

struct State
{
    std::map<int, Finger> fingers;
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
        const bool isNew = touch.phase == TouchPhase::Began || !before;
        fingers[touch.id] = {isNew ? static_cast<bool>(element) : before->beganOverUi, element};
    }
    s_state.fingers = std::move(fingers);
}
} // namespace

bool UiPointers::BeganOverUi(int touchId)
{
    const Finger* finger = Find(touchId);
    return finger && finger->beganOverUi;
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
        const auto element = s_state.fingers[touch.id].elementBelow;
        // Out of the state meanwhile, since what it tells others may cancel all pointers.
        auto held = std::exchange(s_state.held, std::nullopt);
        if (held && held->Id() == touch.id)
            held->Step(touch, element);
        else if (!held && touch.phase == TouchPhase::Began && element)
            held.emplace(touch, element);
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
