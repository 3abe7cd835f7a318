#pragma once
#include "engine/core/Callback.h"
#include "plugins/kivo/KivoActionExtension.h"

// One caller who waits, and hears exactly once whether it went well. Whoever comes later takes the
// place; the earlier one then hears false.
class WaitingCaller
{
public:
    void Take(Callback<bool> onEnd)
    {
        Tell(false);
        _onEnd = std::move(onEnd);
    }

    void Tell(bool isSuccess) { SafeInvoke(std::exchange(_onEnd, {}), isSuccess); }

private:
    Callback<bool> _onEnd;
};
