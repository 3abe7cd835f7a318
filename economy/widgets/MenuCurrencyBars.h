#pragma once
#include "economy/widgets/CurrencyBar.h"

// The player's gold at the top of the menu.
class MenuGoldBarUI : public CurrencyBar
{
public:
    void SetGoldBarFreezeStatus(bool freezeStatus) { SetFreezeStatus(freezeStatus); }
    void SetGoldText(int goldAmount) { Icons->SetNumber(goldAmount); }
    void CollectGold(bool showCollectAmountText, Vector2 collectStartPos, Callback<> onCollectComplete)
    {
        Collect(showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
    void CollectGold(int coinAmount, bool showCollectAmountText, Vector2 collectStartPos, Callback<> onCollectComplete)
    {
        Collect(coinAmount, showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
};

// The player's crystals beside it.
class MenuCrystalBarUI : public CurrencyBar
{
public:
    virtual void SetCrystalBarFreezeStatus(bool freezeStatus) { SetFreezeStatus(freezeStatus); }
    void SetCrystalText(int crystalAmount) { Icons->SetNumber(crystalAmount); }
    void CollectCrystal(bool showCollectAmountText, Vector2 collectStartPos, Callback<> onCollectComplete)
    {
        Collect(showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
    void CollectCrystal(int crystalAmount, bool showCollectAmountText, Vector2 collectStartPos,
                        Callback<> onCollectComplete)
    {
        Collect(crystalAmount, showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
};
