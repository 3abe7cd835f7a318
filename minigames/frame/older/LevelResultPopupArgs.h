#pragma once
#include "foundation/ui/screens/PopupArgs.h"

// For a popup that the game doesn't have.
struct LevelResultPopupArgs : PopupArgs
{
    int Level = 0;
    int Score = 0;
    int EarnedGold = 0;
    Callback<> OnNext;
};
