#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"

#include "app/loading/SceneLoadingController.h"
#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/registry/GameConstants.h"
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
    _sceneLoadingController = controllers.SceneLoadingController;
    _advertisementController->OnBannerAdLoaded.Subscribe(this, &MinigameSolitaireSceneController::OnBannerAdLoaded);
    _sceneLoadingController->SceneChanging.Subscribe(
        this, [this](const std::string&, const std::string&) { OnSceneChanging(); });
    controllers.NetworkController->OnRequestsCancelled.Subscribe(this, [this] { _hasPlayerGone = true; });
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
        if (isRateUsOffered && !_isLeaving)
            _minigameSolitaireRateUsUI->ShowUI();
    });
}

void MinigameSolitaireSceneController::RestoreInitialState()
{
    _winRoutine.Stop();
    _isGameFinished = false;
    _deckRule = ChosenDeckRule(); // a saved game may have had another one
    _levelPlayTimeInSeconds = 0;
    _minigameSolitaireMoveController->ClearExecutedMoves();
    _counters->BeginGame(_booking->BeginScores());
    _shuffleButton->SetActive(false);
    _inputLock.Release(this);
    StartLevelTimer();
    Time::SetScale(1);
}

void MinigameSolitaireSceneController::StartGame()
{
    OnStartGame.Raise();
    StartLevelTimer();
    _analyticsController->SendLevelStartEvent("Solitaire");
}

void MinigameSolitaireSceneController::StartLevelTimer()
{
    _levelTimer.Stop();
    _levelTimer = StartRoutine(CountLevelPlayTime());
}

Routine MinigameSolitaireSceneController::CountLevelPlayTime()
{
    while (true)
    {
        co_await Seconds(1);
        _levelPlayTimeInSeconds += 1;
    }
}

// The player goes.

void MinigameSolitaireSceneController::ReturnHome()
{
    if (CanReturnHome())
        _sceneLoadingController->OpenScene(GameConstants::TOKEN_SCENE_NAME_MENU, true);
}

// The table stays beneath the cover for a moment. What would still happen there wouldn't be saved.
void MinigameSolitaireSceneController::OnSceneChanging()
{
    SaveMinigameProgress();
    _isLeaving = true;
    _autoCompleteComponent->StopAutoComplete();
    _inputLock.Hold(this, "leaving");
}

// The player's options.

DeckRule MinigameSolitaireSceneController::ChosenDeckRule() const
{
    return _userController->GetIsDealThreeCardsActive() ? DeckRule::THREE_RULE : DeckRule::ONE_RULE;
}

void MinigameSolitaireSceneController::UpdateGameSettings()
{
    _deckRule = ChosenDeckRule();
    _cardLogic->SetHandOrientation(_userController->GetIsLeftHandedModeActive() ? HandOrientation::LEFT
                                                                                : HandOrientation::RIGHT);
    _hintComponent->ResetNoHintWasteCards();
    _hintComponent->UpdateAvailableForDragCards();
}

void MinigameSolitaireSceneController::StartShowNothingToShuffleText()
{
    const bool isWasteEmpty = !_cardLogic->WasteDeck()->HasCards();
    _shortText->Show(isWasteEmpty ? "Nothing to shuffle" : "Turn the cards over first!");
}

// The banner lies over the upper edge.

void MinigameSolitaireSceneController::ShowBanner()
{
    _advertisementController->ShowBanner();
    const bool isInSight = _advertisementController->IsBannerLoaded() && _advertisementController->IsBannerShown();
    if (!isInSight || _gameplayAreaRectTransform->OffsetMax().y != 0)
        return;
    _gameplayAreaRectTransform->SetOffsets({}, {0, -89});
    _cardLogic->UpdatePositionAllDeckArray();
}

void MinigameSolitaireSceneController::HideBanner()
{
    _advertisementController->HideBanner();
}

void MinigameSolitaireSceneController::OnBannerAdLoaded()
{
    if (_isGameFinished)
        return; // The next deal brings it.
    if (_cardLogic->IsDealCardsSequenceActive())
        _isShowBannerWaiting = true;
    else
        ShowBanner();
}
