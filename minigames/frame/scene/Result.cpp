#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "economy/CurrencyDataController.h"
#include "economy/DailyLimitController.h"
#include "engine/scene/Scenes.h"
#include "foundation/ui/screens/PageController.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/results/MinigameResultPopupArgs.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "services/advertising/AdvertisementController.h"

Routine BaseMinigameSceneController::ShowResult(bool isGiveUpUsed, bool isReviveRefused)
{
    if (!isGiveUpUsed)
    {
        const RoutineHandle loss = StartRoutine(ShowLoss());
        if (loss.IsRunning())
            co_await EndOf(loss);
        if (IsClearRunning())
            co_await EndOf(_crystalFlight);
        else
            co_await Seconds(Traits.SecondsBeforeResult);
    }
    HideBanner();

    // The offer to go on has left the board dark.
    const bool isDarkAlready = isReviveRefused && Traits.ResultScreen == MinigameTraits::Result::Page;
    if (Traits.IsDarkBeforeResult && !isGiveUpUsed && !isDarkAlready)
    {
        MinigameGameplayUI->StartShowDark();
        co_await While([this] { return MinigameGameplayUI->IsShowDarkRunning(); });
    }
    if (_isLeaving)
        co_return;
    const bool mayWinMoreCrystals = _totalCrystalAmount > 0 && !_dailyLimitController->IsDailyLimitPassed();
    if (Traits.ResultScreen == MinigameTraits::Result::Popup && mayWinMoreCrystals)
        ShowCrystalPopup();
    else
        ShowResultAfterInterstitial();
}

void BaseMinigameSceneController::ShowCrystalPopup()
{
    CrystalPopupArgs args;
    args.Score = GetWeeklyScore();
    args.CrystalCount = _totalCrystalAmount;
    args.OnClaimX3 = Guard(this, [this](float, int total, int difference) { MultiplyCrystals(total, difference); });
    args.OnPopupClose = Guard(this, [this] { ShowResultAfterInterstitial(); });
    _popupController->ShowCrystalPopup(std::move(args));
}

void BaseMinigameSceneController::MultiplyCrystals(int totalCrystalAmount, int diffCrystalAmount)
{
    if (diffCrystalAmount <= 0)
        return;
    _currencyDataController->EarnExtraCrystalFromMinigame(Traits.MinigameType, diffCrystalAmount);
    _totalCrystalAmount = totalCrystalAmount;
}

void BaseMinigameSceneController::ShowResultAfterInterstitial()
{
    _advertisementController->ShowInterstitial(this, AdvertisementController::EndGame, {}, [this](bool) { ShowResultScreen(); });
}

void BaseMinigameSceneController::ShowResultScreen()
{
    if (!_userController->GetIsFirstMinigameResultShown())
        _userController->SetIsFirstMinigameResultShown(true);

    if (Traits.ResultScreen == MinigameTraits::Result::Page)
    {
        MinigameResultPageArgs args;
        args.MinigameType = Traits.MinigameType;
        args.CurrentScore = GetCurrentScore();
        args.IsAllTimeHighscorePassed = IsAllTimeHighscorePassed();
        return _pageController->ShowMinigameResultPage(std::move(args));
    }
    MinigameResultPopupArgs args;
    args.MinigameType = Traits.MinigameType;
    args.IsWeeklyHighscorePassed = _isWeeklyBestBeaten;
    args.IsAllTimeHighscorePassed = IsAllTimeHighscorePassed();
    args.IsGiveUpUsed = _isGivenUp;
    // The popup leads on by itself and never closes; where there is none, the next game begins.
    args.OnPopupClose = Guard(this, [this] { _sceneLoadingController->OpenScene(Scenes::ActiveName(), true); });
    _popupController->ShowMinigameResultPopup(std::move(args));
}
