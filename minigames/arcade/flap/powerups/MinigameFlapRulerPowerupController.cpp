/*
 * Switches the course's wide gaps on at activation, and off again a fixed time after the last run
 * begins.
 */
#include "minigames/arcade/flap/powerups/MinigameFlapRulerPowerupController.h"

#include "economy/PowerUpController.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"

PowerUpTypes MinigameFlapRulerPowerupController::Type() const { return PowerUpTypes::Type1; }

void MinigameFlapRulerPowerupController::OnActivate()
{
    _levelGenerator->SetWideGaps(true);
    MinigameFlapPowerupController::OnActivate();
}

void MinigameFlapRulerPowerupController::OnLastRunStarted()
{
    // The gaps stay wide for 2.4 seconds of the last run.
    _deactivateWithDelayRoutine = After(SecondsInLastRun, [this] { End(); });
}

void MinigameFlapRulerPowerupController::OnDeactivate()
{
    // Otherwise a wait still running after an earlier deactivation would call End later.
    _deactivateWithDelayRoutine.Stop();
    _levelGenerator->SetWideGaps(false);
    MinigameFlapPowerupController::OnDeactivate();
}
