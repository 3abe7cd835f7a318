#pragma once
#include "backend/records/DailyGifts.h"
#include "economy/purchases/shop/ProductOffersUI.h"
#include "engine/lists/ScrollView.h"
#include "foundation/types/PetEggTypes.h"
#include "menu/bars/ExclamationMarkUI.h"
#include "menu/strip/BaseMenuPage.h"

class AdvertisementController;
class DailyGiftController;

// The menu's store: the day's gifts, eggs, a game without ads, crystals and gold.
class StoreMenuPage : public BaseMenuPage
{
public:
    // Set by the template.
    Ref<ProductOffersUI> _offers;
    Ref<ScrollView> _storeScrollRect;
    Ref<SceneObject> _removeAdsUI;
    Ref<SceneObject> _freeBronzeEggButton;
    Ref<SceneObject> _bronzeEggButton; // with its price
    Ref<ExclamationMarkUI> _bronzeEggOfferExclamationMark;

    void PreparePage() override;
    void RepreparePage() override { ArrangeOffers(); }
    void ShowPage() override;
    void HidePage() override {}

    void OnOneTimeFreeDailyGiftOfferClicked();
    void OnThreeTimeWithAdDailyGiftOfferClicked();
    void OnOneTimeWithAdDailyGiftOfferClicked();
    void OnBuyBronzeEggButtonClicked();
    void OnBuySilverEggButtonClicked() { ShowEggInfoPopup(PetEggTypes::Silver); }
    void OnBuyGoldEggButtonClicked() { ShowEggInfoPopup(PetEggTypes::Gold); }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ArrangeOffers();
    void UpdateFreeEggOfferStatus();
    void UpdateDailyGiftExclamationMarkStatus();
    void SetMarkStatus(const Ref<ExclamationMarkUI>& mark, bool isWanted) const;

    bool IsGiftToBeHad(DailyGiftTypes dailyGiftType);
    void WatchAdForGift(DailyGiftTypes dailyGiftType, const std::string& placement);
    void ClaimGift(DailyGiftTypes dailyGiftType);

    void ShowEggInfoPopup(PetEggTypes petEggType);
    void HatchFreeEgg();
    Callback<> FollowEggTutorial(); // for the end of hatching

    Ref<AdvertisementController> _advertisementController;
    Ref<DailyGiftController> _dailyGiftController;
};

extern const Template StoreMenuPageTemplate;
