/*
 * Runs a flight from placing the pet to the crash, by passing taps and the pet's events on to the
 * course, the camera, the power-ups and the screen. PrepareBoard makes the pet and must come
 * before RegisterEvents, which subscribes to it. StartBoard shows the tutorial; the first tap then
 * goes through StartFlight, which sets pipes and power-ups going. A crash leads to FinishGame,
 * StopBoard halts camera and course, and ReviveBoard puts the same pet back at the start.
 */
#include "minigames/arcade/flap/scene/MinigameFlapSceneController.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "foundation/ui/screens/PopupController.h"
#include "minigames/arcade/flap/course/MinigameFlapLevelGeneratorController.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"
#include "minigames/arcade/flap/powerups/MinigameFlapShieldPowerupController.h"
#include "minigames/arcade/flap/scene/MinigameFlapCameraFollowController.h"
#include "minigames/arcade/flap/scene/MinigameFlapGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "pets/generator/PetGeneratorController.h"

// A flight is prepared.

void MinigameFlapSceneController::PrepareBoard()
{
    _pet = _petGeneratorController->GenerateMinigameFlapPet(_petGeneratorController->EquippedOrDefaultPet());
    // The shield and the course work on this very pet, so they get it before the course is reset
    // and play begins.
    _shieldPowerup->_pet = _pet;
    MinigameFlapLevelGeneratorController->SetPet(_pet);
    MinigameFlapLevelGeneratorController->ResetLevelGeneration();
    PlacePetAtStart();
}

void MinigameFlapSceneController::PlacePetAtStart()
{
    _pet->Object().SetPosition(EquippedPetSpawnPointTransform->Position());
    _pet->PreparePet();
    MinigameFlapCameraFollowController->SetTargetTransform(&_pet->Object());
    // Following may be switched off at this point, so the camera is moved once by hand. The target
    // has to be set before, as this call uses it unchecked.
    MinigameFlapCameraFollowController->MoveCameraSharp();
}

void MinigameFlapSceneController::StartBoard()
{
    // Makes the next tap go through StartFlight.
    _isGameStarted = false;
    MinigameFlapCameraFollowController->SetFollowTargetStatus(true);
    MinigameFlapGameplayUI->StartShowTutorialTween();
    MinigameFlapLevelGeneratorController->SetPrepareLevelGenerationStatus(true);
}

// Play.

void MinigameFlapSceneController::RegisterEvents()
{
    MinigameSceneController::RegisterEvents();
    HearWhilePlaying(InputController->OnTouchDown.Subscribe(this, [this] { OnTouchDown(); }));
    HearWhilePlaying(_pet->OnScoreTriggerEnter.Subscribe(this, [this] { OnScoreTriggerEnter(); }));
    HearWhilePlaying(_pet->OnPetDied.Subscribe(this, [this] { OnPetDied(); }));
    HearWhilePlaying(_pet->OnCrystalGained.Subscribe(this, [this](const Ref<SceneObject>&, Vector3 place)
    { IncreaseEarnedCrystalAmount(MinigameFlapConstants::TOKEN_CRYSTAL_INCREASE_AMOUNT, place); }));
    // Progress is saved whenever a crystal run is over, not just at a pause.
    HearWhilePlaying(MinigameFlapLevelGeneratorController->OnBonusLevelFinished.Subscribe(this, [this]
    { SaveMinigameProgress(); }));
}

void MinigameFlapSceneController::OnTouchDown()
{
    constexpr float belowTop = 1;
    // With the top of the view at 10, taps are ignored while the pet is above 9, which keeps it
    // from being tapped out of sight. Such a tap makes no sound and doesn't start the flight
    // either.
    if (_pet->Object().Position().y > GameCamera->WorldRect().max.y - belowTop)
        return;
    // Comes before Jump, since StartToFly has to release the height for the jump to lift the pet.
    if (!_isGameStarted)
        StartFlight();
    _pet->Jump();
    PlaySound("flight_flap");
}

void MinigameFlapSceneController::StartFlight()
{
    _isGameStarted = true;
    MinigameFlapGameplayUI->StartHideTutorialTween();
    MinigameFlapLevelGeneratorController->PrepareFirstPipeSetSpawnPosition();
    MinigameFlapLevelGeneratorController->SetLevelGenerationStatus(true);
    MinigamePowerupSystemController->SetPowerUpSystemStatus(true);
    _pet->StartToFly();
}

void MinigameFlapSceneController::OnScoreTriggerEnter()
{
    IncreaseScore(MinigameFlapConstants::TOKEN_SCORE_INCREASE_AMOUNT);
    PlaySound("flight_score");
}

void MinigameFlapSceneController::OnPetDied()
{
    MinigameFlapGameplayUI->StartFlashEffect();
    PlaySound("flight_crash");
    FinishGame();
}

Routine MinigameFlapSceneController::StopBoard()
{
    // From here the camera stands still, even if the dead pet goes on falling.
    MinigameFlapCameraFollowController->SetFollowTargetStatus(false);
    MinigameFlapLevelGeneratorController->SetPrepareLevelGenerationStatus(false);
    MinigameFlapLevelGeneratorController->SetLevelGenerationStatus(false);
    // Nothing is waited for; this makes the method a coroutine that ends at once.
    co_return;
}

Routine MinigameFlapSceneController::ReviveBoard()
{
    // No new pet is made, so the references held by the shield and the course stay right.
    // PreparePet, called in there, clears the death and holds the height again.
    PlacePetAtStart();
    MinigameFlapLevelGeneratorController->ResetLevelGeneration();
    co_return;
}

// A rest.

void MinigameFlapSceneController::PauseGameWithUI()
{
    SaveMinigameProgress();
    ShowPausePopup();
}

// Nobody comes back into a falling pet.
void MinigameFlapSceneController::OnAppPause(bool isPaused)
{
    MinigameSceneController::OnAppPause(isPaused);
    // Opens no second popup over a paused game and none after the end. Coming back to the app
    // resumes nothing; that takes closing the popup.
    if (isPaused && !IsGamePaused() && !IsGameFinished())
        ShowPausePopup();
}

void MinigameFlapSceneController::ShowPausePopup()
{
    // The game stands still before the popup appears, and closing it lifts the pause again.
    SetIsGamePaused(true);
    PausePopupArgs args;
    args.CollectedStarCount = -1;
    args.OnHome = Guard(this, [this] { ReturnHome(); });
    args.OnPopupClose = Guard(this, [this] { SetIsGamePaused(false); });
    _popupController->ShowPauseGamePopup(std::move(args));
}

void MinigameFlapSceneController::PlaySound(const char* clip) const
{
    ControllerManager::Instance->AudioController->PlaySoundOneShot(clip);
}
