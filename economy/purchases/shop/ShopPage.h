#pragma once
#include "economy/purchases/store/StoreService.h"
#include "foundation/ui/screens/Page.h"

class InformationTextController;
class PurchaseController;
class WarningController;

// Sells crystals in six packs. It closes when one has been bought.
class ShopPage : public Page
{
public:
    // Set by the template.
    Ref<SceneObject> _preloader; // covers the page while a purchase runs
    std::vector<Ref<Text>> _priceTextList; // from the smallest pack to the largest

    void ArrangePage(const PageArgs& args) override { _onClose = args.OnPageClose; }
    void OnCloseButtonClicked() override;

    void OnBuy2000CrystalOfferClicked() { Buy(ProductTypes::Crystal2000); }
    void OnBuy10000CrystalOfferClicked() { Buy(ProductTypes::Crystal10000); }
    void OnBuy20000CrystalOfferClicked() { Buy(ProductTypes::Crystal20000); }
    void OnBuy50000CrystalOfferClicked() { Buy(ProductTypes::Crystal50000); }
    void OnBuy100000CrystalOfferClicked() { Buy(ProductTypes::Crystal100000); }
    void OnBuy200000CrystalOfferClicked() { Buy(ProductTypes::Crystal200000); }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void UpdatePriceTexts();
    void Buy(ProductTypes productType);
    void OnPurchaseItemSucceed();
    void OnPurchaseItemStartFailed(PurchaseFailureReason reason);

    void ShowPreloader();
    void HidePreloader();
    void SetInteractableStatus(bool isInteractable);

    Ref<WarningController> _warningController;
    Ref<InformationTextController> _informationTextController;
    Ref<PurchaseController> _purchaseController;
    Callback<> _onClose;
};
