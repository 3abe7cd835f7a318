#include "minigames/frame/scene/BaseMinigameSceneController.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "economy/PowerUpController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/bars/MinigameCrystalBarUI.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/scene/AdBreak.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

void BaseMinigameSceneController::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _analyticsController = controllers.AnalyticsController;
    _advertisementController = controllers.AdvertisementController;
    _sceneLoadingController = controllers.SceneLoadingController;
    _petGeneratorController = controllers.PetGeneratorController;
    _dailyLimitController = controllers.DailyLimitController;
    _popupController = controllers.PopupController;
    _pageController = controllers.PageController;
    _currencyDataController = controllers.CurrencyDataController;
    _minigameProgressController = controllers.MinigameProgressController;
    _powerUpController = controllers.PowerUpController;
    _supportLogController = controllers.SupportLogController;

    _adBreak = Object().Add<AdBreak>();
    _adBreak->Input = InputController;
    _adBreak->Game = this;
    _booking = Object().Add<MinigameBooking>();
    _booking->MinigameType = Traits.MinigameType;
    _booking->AnalyticsName = Traits.LevelEndName;

    LockInput(this, "scene"); // until it has opened
    _sceneLoadingController->SceneChanging.Subscribe(this, [this](const auto&, const auto&) { OnSceneChanging(); });
    _sceneLoadingController->SceneChanged.Subscribe(this, [this](const auto&, const auto& open) { OnSceneChanged(open); });
    _advertisementController->OnBannerAdLoaded.Subscribe(this, [this] { OnBannerAdLoaded(); });
    MinigameScoreBarUI->OnHighscoreTypeChanged.Subscribe(this, [this] { OnHighscoreTypeChanged(); });
    _userController->OnUserAuthFlowCompleted.Subscribe(this, [this] { TakeOverStoredBests(); });
}

void BaseMinigameSceneController::OnStart()
{
    _scores = _booking->BeginScores();
    StartRoutine(PrepareGame());
}

Routine BaseMinigameSceneController::PrepareGame()
{
    MinigameGameplayUI->ShowBeforeGameUI();
    MinigameGameplayUI->ShowInGameUI();
    MinigameGameplayUI->SetMinigamePowerUpUIStatus(Traits.HasPowerUpBar);
    MinigameCrystalBarUI->Object().SetActive(Traits.HasCrystalBar);
    UpdateScoreBar();

    PrepareBoard();
    if (!RestoreGame())
        StartNewBoard();
    _analyticsController->SendLevelStartEvent(Traits.LevelStartName);

    const RoutineHandle waiting = StartRoutine(BeforeStart());
    if (waiting.IsRunning())
        co_await EndOf(waiting);
    StartGame();
}

void BaseMinigameSceneController::StartGame()
{
    OnStartGame.Raise();
    _adBreak->RestartClock();
    StartPlay(Traits.ArePowerUpsOnAtStart);
}

void BaseMinigameSceneController::StartPlay(bool arePowerUpsOn)
{
    BeginListening();
    StartLevelTimer();
    MinigamePowerupSystemController->SetPowerUpSystemStatus(arePowerUpsOn);
    StartBoard();
    UnlockInput(this, "end");
}

void BaseMinigameSceneController::StopPlay()
{
    LockInput(this, "end");
    StopLevelTimer();
    MinigamePowerupSystemController->ForceDeactivatePowerUps();
    MinigamePowerupSystemController->SetPowerUpSystemStatus(false);
    UnregisterEvents();
}

void BaseMinigameSceneController::BeginListening()
{
    if (!_isLeaving && _subscriptionsOfPlay.empty())
        RegisterEvents();
}

void BaseMinigameSceneController::RegisterEvents()
{
    HearWhilePlaying(_powerUpController->OnPowerUpPrepare.Subscribe(this, [this](PowerUpTypes type) { UsePowerUp(type); }));
}

void BaseMinigameSceneController::UnregisterEvents()
{
    for (Subscription& subscription : std::exchange(_subscriptionsOfPlay, {}))
        subscription.End();
}

void BaseMinigameSceneController::UsePowerUp(PowerUpTypes powerUpType)
{
    if (powerUpType == PowerUpTypes::Type1)
        MinigamePowerupSystemController->UseType1PowerUp();
    if (powerUpType == PowerUpTypes::Type2)
        MinigamePowerupSystemController->UseType2PowerUp();
}

void BaseMinigameSceneController::StartLevelTimer()
{
    if (!_levelTimer.IsRunning())
        _levelTimer = StartRoutine(CountLevelPlayTime());
}

Routine BaseMinigameSceneController::CountLevelPlayTime()
{
    while (!_isGameFinished)
    {
        co_await Seconds(1);
        _levelPlayTimeInSeconds += 1;
        _crystalProgressClaimRewardInSeconds += 1;
    }
}
