#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

#include "backend/account/UserController.h"
#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "minigames/solitaire/table/HandOrientationElement.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

void MinigameSolitaireSceneController::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _analyticsController = controllers.AnalyticsController;
    _advertisementController = controllers.AdvertisementController;
    _minigameProgressController = controllers.MinigameProgressController;
    _gameStatsInfoController = controllers.GameStatsInfoController;
    _supportLogController = controllers.SupportLogController;
    _bannerSubscription = _advertisementController->OnBannerAdLoaded.Subscribe(this, [this] { OnBannerAdLoaded(); });
}

void MinigameSolitaireSceneController::OnStart()
{
    // One that has stayed from the last scene would cover the counters.
    if (_advertisementController->IsBannerLoaded() && _advertisementController->IsBannerShown())
        ShowBanner();
    PrepareGame();
    StartGame();
}

void MinigameSolitaireSceneController::OnAppPause(bool isPaused)
{
    if (!isPaused)
        return;
    SaveMinigameProgress();
    _counters->StopGameTimer();
}

// A game begins.

void MinigameSolitaireSceneController::PrepareGame()
{
    UpdateGameSettings();
    const auto forcedDeal = std::exchange(ForcedDealOrder, {});
    if (forcedDeal)
        _cardLogic->InitSpecificCardNums(*forcedDeal);
    if (forcedDeal || !RestoreSavedGame())
        DealCards(forcedDeal.has_value());
}

void MinigameSolitaireSceneController::DealCards(bool isReplay, bool isRateUsOffered)
{
    _cardLogic->DealCards(isReplay, [this, isRateUsOffered]
    {
        if (std::exchange(_isShowBannerWaiting, false))
            ShowBanner();
        if (isRateUsOffered)
            _minigameSolitaireRateUsUI->ShowUI();
    });
}

void MinigameSolitaireSceneController::RestoreInitialState()
{
    _winRoutine.Stop();
    _isGameFinished = false;
    _levelPlayTimeInSeconds = 0;
    _minigameSolitaireMoveController->ClearExecutedMoves();
    _counters->BeginGame(_booking->BeginScores());
    _shuffleButton->SetActive(false);
    UnlockInput();
    Time::SetScale(1);
}

void MinigameSolitaireSceneController::StartGame()
{
    OnStartGame.Raise();
    _levelTimer = StartRoutine(CountLevelPlayTime());
    _analyticsController->SendLevelStartEvent("Solitaire");
}

Routine MinigameSolitaireSceneController::CountLevelPlayTime()
{
    while (!_isGameFinished)
    {
        co_await Seconds(1);
        _levelPlayTimeInSeconds += 1;
    }
}

bool MinigameSolitaireSceneController::IsGameplayInputLocked() const
{
    return _isGameplayInputLocked || IsWinPending() || _hintComponent->IsHintProcess() ||
           _autoCompleteComponent->IsAutoCompleteActive() || _cardLogic->IsDealCardsSequenceActive() ||
           _cardLogic->IsShuffleSequenceActive();
}

// The player's options.

void MinigameSolitaireSceneController::UpdateGameSettings()
{
    _deckRule = _userController->GetIsDealThreeCardsActive() ? DeckRule::THREE_RULE : DeckRule::ONE_RULE;
    _cardLogic->SetHandOrientation(_userController->GetIsLeftHandedModeActive() ? HandOrientation::LEFT
                                                                                : HandOrientation::RIGHT);
    _hintComponent->ResetNoHintWasteCards();
    _hintComponent->UpdateAvailableForDragCards();
}

// The banner lies over the upper edge.

void MinigameSolitaireSceneController::ShowBanner()
{
    if (_gameplayAreaRectTransform->OffsetMax().y == 0)
    {
        _gameplayAreaRectTransform->SetOffsets({}, {0, -89});
        _cardLogic->UpdatePositionAllDeckArray();
    }
    _advertisementController->ShowBanner();
}

void MinigameSolitaireSceneController::HideBanner()
{
    _advertisementController->HideBanner();
}

void MinigameSolitaireSceneController::OnBannerAdLoaded()
{
    if (_cardLogic->IsDealCardsSequenceActive())
        _isShowBannerWaiting = true;
    else
        ShowBanner();
}
