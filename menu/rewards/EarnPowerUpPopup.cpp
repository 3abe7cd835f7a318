#include "menu/rewards/EarnPowerUpPopup.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "economy/CurrencyDataController.h"
#include "economy/PowerUpController.h"
#include "engine/core/Format.h"
#include "foundation/log/SupportLogController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/information/InformationTextController.h"
#include "foundation/ui/kit/Panel.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "menu/popups/PopupPlace.h"
#include "minigames/frame/bars/MinigameGoldBarUI.h"
#include "plugins/kivo/KivoActionExtension.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
int GetPowerUpPriceByType(PowerUpTypes powerUpType)
{
    switch (powerUpType)
    {
    case PowerUpTypes::Type1: return 900;
    case PowerUpTypes::Type2: return 1800;
    }
    return 0;
}

// Some pictures look better a little off the middle.
Vector2 IconOffset(MinigameTypes game, PowerUpTypes powerUpType)
{
    const bool isFirst = powerUpType == PowerUpTypes::Type1;
    switch (game)
    {
    case MinigameTypes::ZuzAriro: return isFirst ? Vector2{40, 12} : Vector2{12, -8};
    case MinigameTypes::RudezeZod: return isFirst ? Vector2{} : Vector2{30, 0};
    case MinigameTypes::Redezo: return isFirst ? Vector2{} : Vector2{0, 4};
    default: return {};
    }
}

PowerUpController& PowerUps() { return *ControllerManager::Instance->PowerUpController; }
} // namespace

void EarnPowerUpPopup::ArrangePopup(const PopupArgs& args)
{
    _args = args.As<EarnPowerUpPopupArgs>();
    ShowIcon();
    ArrangeAppropriateUI();
    PowerUps().OnClaimPowerUp.Subscribe(this, [this](PowerUpTypes) { ArrangeAppropriateUI(); });
    PowerUps().OnClaimPowerUpTimerFinish.Subscribe(this, &EarnPowerUpPopup::ArrangeAppropriateUI);
    ControllerManager::Instance->NetworkController->OnRequestsCancelled.Subscribe(
        this, &EarnPowerUpPopup::ArrangeAppropriateUI);
    if (_args.MinigameGoldBarUI)
        _args.MinigameGoldBarUI->OnAddButtonClicked.Subscribe(this, &EarnPowerUpPopup::ShowStoreGoldPage);
}

void EarnPowerUpPopup::ShowIcon()
{
    if (const auto* config = PowerUps().GetAppropriatePowerUpConfigFromType(_args.MinigameType, _args.PowerUpType))
        _powerUpIconImage->SetSprite(config->PowerUpSpriteMedium);
    UiRect& icon = *_powerUpIconImage->Object().Rectangle();
    icon.SetAnchoredPosition(icon.AnchoredPosition() + IconOffset(_args.MinigameType, _args.PowerUpType));
}

void EarnPowerUpPopup::ArrangeAppropriateUI()
{
    _countdown->StopCountdown();
    PowerUps().IsClaimPowerUpTimestampFinished(); // begins a new day
    const int amount = PowerUpController::GetAppropriatePowerUpEarnFromRewardedAdAmount(_args.PowerUpType);
    _powerUpAmountText->SetText(Format("+{0}", amount));

    const bool isAvailable = PowerUps().IsClaimPowerUpAvailable(_args.PowerUpType);
    _earnPowerUpWithRewardedAdButton->Object().SetActive(isAvailable);
    _earnPowerUpWithRewardedAdButton->SetInteractableStatus(true);
    _dailyPowerUpCountdownUI->SetActive(!isAvailable);
    if (isAvailable)
        return HideGoldBar();
    _countdown->StartCountdown([] { return PowerUps().GetRemainingTimestampToClaimPowerUpFinish(); },
                               [] { return PowerUps().IsClaimPowerUpTimestampFinished(); },
                               [this] { ArrangeAppropriateUI(); });
}

void EarnPowerUpPopup::OnEarnPowerUpWithRewardedAdButtonClicked()
{
    const auto& controllers = *ControllerManager::Instance;
    controllers.SupportLogController->Log("OnEarnPowerUpWithRewardedAdButtonClicked", typeid(*this),
                                          SupportLogType::INFO);
    PowerUps().IsClaimPowerUpTimestampFinished();
    if (!PowerUps().IsClaimPowerUpAvailable(_args.PowerUpType))
        return ShowErrorText("Not Available");
    if (!controllers.NetworkController->IsNetworkConnectionAvailable())
        return ShowErrorText("No Connection Available");
    if (PowerUps().WatchedAds.contains(_args.PowerUpType))
        return Claim();
    if (!_earnPowerUpWithRewardedAdButton->IsAdLoaded())
        return _earnPowerUpWithRewardedAdButton->WaitForAd();
    controllers.AnalyticsController->EarnPowerUpWithRewardedAdClickedEvent();
    _earnPowerUpWithRewardedAdButton->WatchAd("EarnPowerUp", [this](bool isRewarded) { OnRewardedClosed(isRewarded); });
}

void EarnPowerUpPopup::OnRewardedClosed(bool isRewarded)
{
    if (isRewarded)
        PowerUps().WatchedAds.insert(_args.PowerUpType);
    if (!isRewarded || IsPopupClosed())
        return;
    if (!ControllerManager::Instance->NetworkController->IsNetworkConnectionAvailable())
        return ShowErrorText("No Connection Available");
    Claim();
}

void EarnPowerUpPopup::Claim()
{
    _earnPowerUpWithRewardedAdButton->SetInteractableStatus(false);
    PowerUps().ClaimPowerUpWithRewardedVideo(_args.PowerUpType, Guard(this, [this](ReturnCodes returnCode, const auto*)
    {
        if (IsPopupClosed())
            return;
        if (returnCode != ReturnCodes::OK && returnCode != ReturnCodes::PowerUpAlreadyClaimed)
        {
            ShowErrorText("Try Again Later");
            return ArrangeAppropriateUI();
        }
        const char* text = returnCode == ReturnCodes::OK
                               ? "Earn Power Up Popup Rewarded Success -> Power Up Type: {0}"
                               : "Earn Power Up Popup Rewarded Already Claimed -> Power Up Type: {0}";
        ControllerManager::Instance->SupportLogController->Log(Format(text, NameOf(_args.PowerUpType)), typeid(*this),
                                                               SupportLogType::INFO);
        SafeInvoke(_args.OnEarnPowerUpWithRewardedAd);
        Close();
    }));
}

void EarnPowerUpPopup::OnEarnPowerUpWithGoldButtonClicked()
{
    const auto& controllers = *ControllerManager::Instance;
    controllers.SupportLogController->Log("OnEarnPowerUpWithGoldButtonClicked", typeid(*this), SupportLogType::INFO);
    PowerUps().IsClaimPowerUpTimestampFinished();
    const auto give = [this] { PowerUps().EarnPowerUpFromGold(_args.MinigameType, _args.PowerUpType); };
    const int price = GetPowerUpPriceByType(_args.PowerUpType);
    if (!controllers.CurrencyDataController->BuyInMinigame(_args.MinigameType, price, give))
        return ShowStoreGoldPage();
    controllers.AnalyticsController->EarnPowerUpWithGoldClickedEvent();
    SafeInvoke(_args.OnEarnPowerUpWithGold);
    Close();
}

void EarnPowerUpPopup::ShowStoreGoldPage()
{
    StoreGoldPageArgs store;
    store.MinigameGoldBarUI = _args.MinigameGoldBarUI;
    EarnPowerUpPopupArgs again = _args;
    again.OnEarnPowerUpWithRewardedAd = {};
    again.OnEarnPowerUpWithGold = {};
    store.OnPageClose = [again] { ControllerManager::Instance->PopupController->ShowEarnPowerUpPopup(again); };
    ControllerManager::Instance->PageController->ShowStoreGoldPage(std::move(store));
    ClosePopup(true, {});
}

void EarnPowerUpPopup::OnCloseButtonClicked()
{
    Close();
}

void EarnPowerUpPopup::Close()
{
    HideGoldBar();
    ClosePopup(true, _args.OnPopupClose);
}

void EarnPowerUpPopup::HideGoldBar()
{
    if (_args.MinigameGoldBarUI)
        _args.MinigameGoldBarUI->SetStatus(false);
}

void EarnPowerUpPopup::ShowErrorText(const std::string& text)
{
    ControllerManager::Instance->InformationTextController->ShowErrorText(text);
}

const Template EarnPowerUpPopupTemplate{"EarnPowerUpPopup", [](SceneObject& parent)
{
    const ui::Panel panel(parent, ui::PopupPaper(780, 628, 282));
    const auto popup = panel.Add<EarnPowerUpPopup>();
    panel.Ribbon("Power-Up");
    panel.Inset(ui::Top(96, 668, 286));
    panel.Image(ui::OnPopup(-110, 240, 270, 270), "effects/fx_glow")->SetColor(Color::FromHex(0xFFD08A));
    popup->_powerUpIconImage = ui::Image(panel, ui::OnPopup(-110, 240, 216, 216), Sprite());
    popup->_powerUpIconImage->KeepsAspect = true;
    popup->_powerUpAmountText = panel.Label(ui::OnPopup(150, 240, 240, 150), TextStyle::Button, "", 118);

    const auto button = panel.Button(ui::Top(410, 668, 139), "button_green", {"Free", "video"},
                                     [popup] { popup->OnEarnPowerUpWithRewardedAdButtonClicked(); });
    popup->_earnPowerUpWithRewardedAdButton = ui::RewardedAd(button);

    const ui::Area timer(panel.Image(ui::Top(414, 668, 146), "input"));
    popup->_dailyPowerUpCountdownUI = &timer.Object();
    const ui::Area row = timer.Box(ui::Centre(600, 110), "Row");
    row.Add<HorizontalLayout>()->Spacing.x = 22;
    row.Image(ui::Centre(76, 76), "icon_time")->KeepsAspect = true;
    const auto time = row.Label(ui::Centre(), TextStyle::Heading, "", 88);
    time->IsWrapped = false;
    time->Object().Add<TextFit>();
    popup->_countdown = panel.Add<CountdownUI>();
    popup->_countdown->_texts = {time};
    panel.CloseButton([popup] { popup->OnCloseButtonClicked(); });
    return popup;
}};
