#pragma once
#include "foundation/ui/screens/PopupArgs.h"

// Unused: for a popup that the game doesn't have.
struct LevelResultPopupArgs : PopupArgs
{
    int Level = 0;
    int Score = 0;
    int EarnedGold = 0;
    Callback<> OnNext;
};
