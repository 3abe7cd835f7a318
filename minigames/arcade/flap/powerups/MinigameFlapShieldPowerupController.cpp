/*
 * Ties the shield seen on the pet to the course's pipe setting, so that both begin and end with
 * the power-up. In the last run the blinking warns the player, and its completion ends the
 * power-up.
 */
#include "minigames/arcade/flap/powerups/MinigameFlapShieldPowerupController.h"

#include "economy/PowerUpController.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"

PowerUpTypes MinigameFlapShieldPowerupController::Type() const { return PowerUpTypes::Type2; }

void MinigameFlapShieldPowerupController::OnActivate()
{
    _levelGenerator->SetInvisiblePipes(true);
    _pet->StartShowShieldTween();
    PlayShieldSound();
    MinigameFlapPowerupController::OnActivate();
}

void MinigameFlapShieldPowerupController::OnLastRunStarted()
{
    // The blinking starts after 2.4 seconds and lasts 3.2, so End comes 5.6 seconds after the
    // second run has started.
    _pet->StartBlinkShieldSequence(SecondsInLastRun, [this]
    {
        PlayShieldSound();
        End();
    });
}

void MinigameFlapShieldPowerupController::OnDeactivate()
{
    _levelGenerator->SetInvisiblePipes(false);
    // Takes over from a blink still running, whose callback then doesn't call End.
    _pet->StartHideShieldTween();
    MinigameFlapPowerupController::OnDeactivate();
}

void MinigameFlapShieldPowerupController::PlayShieldSound() const
{
    ControllerManager::Instance->AudioController->PlaySoundOneShot("flight_shield");
}
