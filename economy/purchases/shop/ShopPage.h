#pragma once
#include "economy/purchases/shop/ProductOffersUI.h"
#include "foundation/ui/screens/Page.h"

// Sells crystals in six packs. It closes when one has been bought.
class ShopPage : public Page
{
public:
    // Set by the template.
    Ref<ProductOffersUI> _offers;

    void ArrangePage(const PageArgs& args) override { _onClose = args.OnPageClose; }
    void OnCloseButtonClicked() override;

protected:
    void OnCreate() override;

private:
    Callback<> _onClose;
};
