#include "economy/purchases/shop/ProductOffersUI.h"

#include "economy/purchases/PurchaseController.h"
#include "economy/purchases/store/StoreProduct.h"
#include "engine/canvas/UiGroup.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/WarningController.h"

namespace
{
std::string ProductIdOf(ProductTypes productType)
{
    const auto& products = StoreProducts();
    return std::ranges::find(products, productType, &StoreProduct::ProductType)->GetAppropriateProductId();
}
} // namespace

Ref<Button> ProductOffersUI::AddBuyButton(const ui::Area& parent, ui::Place place, ProductTypes productType)
{
    const auto button = parent.Button(place, "button_orange", "", [this, productType] { Buy(productType); });
    const float signSize = place.size.y * 0.68f;
    button->Sign = ui::Image(button->Content, ui::Centre(signSize, signSize), "kit/icon_store");
    button->Sign->KeepsAspect = true;
    _offers.push_back({ProductIdOf(productType), button});
    return button;
}

void ProductOffersUI::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _warningController = controllers.WarningController;
    _informationTextController = controllers.InformationTextController;
    _purchaseController = controllers.PurchaseController;
}

void ProductOffersUI::OnStart()
{
    PurchaseController& store = *_purchaseController;
    store.OnPurchaseInitialized.Subscribe(this, &ProductOffersUI::UpdatePriceTexts);
    store.OnPurchaseItemSucceed.Subscribe(this, [this](const CompletedPurchase& purchase)
    {
        SetBusy(false);
        Bought.Raise(purchase.productType);
    });
    store.OnPurchaseItemStartFailed.Subscribe(this, &ProductOffersUI::OnPurchaseItemStartFailed);
    store.OnPurchaseItemFailed.Subscribe(this, [this](PurchaseFailureReason) { SetBusy(false); });
    UpdatePriceTexts();
}

void ProductOffersUI::UpdatePriceTexts()
{
    for (const Offer& offer : _offers)
    {
        const std::string price = _purchaseController->GetProductPriceString(offer.productId);
        offer.button->Label->SetText(price);
        offer.button->Sign->Object().SetActive(price.empty());
    }
}

void ProductOffersUI::Buy(ProductTypes productType)
{
    SetBusy(true);
    _purchaseController->BuyProduct(productType);
}

void ProductOffersUI::SetBusy(bool isBusy)
{
    _preloader->SetActive(isBusy);
    Object().FindInParents<UiGroup>()->IsInteractable = !isBusy;
    BusyChanged.Raise(isBusy);
}

void ProductOffersUI::OnPurchaseItemStartFailed(PurchaseFailureReason reason)
{
    SetBusy(false);
    if (reason != PurchaseFailureReason::PurchasingUnavailable)
        return _informationTextController->ShowErrorText("Purchase Failed");
    NoConnectionWarningArgs args;
    args.Message = "Ok";
    _warningController->ShowNoConnectionWarning(args);
}
