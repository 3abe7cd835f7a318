#pragma once
#include "economy/purchases/shop/ProductOffersUI.h"
#include "foundation/ui/screens/Page.h"

class MinigameGoldBarUI;

// Sells gold over a running game, whose gold bar it fills.
class StoreGoldPage : public Page
{
public:
    // Set by the template.
    Ref<ProductOffersUI> _offers;

    void ArrangePage(const PageArgs& args) override;
    void OnCloseButtonClicked() override;
    void CollectGoldToGoldBar(bool showCollectAmountText, Vector2 collectStartPos, Callback<> onCollectComplete);

protected:
    void OnStart() override;

private:
    void SetGoldBarFreezeStatus(bool freezeStatus);

    Ref<MinigameGoldBarUI> _minigameGoldBarUI;
    Callback<> _onClose;
};

extern const Template StoreGoldPageTemplate;
