#pragma once
#include "economy/purchases/offers/SpecialOfferBarUI.h"
#include "economy/widgets/CurrencyBar.h"

// Unused: a counter of gold beside a special offer. Only what the offer brings changes it.
class GoldBarUI : public CurrencyBar, public GoldCollector
{
public:
    GoldBarUI() { FollowsBalance = false; }

    void SetGoldBarFreezeStatus(bool isFrozen) override { SetFreezeStatus(isFrozen); }
    void CollectCoin(int coinAmount, bool showCollectAmountText, Vector2 collectStartPos,
                     Callback<> onCollectComplete) override
    {
        Collect(coinAmount, showCollectAmountText, collectStartPos, std::move(onCollectComplete));
    }
    void OnGoldButtonClicked(int /*showStoreLocation*/) {} // only clicks

protected:
    void OnCreate() override
    {
        constexpr float standardOvershoot = 1.70158f;
        Icons->Overshoot = standardOvershoot;
        Icons->AmountRiseSeconds = 1;
        Icons->AmountFadeDelay = 0.75f;
        CurrencyBar::OnCreate();
    }
};
