#pragma once
#include "economy/widgets/MenuCurrencyBars.h"

// The player's crystals in the lobby.
class LobbyCrystalBarUI : public MenuCrystalBarUI
{
public:
    void UpdateCrystalText() { UpdateNumber(); }
    // What has changed meanwhile is shown once it is free again.
    void SetCrystalBarFreezeStatus(bool freezeStatus) override
    {
        MenuCrystalBarUI::SetCrystalBarFreezeStatus(freezeStatus);
        if (!freezeStatus)
            UpdateCrystalText();
    }

protected:
    void OnCreate() override
    {
        Icons->AmountRiseSeconds = 1;
        Icons->AmountFadeDelay = 0.75f;
        MenuCrystalBarUI::OnCreate();
    }
};
