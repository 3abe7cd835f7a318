#pragma once
#include "engine/scene/Component.h"

// The time until an ad is loaded. Whoever asks for a load while one is to come changes nothing, not even
// with a shorter time.
class LoadWait
{
public:
    void Begin(Component& owner, float seconds, Callback<> load)
    {
        if (_waiting.IsRunning())
            return;
        _waiting = owner.AfterReal(seconds, [this, load = std::move(load)]
        {
            _waiting = {}; // `load` may begin the next one
            load();
        });
    }

private:
    RoutineHandle _waiting;
};
