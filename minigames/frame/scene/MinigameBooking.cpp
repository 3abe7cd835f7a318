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
using User = UserController;
using Analytics = AnalyticsController;

// Not every game has one.
struct OwnCount
{
    MinigameTypes minigameType;
    void (*increase)(User&);
    void (*send)(Analytics&);
};

const OwnCount* FindOwnCount(MinigameTypes minigameType)
{
    // No pointers to members: the sanitizer takes them for null here.
    static constexpr OwnCount counts[] = {
        {MinigameTypes::ZodOdoro,
         [](User& user) { user.IncreaseMinigameBlastPlayCount(); },
         [](Analytics& analytics) { analytics.SendMinigameBlastPlayCountEvent(); }},
        {MinigameTypes::Redezo,
         [](User& user) { user.IncreaseMinigameRedezoPlayCount(); },
         [](Analytics& analytics) { analytics.SendMinigameRedezoPlayCountEvent(); }},
        {MinigameTypes::Zivivar,
         [](User& user) { user.IncreaseMinigameZazuzozPlayCount(); },
         [](Analytics& analytics) { analytics.SendMinigameZazuzozPlayCountEvent(); }},
        {MinigameTypes::Solitaire,
         [](User& user) { user.IncreaseMinigameSolitairePlayCount(); },
         [](Analytics& analytics) { analytics.SendMinigameSolitairePlayCountEvent(); }},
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
    _serverSyncController->SendAtOnce(); // the result shows the boards
    Preferences::Save(); // or a killed game finds the last one saved, and ends it a second time
    return weeklyBest < scores.weekly.score;
}

void MinigameBooking::CountPlay()
{
    const OwnCount* own = FindOwnCount(MinigameType);
    _userController->IncreaseMinigameTotalPlayCount();
    if (own)
        own->increase(*_userController);
    _analyticsController->SendMinigameTotalPlayCountEvent();
    if (own)
        own->send(*_analyticsController);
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
