/*
 * Keeps no state but the wait that delays the end; the counting of runs is left to the base.
 */
#pragma once
#include "minigames/arcade/flap/powerups/MinigameFlapPowerupController.h"

// Widens the gaps between the pipes.
class MinigameFlapRulerPowerupController : public MinigameFlapPowerupController
{
protected:
    void OnActivate() override;
    void OnDeactivate() override;
    PowerUpTypes Type() const override;
    void OnLastRunStarted() override;

private:
    // Held so that OnDeactivate can stop it.
    RoutineHandle _deactivateWithDelayRoutine;
};
