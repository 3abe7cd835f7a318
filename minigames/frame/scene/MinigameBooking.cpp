#include "minigames/frame/scene/MinigameBooking.h"

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "services/analytics/AnalyticsController.h"

void MinigameBooking::OnCreate()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _analyticsController = controllers.AnalyticsController;
    _currencyDataController = controllers.CurrencyDataController;
    _sessionDataController = controllers.SessionDataController;
    _serverSyncController = controllers.ServerSyncController;
    _leaderboardController = controllers.LeaderboardController;
}

GameScores MinigameBooking::BeginScores() const
{
    GameScores scores;
    scores.weekly.Begin(_userController->GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameType));
    scores.allTime.Begin(_userController->GetAllTimeMinigameLeaderboardHighScore(MinigameType));
    return scores;
}

bool MinigameBooking::BookEnd(const GameScores& scores, float playTimeInSeconds, int earnedCrystalAmount)
{
    const int weeklyBest = _userController->GetWeeklyMinigameLeaderboardHighScoreWithResetIfNecessary(MinigameType);
    _currencyDataController->EarnCrystalFromMinigame(MinigameType, earnedCrystalAmount);
    _userController->SetAllTimeMinigameLeaderboardHighScore(MinigameType, scores.allTime.best);
    _userController->SetWeeklyMinigameLeaderboardHighScore(MinigameType, scores.weekly.score);
    CountPlay();
    SendLevelEnd(scores, playTimeInSeconds, earnedCrystalAmount);

    DeleteOldBoards(scores);
    FetchBoardsAfterSync();
    _serverSyncController->AddLevelEndServerSyncItem(MinigameType, earnedCrystalAmount, scores.allTime.best,
                                                     scores.weekly.score);
    return weeklyBest < scores.weekly.score;
}

void MinigameBooking::CountPlay()
{
    _userController->IncreaseMinigameTotalPlayCount();
    _analyticsController->SendMinigameTotalPlayCountEvent();
    CountPlayOfThisGame();
    ++_sessionDataController->SessionMinigameTotalPlayCount;
}

// Not every game has a count of its own.
void MinigameBooking::CountPlayOfThisGame()
{
    switch (MinigameType)
    {
    case MinigameTypes::ZodOdoro:
        _userController->IncreaseMinigameBlastPlayCount();
        return _analyticsController->SendMinigameBlastPlayCountEvent();
    case MinigameTypes::Redezo:
        _userController->IncreaseMinigameRedezoPlayCount();
        return _analyticsController->SendMinigameRedezoPlayCountEvent();
    case MinigameTypes::Zivivar:
        _userController->IncreaseMinigameZazuzozPlayCount();
        return _analyticsController->SendMinigameZazuzozPlayCountEvent();
    case MinigameTypes::Solitaire:
        _userController->IncreaseMinigameSolitairePlayCount();
        return _analyticsController->SendMinigameSolitairePlayCountEvent();
    case MinigameTypes::ZuzAriro:
    case MinigameTypes::RudezeZod: return;
    }
}

void MinigameBooking::SendLevelEnd(const GameScores& scores, float playTimeInSeconds, int earnedCrystalAmount)
{
    _analyticsController->SendLevelEndEvent(AnalyticsName, playTimeInSeconds, earnedCrystalAmount,
                                            scores.allTime.score, scores.weekly.score);
}

void MinigameBooking::DeleteOldBoards(const GameScores& scores)
{
    if (scores.allTime.isBestPassed)
        _leaderboardController->DeleteAllTimeMinigameLeaderboardIfExist(MinigameType);
    if (scores.weekly.isBestPassed)
        _leaderboardController->DeleteWeeklyMinigameLeaderboardIfExist(MinigameType);
}

// They show this game only when the server knows of it.
void MinigameBooking::FetchBoardsAfterSync()
{
    _syncSubscription.End();
    _syncSubscription = _serverSyncController->OnServerFullSyncSuccess.Subscribe(this, [this]
    {
        _syncSubscription.End();
        _leaderboardController->GetMinigameLeaderboards(MinigameType, {});
    });
}
