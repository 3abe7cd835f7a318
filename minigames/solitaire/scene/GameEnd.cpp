#include "backend/account/UserController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/frame/scene/MinigameBooking.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"
#include "services/advertising/AdvertisementController.h"

void MinigameSolitaireSceneController::HasWinGame()
{
    _counters->StopGameTimer();
    _counters->StopHighlightHintButtonSequence();
    if (_isGameFinished)
        return; // The player only plays about with it.
    _inputLock.Hold(this); // until the next deal, or until the player wants none
    _winRoutine.Stop();
    _winRoutine = StartRoutine(FinishAfterLastAnimation());
}

Routine MinigameSolitaireSceneController::FinishAfterLastAnimation()
{
    co_await While([this] { return _cardLogic->IsAnyAnimationActive(); });
    co_await Seconds(0.25f);
    FinishGame();
}

void MinigameSolitaireSceneController::FinishGame()
{
    if (std::exchange(_isGameFinished, true))
        return;
    _levelTimer.Stop();
    OnFinishGame.Raise();
    HideBanner();
    _minigameSolitaireMoveController->ClearExecutedMoves();
    _minigameProgressController->DeleteMinigameProgress(MinigameTypes::Solitaire);

    StoreBests();
    _gameStatsInfoController->SetGameStatsInfo(_counters->Scores.allTime.score, _counters->StepCount,
                                               _counters->TimeCount);
    _booking->BookEnd(_counters->Scores, _levelPlayTimeInSeconds);
    _minigameSolitaireLevelEndUI->ShowUI(_counters->TimeCount, _counters->StepCount, _counters->Scores.allTime.score);
    MinigameSolitaireAudioController::Instance->Play(MinigameSolitaireAudioController::AudioType::Win);
}

void MinigameSolitaireSceneController::StoreBests()
{
    const auto better = [](int best, int current) { return best <= 0 ? current : std::min(best, current); };
    UserController& user = *_userController;
    user.SetMinigameSolitaireBestTime(better(user.GetMinigameSolitaireBestTime(), _counters->TimeCount));
    user.SetMinigameSolitaireBestMoveCount(better(user.GetMinigameSolitaireBestMoveCount(), _counters->StepCount));
}

void MinigameSolitaireSceneController::FreeWonTable()
{
    if (_isGameFinished)
        _inputLock.Release(this);
}

// The next game.

void MinigameSolitaireSceneController::NewGame(bool dealCards)
{
    DealAfterInterstitial("NewGame", dealCards);
}

void MinigameSolitaireSceneController::ReplayGame(bool isCardLogicActive)
{
    _booking->CountPlay();
    _booking->SendLevelEnd(_counters->Scores, _levelPlayTimeInSeconds);
    DealAfterInterstitial("ReplayGame", isCardLogicActive);
}

void MinigameSolitaireSceneController::DealAfterInterstitial(const std::string& placementName, bool isReplay)
{
    const bool isRateUsOffered = CountReplay(isReplay);
    _isDealAwaited = true;
    _advertisementController->ShowInterstitial(this, placementName, {}, [this, isReplay, isRateUsOffered](bool)
    {
        _isDealAwaited = false;
        _minigameSolitaireLevelEndUI->HideUI();
        ShowBanner();
        DealCards(isReplay, isRateUsOffered);
    });
}

bool MinigameSolitaireSceneController::CountReplay(bool isReplay)
{
    if (!isReplay)
        return false;
    _userController->IncreaseMinigameSolitaireReplayCount();
    return _userController->GetMinigameSolitaireReplayCount() > 2 && !_userController->GetIsFirstRateUsShown();
}
