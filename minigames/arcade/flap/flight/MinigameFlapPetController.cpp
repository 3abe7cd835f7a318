/*
 * Flies the pet by writing its body's velocity, tilt and gravity in each fixed step, and turns
 * what it touches into events. PreparePet brings body, flags and propellers back to the start with
 * the height held; StartToFly lets go of it, and Jump then sets the speed upwards. Touching a
 * killer leads to Die, whose changes last until the next PreparePet. The three shield fades share
 * one tween, which Die and PreparePet also kill.
 */
#include "minigames/arcade/flap/flight/MinigameFlapPetController.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/bodies/Bodies.h"
#include "engine/core/Time.h"
#include "engine/input/Collider.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"
#include "plugins/kivo/KivoActionExtension.h"

using Constants = MinigameFlapConstants;

void MinigameFlapPetController::InitializeVariables()
{
    _isPetDead = false;
    // Matches the angle set in ResetBody: at 1 the share in Tilt is 1, the upper limit, so the
    // first step doesn't make the pet jump to another angle.
    _targetZRotationTime = 1;
    _shieldTween.Kill();
}

void MinigameFlapPetController::PreparePet()
{
    // A loop may still run from the last flight; it is killed before StartPropellers overwrites
    // its handle.
    StopPropellers();
    ResetBody();
    InitializeVariables();
    StartPropellers();
}

void MinigameFlapPetController::ResetBody()
{
    _rigidbody->Velocity = {};
    _rigidbody->HoldsX = false;
    _rigidbody->HoldsY = true;
    _rigidbody->TurnTo(Constants::TOKEN_PET_ROTATION_UPPER_LIMIT);
    _collidersParentObject->SetLayer(FlapLayers::Pet);
}

void MinigameFlapPetController::StartToFly()
{
    _rigidbody->HoldsY = false;
}

void MinigameFlapPetController::Jump()
{
    // The speed is replaced, not added to, so a tap lifts the pet equally however fast it was
    // falling.
    SetVelocity({_rigidbody->Velocity.x, Constants::TOKEN_PET_JUMP_SPEED});
}

// Every step.

void MinigameFlapPetController::OnFixedUpdate()
{
    const float verticalSpeed = _rigidbody->Velocity.y;
    // Written anew each step, so a bump doesn't slow the pet for good. The limit in SetVelocity
    // also keeps speedLeft below from becoming negative.
    SetVelocity({_isPetDead ? 0 : Constants::TOKEN_PET_HORIZONTAL_SPEED, verticalSpeed});
    Tilt(_isPetDead || verticalSpeed <= Constants::TOKEN_PET_ROTATION_DIRECTION_CHANGER_VERTICAL_SPEED);

    // Gravity follows; it takes the pet to its highest speed, and no further.
    const float speedLeft = _rigidbody->Velocity.y - Constants::TOKEN_PET_MIN_Y_SPEED;
    // If the lowest speed is -10, the speed -9.9 and gravity takes 0.2 a step, the scale is at
    // most 0.1 / 0.2 = 0.5, and the fall ends at -10. At -10 it is 0.
    _rigidbody->GravityScale =
        std::min(Constants::TOKEN_PET_GRAVITY_SCALE, speedLeft / (Bodies::Gravity * Time::FixedStep));
}

void MinigameFlapPetController::SetVelocity(Vector2 velocity)
{
    _rigidbody->Velocity = {velocity.x, std::max(velocity.y, Constants::TOKEN_PET_MIN_Y_SPEED)};
}

void MinigameFlapPetController::Tilt(bool isDiving)
{
    const float change = Constants::TOKEN_PET_ROTATION_SPEED * Time::FixedStep;
    _targetZRotationTime = Clamp01(_targetZRotationTime + (isDiving ? -change : change));
    // The sine is flat near 1: halfway, at 0.5, the share is still 0.71. So the nose drops slowly
    // at first, then faster, and settles gently on the way up.
    const float share = std::sin(_targetZRotationTime * std::numbers::pi_v<float> / 2);
    _rigidbody->TurnTo(
        Lerp(Constants::TOKEN_PET_ROTATION_LOWER_LIMIT, Constants::TOKEN_PET_ROTATION_UPPER_LIMIT, share));
}

// What it touches.

void MinigameFlapPetController::OnContactBegan(Collider& other)
{
    // The flag keeps a falling pet's further contacts from raising OnPetDied again.
    if (!_isPetDead && other.Object().Tag() == FlapTags::Killer)
        Die();
}

void MinigameFlapPetController::OnTriggerEntered(Collider& other)
{
    SceneObject& object = other.Object();
    if (object.Tag() == FlapTags::ScoreTrigger)
    {
        object.SetActive(false); // counts once
        OnScoreTriggerEnter.Raise();
    }
    else if (object.Tag() == FlapTags::Crystal)
    {
        object.SetActive(false);
        OnCrystalGained.Raise(&object, object.Position());
    }
}

void MinigameFlapPetController::Die()
{
    _shieldTween.Kill();
    SetShieldStatus(false);
    StopPropellers();
    _collidersParentObject->SetLayer(FlapLayers::DeadPet);
    _rigidbody->HoldsX = true;
    _isPetDead = true;
    // Comes last, so that listeners find IsDead true and the shield gone.
    OnPetDied.Raise();
}

// Propellers.

void MinigameFlapPetController::StartPropellers()
{
    constexpr float SecondsOfTurn = 0.2f;
    // A full turn at even speed joins the next without a jerk; 0.2 seconds each makes five a
    // second.
    _backPropellerRotationTween =
        RotateBy(_backPropellerObject, -360, SecondsOfTurn).SetEase(Ease::Linear).SetLoops(-1).Start(this);
    _topPropellerAnimator->SetEnabled(true);
}

void MinigameFlapPetController::StopPropellers()
{
    _backPropellerRotationTween.Kill();
    _topPropellerAnimator->SetEnabled(false);
}

// The shield.

void MinigameFlapPetController::StartShowShieldTween(Callback<> onComplete)
{
    _shieldTween.Kill();
    SetShieldStatus(true);
    _shieldSpriteRenderer->SetAlpha(0);
    _shieldTween = FadeTo(_shieldSpriteRenderer, 1, 0.25f).OnComplete([onComplete] { SafeInvoke(onComplete); }).Start(this);
}

void MinigameFlapPetController::StartHideShieldTween(Callback<> onComplete)
{
    _shieldTween.Kill();
    _shieldSpriteRenderer->SetAlpha(1);
    _shieldTween = FadeTo(_shieldSpriteRenderer, 0, 0.25f).OnComplete([this, onComplete]
    {
        // Waits for the end of the fade. If another shield tween takes over, this is skipped and
        // the shield stays on for it.
        SetShieldStatus(false);
        SafeInvoke(onComplete);
    }).Start(this);
}

void MinigameFlapPetController::StartBlinkShieldSequence(float delay, Callback<> onComplete)
{
    constexpr int Blinks = 8;
    constexpr float SecondsOfFade = 0.2f;
    _shieldTween.Kill();
    _shieldSpriteRenderer->SetAlpha(1);
    // Eight times out and in take 8 * 0.4 = 3.2 seconds after the delay. The object isn't switched
    // on here, so the shield must already be shown.
    Sequence blinking;
    for (int i = 0; i < Blinks; ++i)
        blinking.Append(FadeTo(_shieldSpriteRenderer, 0, SecondsOfFade)).Append(FadeTo(_shieldSpriteRenderer, 1, SecondsOfFade));
    _shieldTween = blinking.SetDelay(delay).OnComplete([onComplete] { SafeInvoke(onComplete); }).Start(this);
}
