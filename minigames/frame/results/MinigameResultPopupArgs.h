#pragma once
#include "foundation/ui/screens/PopupArgs.h"

struct MinigameResultPopupArgs : PopupArgs
{
    MinigameTypes MinigameType{};
    bool IsWeeklyHighscorePassed = false; // the one before this game
    bool IsAllTimeHighscorePassed = false;
    bool IsGiveUpUsed = false;
};
