#pragma once
#include <vector>

#include "economy/purchases/store/StoreService.h"
#include "engine/core/Event.h"
#include "engine/ui/Controls.h"
#include "foundation/ui/kit/Area.h"

class InformationTextController;
class PurchaseController;
class WarningController;

// Sells products on its screen: shows what they cost, buys, and tells the player what went wrong.
class ProductOffersUI : public Component
{
public:
    // Set by the template.
    Ref<SceneObject> _preloader; // shown while a purchase runs

    // A button with the product's price; with the sign of the store while that is closed.
    Ref<Button> AddBuyButton(const ui::Area& parent, ui::Place place, ProductTypes productType);

    Event<ProductTypes> Bought;
    Event<bool> BusyChanged;

    void Buy(ProductTypes productType);
    // Its screen takes no input meanwhile. Also for whatever else the screen waits for.
    void SetBusy(bool isBusy);
    void UpdatePriceTexts();

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void OnPurchaseItemStartFailed(PurchaseFailureReason reason);

    struct Offer
    {
        std::string productId;
        Ref<Button> button;
    };
    std::vector<Offer> _offers;

    Ref<WarningController> _warningController;
    Ref<InformationTextController> _informationTextController;
    Ref<PurchaseController> _purchaseController;
};
