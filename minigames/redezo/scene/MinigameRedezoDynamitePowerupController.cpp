#include "minigames/redezo/scene/MinigameRedezoDynamitePowerupController.h"

#include "minigames/redezo/scene/MinigameRedezoSceneController.h"

bool MinigameRedezoDynamitePowerupController::IsActivatable() const
{
    return BlockPowerupController::IsActivatable() && !_minigameRedezoSceneController->IsPieceFalling() &&
           !_minigameRedezoSceneController->Game().Board().IsEmpty();
}

Routine MinigameRedezoDynamitePowerupController::Act()
{
    Spend(PowerUpTypes::Type2);
    const auto clearing = _minigameRedezoSceneController->StartRoutine(_minigameRedezoSceneController->ClearBottomRowWithDynamitePowerUp());
    co_await EndOf(clearing);
}
