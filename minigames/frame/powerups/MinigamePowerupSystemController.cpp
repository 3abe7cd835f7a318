#include "minigames/frame/powerups/MinigamePowerupSystemController.h"

void MinigamePowerupSystemController::Use(Ref<BaseMinigamePowerupController> powerup,
                                          Ref<BaseMinigamePowerupController> other)
{
    if (!_powerupSystemStatus || !powerup || IsActive(other))
        return;
    if (powerup->IsActive())
        powerup->Deactivate();
    else
        powerup->Activate();
}

void MinigamePowerupSystemController::ForceDeactivatePowerUps()
{
    if (!_powerupSystemStatus)
        return;
    for (const auto& powerup : {_firstPowerup, _secondPowerup})
        if (powerup)
            powerup->ForceDeactivate();
}
