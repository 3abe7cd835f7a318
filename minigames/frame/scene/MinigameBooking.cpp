#include "minigames/frame/scene/MinigameBooking.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/session/SessionDataController.h"
#include "backend/sync/ServerSyncController.h"
#include "economy/CurrencyDataController.h"
#include "engine/data/Preferences.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/frame/leaderboards/LeaderboardController.h"
#include "services/analytics/AnalyticsController.h"

namespace
{
// Not every game has one.
struct OwnCount
{
    MinigameTypes minigameType;
    void (UserController::*increase)();
    void (AnalyticsController::*send)();
};

const OwnCount* FindOwnCount(MinigameTypes minigameType)
{
    using User = UserController;
    using Analytics = AnalyticsController;
    static constexpr OwnCount counts[] = {
        {MinigameTypes::ZodOdoro, &User::IncreaseMinigameBlastPlayCount, &Analytics::SendMinigameBlastPlayCountEvent},
        {MinigameTypes::Redezo, &User::IncreaseMinigameRedezoPlayCount, &Analytics::SendMinigameRedezoPlayCountEvent},
        {MinigameTypes::Zivivar, &User::IncreaseMinigameZazuzozPlayCount, &Analytics::SendMinigameZazuzozPlayCountEvent},
        {MinigameTypes::Solitaire, &User::IncreaseMinigameSolitairePlayCount, &Analytics::SendMinigameSolitairePlayCountEvent},
    };
    const auto count = std::ranges::find(counts, minigameType, &OwnCount::minigameType);
    return count == std::end(counts) ? nullptr : count;
}
} // namespace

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
    Preferences::Save(); // or a killed game finds the last one saved, and ends it a second time
    return weeklyBest < scores.weekly.score;
}

void MinigameBooking::CountPlay()
{
    const OwnCount* own = FindOwnCount(MinigameType);
    _userController->IncreaseMinigameTotalPlayCount();
    if (own)
        ((*_userController).*own->increase)();
    _analyticsController->SendMinigameTotalPlayCountEvent();
    if (own)
        ((*_analyticsController).*own->send)();
    ++_sessionDataController->SessionMinigameTotalPlayCount;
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
