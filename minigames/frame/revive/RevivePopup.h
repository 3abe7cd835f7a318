#pragma once
#include "economy/widgets/RewardedAdButton.h"
#include "foundation/ui/screens/Popup.h"
#include "minigames/frame/revive/RevivePopupArgs.h"

class AnalyticsController;
class CurrencyDataController;
class PageController;
class PopupController;
class SupportLogController;
class UserController;

// Offers to go on with a lost game: free the first time ever, then for a rewarded ad, and for gold at higher tiers.
class RevivePopup : public Popup
{
public:
    // Set by the template.
    Ref<Button> _reviveButton; // free, or for an ad
    Ref<RewardedAdButton> _reviveAd;
    Ref<Button> _goldButton;
    Ref<Button> _closeButton;

    void ArrangePopup(const PopupArgs& args) override;
    void OnReviveButtonClicked();
    void OnCloseButtonClicked() override; // gives up

protected:
    void OnCreate() override;

private:
    bool IsForGold() const { return !_isFreeRevive && _args.ReviveTier > 0; }
    int GetReviveGoldPriceByTier() const { return _args.ReviveTier * 1000 - 100; }
    void SetMinigameGoldBarUIStatus(bool isShown);
    void WatchAd();
    void OnRewardedClosed(bool isSuccessful);
    void Close();
    void ShowStoreGoldPage(); // and come back

    Ref<UserController> _userController;
    Ref<CurrencyDataController> _currencyDataController;
    Ref<PopupController> _popupController;
    Ref<PageController> _pageController;
    Ref<SupportLogController> _supportLogController;
    Ref<AnalyticsController> _analyticsController;

    RevivePopupArgs _args;
    bool _isFreeRevive = false;
};

extern const Template RevivePopupTemplate;
