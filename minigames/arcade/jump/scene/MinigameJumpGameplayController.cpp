/*
 * Runs the pet in two loops. Each frame smooths the tilt into a sideways speed, wraps the pet
 * around the screen, reports its height and checks for death; each physics step puts that speed
 * into the body, turns the pet and lets it land. Both rest until the status is on, and
 * PrepareScreenWrapperPetObject has to come before that, as both use the second view.
 */
#include "minigames/arcade/jump/scene/MinigameJumpGameplayController.h"

#include <algorithm>

#include "engine/core/Time.h"
#include "minigames/arcade/jump/scene/MinigameJumpConstants.h"
#include "minigames/arcade/jump/scene/MinigameJumpLevelGeneratorController.h"

using Constants = MinigameJumpConstants;

void MinigameJumpGameplayController::PrepareScreenWrapperPetObject()
{
    _screenWrapperPetObject = _minigameJumpPetController->Object().AddChild("OtherEdge").Add<JumpPetView>();
    BuildJumpPetView(*_screenWrapperPetObject);
    _screenWrapperPetObject->InitializePet(_minigameJumpPetController->PetData);
    WrapAroundScreen();
}

void MinigameJumpGameplayController::OnUpdate()
{
    if (!_gameplayControllerStatus)
        return;
    Steer();
    WrapAroundScreen();
    OnHeightChanged.Raise(std::max(0.0f, _minigameJumpPetController->Object().Position().y));
    CheckDeath();
}

void MinigameJumpGameplayController::Steer()
{
    const float wanted = _gyroscopeController->GetGyroscopeGravity().x * Constants::TOKEN_PET_MOVEMENT_HORIZONTAL_SPEED;
    // The part of the gap closed in this frame: 0.2 for a frame of 0.02 seconds. From 0.1 seconds
    // on it is all of it, and the clamp keeps it from overshooting.
    const float share = Clamp01(Time::Delta() * Constants::TOKEN_PET_MOVEMENT_HORIZONTAL_ACCELERATION);
    _targetPetRigidbodyVelocityX = Lerp(_targetPetRigidbodyVelocityX, wanted, share);
}

void MinigameJumpGameplayController::WrapAroundScreen()
{
    const Rect view = _gameCamera->WorldRect();
    const float width = view.Size().x;
    SceneObject& pet = _minigameJumpPetController->Object();
    Vector3 place = pet.Position();
    if (place.x < view.min.x || place.x > view.max.x)
    {
        // In a view from -10 to 10, a pet at 10.5 comes back in at -9.5.
        place.x += place.x < view.min.x ? width : -width;
        pet.SetPosition(place);
    }
    // The second view is the pet's child, one screen width away on the side of the farther edge.
    // With a width of 20, a pet at -9 has it at 11.
    _screenWrapperPetObject->Object().SetLocalPosition({place.x < view.Centre().x ? width : -width, 0});
}

void MinigameJumpGameplayController::CheckDeath()
{
    SceneObject& pet = _minigameJumpPetController->Object();
    if (pet.Position().y >= _gameCamera->WorldRect().min.y - _petDeathYPositionCameraOffset)
        return;
    pet.SetActive(false);
    OnPetDied.Raise();
}

// Each physics step.

void MinigameJumpGameplayController::OnFixedUpdate()
{
    if (!_gameplayControllerStatus)
        return;
    Body& body = *_minigameJumpPetController->_rigidbody;
    body.Velocity.x = _targetPetRigidbodyVelocityX;
    TurnPet();
    Land();
}

void MinigameJumpGameplayController::TurnPet()
{
    for (const Ref<JumpPetView>& pet : {Ref<JumpPetView>(_minigameJumpPetController), _screenWrapperPetObject})
    {
        // At exactly 0 neither is called, so the pet goes on facing the way it did.
        if (_targetPetRigidbodyVelocityX < 0)
            pet->FlipLeft();
        if (_targetPetRigidbodyVelocityX > 0)
            pet->FlipRight();
        pet->ShowFlight(_minigameJumpPetController->GetRigidbodyVelocity());
    }
}

void MinigameJumpGameplayController::Land()
{
    Body& body = *_minigameJumpPetController->_rigidbody;
    // Has to run in every step, even while the pet rises, because each platform remembers the
    // feet's height from the last question.
    const auto platform = _minigameJumpLevelGeneratorController->FindLanding(body);
    if (!platform)
        return;
    platform->Push(body);
    if (body.Velocity.y <= 0)
        return; // it broke
    _minigameJumpPetController->ShowLanding();
    _screenWrapperPetObject->ShowLanding();
}
