#include "app/startup/MenuConnectionController.h"

#include "engine/core/Time.h"
#include "foundation/registry/ControllerManager.h"

void MenuConnectionController::RestartGame()
{
    if (_isRestartGameActive)
        ControllerManager::Instance->RestartGame();
}

void MenuConnectionController::OnAppPause(bool isPaused)
{
    if (isPaused)
        _lastApplicationPauseTimestamp = static_cast<float>(Time::SinceStart());
}
