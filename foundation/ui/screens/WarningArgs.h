#pragma once
#include <string>

#include "foundation/ui/screens/ScreenArgs.h"

// What a warning is requested with and filled from. Whatever isn't set stays empty.
struct WarningArgs : ScreenArgs
{
    Callback<> OnWarningOpen;  // only the no-connection warning runs it, when its button is pressed
    Callback<> OnWarningClose; // what the warning's button does
    std::string Message;       // instead of the warning's own words

    Callback<> CloseAction() const override { return OnWarningClose; }
};

struct NoConnectionWarningArgs : WarningArgs
{
};

struct BannedAccountWarningArgs : WarningArgs
{
};
