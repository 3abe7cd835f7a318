#include "minigames/frame/powerups/BaseMinigamePowerupController.h"

#include "foundation/registry/ControllerManager.h"

void BaseMinigamePowerupController::OnCreate()
{
    _powerUpController = ControllerManager::Instance->PowerUpController;
    InitializeVariables();
}

void BaseMinigamePowerupController::InitializeVariables()
{
    _activeTime = 0;
    _isActive = false;
    _isInProgress = false;
}

void BaseMinigamePowerupController::Activate()
{
    if (!IsActivatable())
        return;
    _isActive = true;
    OnActivate();
}

void BaseMinigamePowerupController::Deactivate()
{
    if (IsDeactivatable())
        ForceDeactivate();
}

void BaseMinigamePowerupController::ForceDeactivate()
{
    _isActive = false;
    _isInProgress = false;
    OnDeactivate();
}
