#include "minigames/frame/leaderboards/WeeklyMinigameLeaderboardController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "backend/accountdata/AccountDataController.h"
#include "backend/requests/NetworkController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void WeeklyMinigameLeaderboardController::OnStart()
{
    const auto& controllers = *ControllerManager::Instance;
    _userController = controllers.UserController;
    _timeController = controllers.TimeController;
    _networkController = controllers.NetworkController;
    _accountDataController = controllers.AccountDataController;
}

int WeeklyMinigameLeaderboardController::GetWeeklyMinigameLeaderboardFinishTimestamp() const
{
    const auto& week = _userController->GetWeeklyMinigameLeaderboardData();
    return week ? week->endTimestamp : 0;
}

int WeeklyMinigameLeaderboardController::GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() const
{
    const int end = GetWeeklyMinigameLeaderboardFinishTimestamp();
    return end > 0 ? std::max(0, end - _timeController->GetServerUTCTimestampInSeconds()) : 0;
}

bool WeeklyMinigameLeaderboardController::IsWeeklyMinigameLeaderboardFinished()
{
    const bool isFinished = GetRemainingTimestampToWeeklyMinigameLeaderboardFinish() <= 0;
    const bool isOnline =
        _userController->IsUserAuthFlowCompleted() && _networkController->IsNetworkConnectionAvailable();
    if (!isFinished)
        _isRefreshed = false;
    else if (isOnline && !std::exchange(_isRefreshed, true))
        StartRoutine(RefreshWeek());
    return isFinished;
}

// The server needs a moment to begin the next week.
Routine WeeklyMinigameLeaderboardController::RefreshWeek()
{
    co_await Seconds(5);
    _accountDataController->GetWeeklyMinigameLeaderboardInfo({});
}
