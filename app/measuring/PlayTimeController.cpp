/*
 * Counts play time in stretches between gaining and losing focus. When focus goes, the current
 * stretch is added to the stored total: 100 stored and 30 played give 130.
 */
#include "app/measuring/PlayTimeController.h"

#include <algorithm>

#include "backend/account/UserController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/time/TimeController.h"

void PlayTimeController::OnStart()
{
    _userController = ControllerManager::Instance->UserController;
    _timeController = ControllerManager::Instance->TimeController;
    BeginStretch();
}

void PlayTimeController::BeginStretch()
{
    _sessionStartTimestamp = _timeController->GetClientUTCTimestampInSeconds();
    _isInFront = true;
}

void PlayTimeController::OnAppFocus(bool hasFocus)
{
    if (hasFocus)
        return BeginStretch();
    // A second loss of focus in a row must not store again, since the start time is unchanged and
    // the same stretch would count twice.
    if (_isInFront)
        _userController->SetTotalPlayTime(GetCurrentTotalPlayTime());
    _isInFront = false;
}

int PlayTimeController::GetCurrentSessionPlayTime() const
{
    // The player may have set the clock back meanwhile.
    return std::max(0, Difference(_timeController->GetClientUTCTimestampInSeconds(), _sessionStartTimestamp));
}

int PlayTimeController::GetCurrentTotalPlayTime() const
{
    return Sum(_userController->GetTotalPlayTime(), GetCurrentSessionPlayTime());
}
