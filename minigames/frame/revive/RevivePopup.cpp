#include "minigames/frame/revive/RevivePopup.h"

#include "backend/account/UserController.h"
#include "economy/CurrencyDataController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

void RevivePopup::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _currencyDataController = controllers.CurrencyDataController;
    _popupController = controllers.PopupController;
    _pageController = controllers.PageController;
    _supportLogController = controllers.SupportLogController;
    _analyticsController = controllers.AnalyticsController;
}

void RevivePopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<RevivePopupArgs>();
    _isFreeRevive = !_userController->GetIsFreeReviveUsed();
    if (_isFreeRevive)
        _userController->SetIsFreeReviveUsed(true); // whatever the player then chooses

    _closeButton->Object().SetActive(!_isFreeRevive);
    _reviveButton->Object().SetActive(!IsForGold());
    _reviveButton->Sign->Object().SetActive(!_isFreeRevive);
    _goldButton->Object().SetActive(IsForGold());
    _goldButton->Label->SetText(std::to_string(GetReviveGoldPriceByTier()));
    SetMinigameGoldBarUIStatus(IsForGold());
    if (_args.MinigameGoldBarUI)
        _args.MinigameGoldBarUI->OnAddButtonClicked.Subscribe(this, [this] { ShowStoreGoldPage(); });
}

void RevivePopup::SetMinigameGoldBarUIStatus(bool isShown)
{
    const auto& bar = _args.MinigameGoldBarUI;
    if (!bar)
        return;
    bar->SetStatus(isShown);
    if (!isShown)
        return;
    bar->SetAddImageStatus(true);
    bar->SetAddButtonInteractableStatus(true);
}

void RevivePopup::OnReviveButtonClicked()
{
    _supportLogController->Log("OnReviveButtonClicked", typeid(*this), SupportLogType::INFO);
    if (_isFreeRevive)
    {
        _reviveButton->SetInteractable(false);
        return OnRewardedClosed(true);
    }
    if (!IsForGold())
        return WatchAd();
    const int price = GetReviveGoldPriceByTier();
    if (!_currencyDataController->BuyInMinigame(_args.MinigameType, price, _args.OnRevive))
        return ShowStoreGoldPage();
    Close();
}

void RevivePopup::WatchAd()
{
    if (!_reviveAd->IsAdLoaded())
        return _reviveAd->WaitForAd();
    _analyticsController->RevivePopupReviveClickedEvent();
    Object().Find<UiGroup>()->Alpha = 0;
    _reviveAd->WatchAd("ReviveOffer", [this](bool isRewarded) { OnRewardedClosed(isRewarded); });
}

void RevivePopup::OnRewardedClosed(bool isSuccessful)
{
    if (IsPopupClosed())
        return;
    if (!isSuccessful)
    {
        Object().Find<UiGroup>()->Alpha = 1;
        return;
    }
    const auto text = Format("Revive Popup Rewarded Success -> User Crystal Amount: {0} - Equipped Pet Star: {1}",
                             _userController->GetCrystal(), _userController->GetEquippedPetStar());
    _supportLogController->Log(text, typeid(*this), SupportLogType::INFO);
    SafeInvoke(_args.OnRevive);
    Close();
}

void RevivePopup::OnCloseButtonClicked()
{
    Close();
}

// Without OnRevive before it, the player has given up.
void RevivePopup::Close()
{
    SetMinigameGoldBarUIStatus(false);
    ClosePopup(true, _args.OnPopupClose);
}

void RevivePopup::ShowStoreGoldPage()
{
    StoreGoldPageArgs store;
    store.MinigameGoldBarUI = _args.MinigameGoldBarUI;
    store.OnPageClose = [popups = _popupController, again = _args]
    {
        if (popups)
            popups->ShowRevivePopup(again);
    };
    _pageController->ShowStoreGoldPage(std::move(store));
    ClosePopup(true, {});
}
