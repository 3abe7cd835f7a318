#pragma once
#include <string>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "foundation/types/MinigameTypes.h"
#include "minigames/frame/score/ScoreRace.h"

class AnalyticsController;
class CurrencyDataController;
class LeaderboardController;
class ServerSyncController;
class SessionDataController;
class UserController;

// What the games of a scene leave behind: crystals and bests, the count of plays, the level end for the
// server, new boards.
class MinigameBooking : public Component
{
public:
    // Set by the template.
    MinigameTypes MinigameType{};
    std::string AnalyticsName; // in the level end

    // The start of a game: no points, and the player's bests as they are now.
    GameScores BeginScores() const;

    // The end of a game. True when the week's best has been beaten.
    bool BookEnd(const GameScores& scores, float playTimeInSeconds, int earnedCrystalAmount = 0);

    // Of its steps, those for a game that was given up.
    void CountPlay();
    void SendLevelEnd(const GameScores& scores, float playTimeInSeconds, int earnedCrystalAmount = 0);

protected:
    void OnCreate() override;

private:
    void DeleteOldBoards(const GameScores& scores);
    void FetchBoardsAfterSync();

    Ref<UserController> _userController;
    Ref<AnalyticsController> _analyticsController;
    Ref<CurrencyDataController> _currencyDataController;
    Ref<SessionDataController> _sessionDataController;
    Ref<ServerSyncController> _serverSyncController;
    Ref<LeaderboardController> _leaderboardController;
    Subscription _syncSubscription;
};
