#include "economy/purchases/shop/ShopPage.h"

#include "economy/purchases/PurchaseController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/WarningController.h"

namespace
{
constexpr const char* ProductIds[] = {"tovaro.crystal2000",  "tovaro.crystal10000",  "tovaro.crystal20000",
                                      "tovaro.crystal50000", "tovaro.crystal100000", "tovaro.crystal200000"};
}

void ShopPage::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _warningController = controllers.WarningController;
    _informationTextController = controllers.InformationTextController;
    _purchaseController = controllers.PurchaseController;
}

void ShopPage::OnStart()
{
    PurchaseController& store = *_purchaseController;
    store.OnPurchaseInitialized.Subscribe(this, &ShopPage::UpdatePriceTexts);
    store.OnPurchaseItemSucceed.Subscribe(this, [this](const CompletedPurchase&) { OnPurchaseItemSucceed(); });
    store.OnPurchaseItemStartFailed.Subscribe(this, &ShopPage::OnPurchaseItemStartFailed);
    store.OnPurchaseItemFailed.Subscribe(this, [this](PurchaseFailureReason) { HidePreloader(); });
    UpdatePriceTexts();
}

void ShopPage::UpdatePriceTexts()
{
    const size_t count = std::min(_priceTextList.size(), std::size(ProductIds));
    for (size_t i = 0; i < count; ++i)
        _priceTextList[i]->SetText(_purchaseController->GetProductPriceString(ProductIds[i]));
}

void ShopPage::Buy(ProductTypes productType)
{
    ShowPreloader();
    _purchaseController->BuyProduct(productType);
}

void ShopPage::OnPurchaseItemSucceed()
{
    HidePreloader();
    ClosePage(true, _onClose);
}

void ShopPage::OnPurchaseItemStartFailed(PurchaseFailureReason reason)
{
    HidePreloader();
    if (reason != PurchaseFailureReason::PurchasingUnavailable)
        return _informationTextController->ShowInfoText("Purchase Failed", InformationTextTypes::Error, -80, 30, true);
    NoConnectionWarningArgs args;
    args.Message = "Ok";
    _warningController->ShowNoConnectionWarning(args);
}

void ShopPage::OnCloseButtonClicked()
{
    SetInteractableStatus(false);
    ClosePage(true, _onClose);
}

void ShopPage::ShowPreloader()
{
    _preloader->SetActive(true);
    SetInteractableStatus(false);
}

void ShopPage::HidePreloader()
{
    _preloader->SetActive(false);
    SetInteractableStatus(true);
}

void ShopPage::SetInteractableStatus(bool isInteractable)
{
    Object().Find<UiGroup>()->IsInteractable = isInteractable;
}
