#pragma once
#include "engine/core/Callback.h"
#include "engine/scene/World.h"

// Somebody who has asked for an ad and is told once what has become of it: nothing when they are gone meanwhile.
class AdRequest
{
public:
    AdRequest() = default;
    AdRequest(const Referable* owner, Callback<bool> onOpened, Callback<bool> onClosed)
        : _owner(owner), _onOpened(std::move(onOpened)), _onClosed(std::move(onClosed))
    {
    }

    void TellOpened(bool isOpened) { Tell(_onOpened, isOpened); }
    void TellClosed(bool isSuccess) { Tell(_onClosed, isSuccess); }
    void Refuse()
    {
        TellOpened(false);
        TellClosed(false);
    }

private:
    // Whatever goes wrong in there, the next ad still has to come.
    void Tell(Callback<bool>& callback, bool value)
    {
        const Callback<bool> told = std::exchange(callback, {});
        if (told && _owner)
            World::RunGuarded([&] { told(value); });
    }

    Ref<const Referable> _owner;
    Callback<bool> _onOpened;
    Callback<bool> _onClosed;
};
