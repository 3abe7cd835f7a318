#pragma once
#include <string>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

// Unused: hands the named events of an animation clip on to whoever listens.
class AnimationEventHandler : public Component
{
public:
    Event<const std::string&> OnAnimationEventFired;

    void HandleAnimationEvent(const std::string& eventName) { OnAnimationEventFired.Raise(eventName); }
};
