#pragma once
#include "foundation/ui/screens/PopupArgs.h"

// OnRevive comes before OnPopupClose when the player goes on; OnPopupClose alone means giving up.
struct RevivePopupArgs : PopupArgs
{
    MinigameTypes MinigameType{};
    int ReviveTier = 0; // above 0 it costs gold
    Ref<::MinigameGoldBarUI> MinigameGoldBarUI;
    Callback<> OnRevive;
};
