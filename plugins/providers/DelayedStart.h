#pragma once
#include "engine/scene/Component.h"

// Starts an outside service once: a while later on the player's very first run, so that its first moments
// are smooth, else one frame later.
class DelayedStart
{
public:
    explicit DelayedStart(float firstRunSeconds) : _firstRunSeconds(firstRunSeconds) {}

    void Begin(Component* owner, int sessionCount, Callback<> start)
    {
        if (_hasBegun)
            return;
        _hasBegun = true;
        _waiting = sessionCount == 1 ? owner->AfterReal(_firstRunSeconds, std::move(start))
                                     : owner->AfterFrame(std::move(start));
    }

    bool HasBegun() const { return _hasBegun; }

    // Another Begin counts again.
    void Stop()
    {
        _waiting.Stop();
        _hasBegun = false;
    }

private:
    float _firstRunSeconds;
    bool _hasBegun = false;
    RoutineHandle _waiting;
};
