#pragma once
#include "engine/scene/Component.h"

class AccountDataController;
class NetworkController;
class TimeController;
class UserController;

// Knows how long the week of the leaderboards still runs, and asks for the next one when it has ended.
class WeeklyMinigameLeaderboardController : public Component
{
public:
    int GetWeeklyMinigameLeaderboardFinishTimestamp() const; // server UTC; 0: no week is known
    int GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() const; // seconds
    bool IsWeeklyMinigameLeaderboardFinished();

protected:
    void OnStart() override;

private:
    Routine RefreshWeek();

    Ref<UserController> _userController;
    Ref<TimeController> _timeController;
    Ref<NetworkController> _networkController;
    Ref<AccountDataController> _accountDataController;
    bool _isRefreshed = false; // since the week ended
};
