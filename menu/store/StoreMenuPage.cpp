#include "menu/store/StoreMenuPage.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "economy/DailyGiftController.h"
#include "foundation/device/AudioController.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/strip/MenuUI.h"
#include "pets/eggs/popup/EggInfoPopup.h"
#include "services/advertising/AdvertisementController.h"

void StoreMenuPage::OnCreate()
{
    BaseMenuPage::OnCreate();
    _advertisementController = ControllerManager::Instance->AdvertisementController;
    _dailyGiftController = ControllerManager::Instance->DailyGiftController;
    _dailyGiftController->OnDailyGiftFinish.Subscribe(this, &StoreMenuPage::UpdateDailyGiftExclamationMarkStatus);
}

void StoreMenuPage::OnStart()
{
    _offers->BusyChanged.Subscribe(this, [this](bool isBusy) { MenuUI->SetDragActiveStatus(!isBusy); });
    _offers->Bought.Subscribe(this, [this](ProductTypes) { ArrangeOffers(); });
    _userController->OnUserAuthFlowCompleted.Subscribe(this, &StoreMenuPage::ArrangeOffers);
    _networkController->OnRequestsCancelled.Subscribe(this, [this] { _offers->SetBusy(false); });
    // To the eggs, whatever was last looked at.
    MenuUI->_eggButton->Clicked().Subscribe(this, [this] { _storeScrollRect->SetNormalizedPosition({0, 1}); });
    RestWhilePagesMove(_storeScrollRect);
}

void StoreMenuPage::PreparePage()
{
    // The free egg holds a pet that the player already owns.
    if (_userController->GetIsFreeBronzeEggClaimable() && !_userController->GetOneStarPetFromPetInventory())
        _userController->SetIsFreeBronzeEggClaimable(false);
    ArrangeOffers();
    _canvasGroup->IsInteractable = true;
}

void StoreMenuPage::ArrangeOffers()
{
    _dailyGiftController->IsDailyGiftFinished(); // begins a new day
    _offers->UpdatePriceTexts();
    UpdateFreeEggOfferStatus();
    UpdateDailyGiftExclamationMarkStatus();
    _removeAdsUI->SetActive(!_userController->GetIsAdsRemoved());
}

void StoreMenuPage::UpdateFreeEggOfferStatus()
{
    const bool isFree = _userController->GetIsFreeBronzeEggClaimable();
    _freeBronzeEggButton->SetActive(isFree);
    _bronzeEggButton->SetActive(!isFree);
    SetMarkStatus(_bronzeEggOfferExclamationMark, isFree);
}

void StoreMenuPage::UpdateDailyGiftExclamationMarkStatus()
{
    SetMarkStatus(MenuUI->_storeButtonExclamationMark, _userController->GetDailyGiftStoreExclamationMarkStatus() &&
                                                           _dailyGiftController->IsAnyDailyGiftAvailable());
}

void StoreMenuPage::SetMarkStatus(const Ref<ExclamationMarkUI>& mark, bool isWanted) const
{
    if (!isWanted)
        mark->Hide();
    else if (MenuUI->MayShowExclamationMarks())
        mark->Show();
}

void StoreMenuPage::ShowPage()
{
    _dailyGiftController->IsDailyGiftFinished();
    if (!MenuUI->_storeButtonExclamationMark->IsVisible())
        return;
    MenuUI->_storeButtonExclamationMark->Hide();
    _userController->SetDailyGiftStoreExclamationMarkStatus(false);
}

void StoreMenuPage::OnOneTimeFreeDailyGiftOfferClicked()
{
    if (IsGiftToBeHad(DailyGiftTypes::OneTimeFree))
        ClaimGift(DailyGiftTypes::OneTimeFree);
}

void StoreMenuPage::OnThreeTimeWithAdDailyGiftOfferClicked()
{
    WatchAdForGift(DailyGiftTypes::ThreeTimeWithAd, "ThreeTimeWithAdDailyGift");
}

void StoreMenuPage::OnOneTimeWithAdDailyGiftOfferClicked()
{
    WatchAdForGift(DailyGiftTypes::OneTimeWithAd, "OneTimeWithAdDailyGift");
}

bool StoreMenuPage::IsGiftToBeHad(DailyGiftTypes dailyGiftType)
{
    _dailyGiftController->IsDailyGiftFinished();
    if (!_dailyGiftController->IsDailyGiftOfferAvailable(dailyGiftType))
        _informationTextController->ShowErrorText("Not Available");
    else if (!_networkController->IsNetworkConnectionAvailable())
        _informationTextController->ShowErrorText("No Connection Available");
    else
        return true;
    return false;
}

void StoreMenuPage::WatchAdForGift(DailyGiftTypes dailyGiftType, const std::string& placement)
{
    if (!IsGiftToBeHad(dailyGiftType))
        return;
    if (_dailyGiftController->WatchedAds.erase(dailyGiftType) > 0)
        return ClaimGift(dailyGiftType);
    if (!_advertisementController->IsRewardedVideoLoaded())
        return _informationTextController->ShowErrorText("Ad Is Not Ready");
    // It opens a moment later: another tap would be for another ad.
    _offers->SetBusy(true);
    _advertisementController->ShowRewardedVideo(this, placement, {}, [this, dailyGiftType](bool isRewarded)
    {
        _offers->SetBusy(false);
        if (!isRewarded)
            return;
        if (_networkController->IsNetworkConnectionAvailable())
            return ClaimGift(dailyGiftType);
        _dailyGiftController->WatchedAds.insert(dailyGiftType);
        _informationTextController->ShowErrorText("No Connection Available");
    });
}

void StoreMenuPage::ClaimGift(DailyGiftTypes dailyGiftType)
{
    _offers->SetBusy(true);
    _dailyGiftController->ClaimDailyGift(dailyGiftType, Guard(this, [this](ReturnCodes returnCode, const auto*)
    {
        _offers->SetBusy(false);
        if (returnCode == ReturnCodes::OK)
            _audioController->PlaySoundOneShot("ui_reward");
        else if (returnCode != ReturnCodes::DailyGiftAlreadyClaimed)
            _informationTextController->ShowErrorText("Try Again Later");
    }));
}

void StoreMenuPage::OnBuyBronzeEggButtonClicked()
{
    if (_userController->GetIsFreeBronzeEggClaimable())
        HatchFreeEgg();
    else
        ShowEggInfoPopup(PetEggTypes::Bronze);
}

void StoreMenuPage::ShowEggInfoPopup(PetEggTypes petEggType)
{
    EggInfoPopupArgs args;
    args.PetEggType = petEggType;
    args.OnOpenEggPageClose = FollowEggTutorial();
    _popupController->ShowEggInfoPopup(std::move(args));
}

void StoreMenuPage::HatchFreeEgg()
{
    const SharedPet pet = _userController->GetOneStarPetFromPetInventory();
    if (!pet)
        return;
    OpenEggPageArgs args;
    args.PetEggType = PetEggTypes::Bronze;
    args.PetData = pet;
    args.OnPageClose = FollowEggTutorial();
    _userController->SetIsFreeBronzeEggClaimable(false);
    UpdateFreeEggOfferStatus();
    _pageController->ShowOpenEggPage(std::move(args));
}

Callback<> StoreMenuPage::FollowEggTutorial()
{
    return Guard(this, [this, wasCompleted = _userController->GetIsTutorialCompleted()]
    {
        if (_userController->GetIsTutorialCompleted() != wasCompleted)
            MenuUI->ReinitializeMenuUI();
    });
}
