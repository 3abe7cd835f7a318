/*
 * Keeps a ball at constant speed by correcting its velocity after contacts, and ends the flight
 * when it touches the bottom. StartMovement sets _isMoving, and BottomCollided clears it and tells
 * the listeners; in between, a timed check gives a ball that has come to a halt a new push.
 */
#include "minigames/arcade/ball/BallController.h"

#include <cmath>

#include "engine/core/Console.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/scene/SceneObject.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

namespace
{
constexpr float RestingHeight = -4.458f;
constexpr float LeastVerticalSpeed = 1.4f;
constexpr float FlatHorizontalSpeed = 12.924f; // beside it, about 13 in all
constexpr float LeastHorizontalSpeed = 0.15f;
constexpr double SecondsBetweenStuckChecks = 0.2;
constexpr float SlowSpeed = 0.1f;
} // namespace

void BallController::OnCreate()
{
    _rigidbody = Object().Find<Body>();
}

void BallController::StartMovement(Vector2 direction)
{
    _isMoving = true;
    // Only the direction counts, not its length, but it must not be zero.
    _rigidbody->Velocity = direction.Normalized() * VelocityConstant;
    if (Trail)
        Trail->Play();
}

void BallController::BottomCollided()
{
    _isMoving = false;
    _wasSlow = false;
    _lastStuckCheckTime = Time::Now();
    _rigidbody->Velocity = {};
    Object().SetPosition({Object().Position().x, RestingHeight});
    if (Trail)
        Trail->Stop();
    // Comes last, when the ball is fully at rest, so a listener may throw it again at once.
    OnBallReturned.Raise(*this);
}

void BallController::OnFixedUpdate()
{
    if (IsBallStucked())
        RandomizeVelocity();
}

// At the second slow check.
bool BallController::IsBallStucked()
{
    if (!_isMoving || Time::Now() - _lastStuckCheckTime <= SecondsBetweenStuckChecks)
        return false;
    _lastStuckCheckTime = Time::Now();
    if (_rigidbody->Velocity.Length() >= SlowSpeed)
        return false;
    // The first slow check only sets the flag; the next slow one clears it and reports the ball,
    // so a single slow moment is not enough.
    _wasSlow = !_wasSlow;
    if (_wasSlow)
        return false;
    Console::Error("Ball Stuck");
    return true;
}

void BallController::RandomizeVelocity()
{
    // Only x is drawn anew, so a rising ball keeps rising: {0, 13} with a drawn 13 becomes about
    // {9.2, 9.2}.
    _rigidbody->Velocity.x = Random::Range(-VelocityConstant, VelocityConstant);
    NormalizeVelocity();
}

void BallController::OnContactBegan(Collider& other)
{
    if (!_isMoving)
        return;
    ControllerManager::Instance->AudioController->PlaySoundOneShot("toy_ball");
    // Returns before the corrections below, which would set the resting ball moving again.
    if (other.Object().Tag() == "Bottom")
        return BottomCollided();
    CheckYVelocityLimits();
    CheckXVelocityLimits();
    NormalizeVelocity();
}

void BallController::OnTriggerEntered(Collider& other)
{
    if (other.Object().Tag() == "RandomBooster")
        RandomizeVelocity();
}

void BallController::CheckYVelocityLimits()
{
    Vector2& velocity = _rigidbody->Velocity;
    // {5, -0.5} becomes {12.924, -1.4}: the signs stay, and the ball still reaches top or bottom
    // instead of flying from side to side.
    if (std::fabs(velocity.y) < LeastVerticalSpeed)
        velocity = {velocity.x < 0 ? -FlatHorizontalSpeed : FlatHorizontalSpeed,
                    velocity.y < 0 ? -LeastVerticalSpeed : LeastVerticalSpeed};
}

// Towards the middle.
void BallController::CheckXVelocityLimits()
{
    // At x = 2 a sideways speed of 0.05 becomes -0.15, so the ball does not keep to one upright
    // line.
    if (std::fabs(_rigidbody->Velocity.x) < LeastHorizontalSpeed)
        _rigidbody->Velocity.x = Object().Position().x > 0 ? -LeastHorizontalSpeed : LeastHorizontalSpeed;
}

void BallController::NormalizeVelocity()
{
    _rigidbody->Velocity = _rigidbody->Velocity.Normalized() * VelocityConstant;
}
