#include "economy/DailyLimitController.h"

#include "backend/account/UserController.h"
#include "backend/requests/NetworkController.h"
#include "economy/LimitPeriod.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void DailyLimitController::OnStart()
{
    _userController = ControllerManager::Instance->UserController;
    _timeController = ControllerManager::Instance->TimeController;
    _networkController = ControllerManager::Instance->NetworkController;
    // A phone often wakes before its network.
    _networkController->OnNetworkConnectionStatusChanged.Subscribe(this, [this](bool) { LeaveYesterday(); });
}

void DailyLimitController::OnAppPause(bool isPaused)
{
    if (!isPaused)
        LeaveYesterday();
}

// Else the bars would show what was collected then.
void DailyLimitController::LeaveYesterday()
{
    if (_userController->IsUserDataLoaded())
        IsDailyLimitFinished();
}

int DailyLimitController::GetDailyLimit() const
{
    return _userController->GetCollectCrystalLimit();
}

bool DailyLimitController::IsDailyLimitPassed() const
{
    return _userController->GetCollectedCrystalAmount() >= GetDailyLimit();
}

int DailyLimitController::GetRemainingTimestampToDailyLimitFinish() const
{
    return LimitPeriod::RemainingSeconds(_userController->GetCollectCrystalNextResetTimestamp(),
                                         _timeController->GetServerLocalTimestampInSeconds());
}

bool DailyLimitController::IsDailyLimitFinished()
{
    const int remaining = GetRemainingTimestampToDailyLimitFinish();
    return LimitPeriod::IsFinished(remaining, _networkController->IsNetworkConnectionAvailable(), [this]
    {
        ResetCollectCoinVariablesIfNecessary();
        OnDailyLimitFinish.Raise();
    });
}

void DailyLimitController::ResetCollectCoinVariablesIfNecessary()
{
    if (IsDailyLimitAvailable())
        return;
    // First the period, then the crystals: who hears of these may ask for the limit again.
    _userController->SetCollectCrystalNextResetTimestamp(_timeController->GetNextHalfDayTimestampInSeconds());
    _userController->SetCollectedCrystalAmount(_userController->GetWaitingCollectedCrystalAmount());
}
