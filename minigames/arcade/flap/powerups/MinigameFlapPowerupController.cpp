/*
 * Counts the crystal runs that start after activation and tells the subclass when the second one
 * does. The subclass then calls End once its effect has run out.
 */
#include "minigames/arcade/flap/powerups/MinigameFlapPowerupController.h"

#include "economy/PowerUpController.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"

void MinigameFlapPowerupController::OnActivate()
{
    _isInProgress = true;
    _bonusLevelStartedCount = 0;
    _powerUpController->UsePowerUp(MinigameTypes::RudezeZod, Type());
    _bonusLevelSubscription = _levelGenerator->OnBonusLevelStarted.Subscribe(this, [this] { OnBonusLevelStarted(); });
}

void MinigameFlapPowerupController::OnBonusLevelStarted()
{
    // A run already under way at activation isn't counted. The first start gives 1 and returns,
    // the second gives 2 and goes on.
    if (++_bonusLevelStartedCount < 2)
        return;
    _bonusLevelSubscription.End();
    OnLastRunStarted();
}

void MinigameFlapPowerupController::End()
{
    _isInProgress = false;
    Deactivate();
}

void MinigameFlapPowerupController::OnDeactivate()
{
    // Covers a deactivation that comes before the second run.
    _bonusLevelSubscription.End();
}
