#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "engine/data/Preferences.h"
#include "engine/scene/Scenes.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/time/TimeController.h"
#include "foundation/ui/screens/AnyScreen.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/frame/scene/AdBreak.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/review/RatingUI.h"

// The player comes.

void BaseMinigameSceneController::OnSceneChanged(const std::string& openScene)
{
    UnlockInput(this, "scene");
    if (openScene == _sceneLoadingController->GetPreviousOpenSceneName() && ShouldShowRateUsPopup())
        ShowRateUsPopup();
    else
        ShowBanner();
}

// On another day than the last question, and not too soon.
bool BaseMinigameSceneController::ShouldShowRateUsPopup() const
{
    const int lastAsked = Preferences::GetInt(RatingUI::StoredDay);
    if (_userController->GetIsGameRated() || _timeController->GetPassedDaysUntilNow() <= lastAsked)
        return false;
    return _userController->GetIsFirstRateUsShown() ? Time::Now() > 300
                                                    : _userController->GetMinigameTotalPlayCount() >= 3;
}

void BaseMinigameSceneController::ShowRateUsPopup()
{
    RateUsPopupArgs args;
    args.OnPopupOpen = Guard(this, [this]
    {
        HideBanner();
        SetIsGamePaused(true);
    });
    args.OnPopupClose = Guard(this, [this]
    {
        _popupController->SetDarkStatus(false);
        ShowBanner();
        SetIsGamePaused(false);
    });
    _popupController->ShowRateUsPopup(std::move(args));
}

// The player pauses.

void BaseMinigameSceneController::PauseGameWithUI()
{
    SaveMinigameProgress();
    SetIsGamePaused(true);
    HideBanner();

    SettingsPopupArgs args;
    args.OnHome = Guard(this, [this] { ReturnHome(); });
    args.OnReplay = Guard(this, [this] { RestartGame(); });
    args.OnPopupClose = Guard(this, [this]
    {
        SetIsGamePaused(false);
        ShowBanner();
    });
    _popupController->ShowSettingsPopup(std::move(args));
}

void BaseMinigameSceneController::SetIsGamePaused(bool isPaused)
{
    _isGamePaused = isPaused;
    if (!_isLeaving) // the next scene's time is its own
        Time::SetScale(isPaused ? 0 : 1);
}

void BaseMinigameSceneController::OnAppPause(bool isPaused)
{
    if (isPaused)
        SaveMinigameProgress();
    else if (ShouldShowAdBreakInterstitial())
        ShowAdBreakInterstitialWithoutUI();
}

// The player goes.

void BaseMinigameSceneController::ReturnHome()
{
    _advertisementController->ShowInterstitial(this, AdvertisementController::EndGame, {}, [this](bool)
    {
        _sceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
    });
}

void BaseMinigameSceneController::RestartGame()
{
    _advertisementController->ShowInterstitial(this, "RestartGame", {}, [this](bool)
    {
        DeleteMinigameProgress();
        _sceneLoadingController->OpenScene(Scenes::ActiveName(), true);
    });
}

// The old scene runs on beneath the cover. Nothing of that counts.
void BaseMinigameSceneController::OnSceneChanging()
{
    _isLeaving = true;
    UnregisterEvents();
    _adBreak->Drop();
}

// Advertisements.

void BaseMinigameSceneController::ShowBanner()
{
    // An ad that closes late mustn't bring it over the end.
    if (Traits.HasBanner && !_isGameFinished)
        _advertisementController->ShowBanner();
}

void BaseMinigameSceneController::HideBanner()
{
    _advertisementController->HideBanner();
}

void BaseMinigameSceneController::OnBannerAdLoaded()
{
    if (Traits.BannerComesDuringPlay && !IsAnyScreenShown())
        ShowBanner();
}

bool BaseMinigameSceneController::ShouldShowAdBreakInterstitial() const
{
    return !_isGameFinished && !_isLeaving && _adBreak->IsDue();
}

void BaseMinigameSceneController::RestartAdBreakClock()
{
    _adBreak->RestartClock();
}

void BaseMinigameSceneController::ShowAdBreakInterstitial(Callback<> onClosed)
{
    _adBreak->Show(std::move(onClosed));
}

void BaseMinigameSceneController::ShowAdBreakInterstitialWithoutUI()
{
    _adBreak->ShowAtOnce();
}
