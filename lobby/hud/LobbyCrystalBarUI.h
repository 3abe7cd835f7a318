#pragma once
#include "economy/widgets/CurrencyBar.h"

// The player's crystals in the lobby.
class LobbyCrystalBarUI : public CurrencyBar
{
public:
    void SetCrystalText(int crystalAmount) { Icons->SetNumber(crystalAmount); }
    void UpdateCrystalText() { UpdateNumber(); }
    // What has changed meanwhile is shown once it is free again.
    void SetCrystalBarFreezeStatus(bool freezeStatus)
    {
        SetFreezeStatus(freezeStatus);
        if (!freezeStatus)
            UpdateNumber();
    }
    void CollectCrystal(bool showCollectAmountText, Vector2 collectStartPos, Callback<> onCollectComplete)
    {
        Collect(showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }

protected:
    void OnCreate() override
    {
        Icons->AmountRiseSeconds = 1;
        Icons->AmountFadeDelay = 0.75f;
        CurrencyBar::OnCreate();
    }
};
