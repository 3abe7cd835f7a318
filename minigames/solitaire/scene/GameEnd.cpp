#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "minigames/solitaire/scene/MinigameSolitaireSceneController.h"
#include "minigames/solitaire/sound/MinigameSolitaireAudioController.h"
#include "minigames/solitaire/statistics/GameStatsInfoController.h"
#include "services/advertising/AdvertisementController.h"
#include "services/analytics/AnalyticsController.h"

void MinigameSolitaireSceneController::HasWinGame()
{
    _counters->StopGameTimer();
    _counters->StopHighlightHintButtonSequence();
    _winRoutine.Stop();
    _winRoutine = StartRoutine(FinishAfterLastAnimation());
}

Routine MinigameSolitaireSceneController::FinishAfterLastAnimation()
{
    co_await While([this]
                   { return _hintComponent->IsHintProcess() || _autoCompleteComponent->IsAutoCompleteActive(); });
    co_await While([this] { return _cardLogic->IsAnyAnimationActive(); });
    co_await Seconds(0.25f);
    FinishGame();
}

void MinigameSolitaireSceneController::FinishGame()
{
    if (std::exchange(_isGameFinished, true))
        return;
    _bannerSubscription.End();
    _levelTimer.Stop();
    LockInput();
    HideBanner();
    _minigameSolitaireMoveController->ClearExecutedMoves();
    _minigameProgressController->DeleteMinigameProgress(MinigameTypes::Solitaire);

    StoreBests();
    CountPlay();
    _gameStatsInfoController->SetGameStatsInfo(_counters->AllTimeScore.score, _counters->StepCount,
                                               _counters->TimeCount);
    SendLevelEnd();
    RefreshLeaderboards();
    _minigameSolitaireLevelEndUI->ShowUI(_counters->TimeCount, _counters->StepCount, _counters->AllTimeScore.score);
    MinigameSolitaireAudioController::Instance->Play(MinigameSolitaireAudioController::AudioType::Win);
}

void MinigameSolitaireSceneController::StoreBests()
{
    UserController& user = *_userController;
    user.ResetWeeklyMinigameLeaderboardHighScoresIfNecessary();
    user.SetAllTimeMinigameLeaderboardHighScore(MinigameTypes::Solitaire, _counters->AllTimeScore.best);
    user.SetWeeklyMinigameLeaderboardHighScore(MinigameTypes::Solitaire, _counters->WeeklyScore.score);

    const auto better = [](int best, int current) { return best <= 0 ? current : std::min(best, current); };
    user.SetMinigameSolitaireBestTime(better(user.GetMinigameSolitaireBestTime(), _counters->TimeCount));
    user.SetMinigameSolitaireBestMoveCount(better(user.GetMinigameSolitaireBestMoveCount(), _counters->StepCount));
}

void MinigameSolitaireSceneController::CountPlay()
{
    _userController->IncreaseMinigameTotalPlayCount();
    _userController->IncreaseMinigameSolitairePlayCount();
    _analyticsController->SendMinigameTotalPlayCountEvent();
    _analyticsController->SendMinigameSolitairePlayCountEvent();
    ++_sessionDataController->SessionMinigameTotalPlayCount;
}

void MinigameSolitaireSceneController::SendLevelEnd()
{
    _analyticsController->SendLevelEndEvent("solitaire", _levelPlayTimeInSeconds, 0, _counters->AllTimeScore.score,
                                            _counters->WeeklyScore.score);
}

// The back end learns of the game; when it has, the boards are fetched anew.
void MinigameSolitaireSceneController::RefreshLeaderboards()
{
    if (_counters->AllTimeScore.isBestPassed)
        _leaderboardController->DeleteAllTimeMinigameLeaderboardIfExist(MinigameTypes::Solitaire);
    if (_counters->WeeklyScore.isBestPassed)
        _leaderboardController->DeleteWeeklyMinigameLeaderboardIfExist(MinigameTypes::Solitaire);

    _syncSubscription.End();
    _syncSubscription = _serverSyncController->OnServerFullSyncSuccess.Subscribe(this, [this]
    {
        _syncSubscription.End();
        _leaderboardController->GetMinigameLeaderboards(MinigameTypes::Solitaire, {});
    });
    _serverSyncController->AddLevelEndServerSyncItem(MinigameTypes::Solitaire, 0, _counters->AllTimeScore.best,
                                                     _counters->WeeklyScore.score);
}

// The next game.

void MinigameSolitaireSceneController::NewGame(bool dealCards)
{
    DealAfterInterstitial("NewGame", dealCards);
}

void MinigameSolitaireSceneController::ReplayGame(bool isCardLogicActive)
{
    CountPlay();
    SendLevelEnd();
    DealAfterInterstitial("ReplayGame", isCardLogicActive);
}

void MinigameSolitaireSceneController::DealAfterInterstitial(const std::string& placementName, bool isReplay)
{
    const bool isRateUsOffered = CountReplay(isReplay);
    _advertisementController->ShowInterstitial(placementName, {}, Guard(this, [this, isReplay, isRateUsOffered](bool)
    {
        _minigameSolitaireLevelEndUI->HideUI();
        ShowBanner();
        DealCards(isReplay, isRateUsOffered);
    }));
}

bool MinigameSolitaireSceneController::CountReplay(bool isReplay)
{
    if (!isReplay)
        return false;
    _userController->IncreaseMinigameSolitaireReplayCount();
    return _userController->GetMinigameSolitaireReplayCount() > 2 && !_userController->GetIsFirstRateUsShown();
}
