/*
 * Works out when feet come down through a platform's edge, throws the pet up, and moves the
 * platform back and forth through its body's velocity. IsLandedOnBy keeps the feet's height from
 * one physics step to the next, and Push brings it up to date after a landing. Being disabled
 * stops the movement and sets the starting state again, ready for the next use from the pool.
 */
#include "minigames/arcade/jump/platforms/PlatformController.h"

#include "engine/core/Time.h"
#include "engine/tween/TweenTargets.h"
#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"

void PlatformController::OnCreate()
{
    InitializeVariables();
}

void PlatformController::InitializeVariables()
{
    _isSolid = true;
    _feetHeight = -1;
    _platformSpriteRenderer->SetColor(Color::White());
}

void PlatformController::ResetPlatform()
{
    StopMovement();
    InitializeVariables();
}

// A step ahead, so that nobody sees the pet sink in.
bool PlatformController::IsLandedOnBy(const Body& pet)
{
    const Vector2 way = pet.Object().Position().XY() - Object().Position().XY();
    const float height = way.y - JumpFeet::Depth;
    // The new height is stored even when the answer is no, as the next step compares with it.
    // After a reset it is -1, so the first question never finds a landing.
    const float heightBefore = std::exchange(_feetHeight, height);
    // Speed is taken relative to the edge. With a step of 0.02, feet 0.5 above a resting edge and
    // falling at 40 come to 0.5 - 0.8 = -0.3: landed.
    const float heightAfter = height + (pet.Velocity.y - EdgeSpeed()) * Time::FixedStep;
    const bool isBeside = std::fabs(way.x) > _halfWidth + JumpFeet::HalfWidth;
    return _isSolid && !isBeside && heightBefore >= 0 && heightAfter < 0;
}

void PlatformController::Push(Body& pet)
{
    const Vector3 place = pet.Object().Position();
    pet.Object().SetPosition({place.x, Object().Position().y + JumpFeet::Depth, place.z});
    pet.Velocity.y = _jumpForce;
    // The feet now stand exactly on the edge, and 0 still counts as above it.
    _feetHeight = 0;

    PlaySound(_landingSound);
    ShowLanding();
}

void PlatformController::PlaySound(const std::string& name) const
{
    ControllerManager::Instance->AudioController->PlaySoundOneShot(name);
}

void PlatformController::ShowLanding()
{
    // A dip cut short would leave the picture lowered, so it goes back to its place first.
    _dip.Stop();
    _platformSpriteRenderer->Object().SetLocalPosition({});
    _dip.Start(Sequence()
                   .Append(LocalMoveYTo(_platformSpriteRenderer, -0.25f, 0.05f))
                   .Append(LocalMoveYTo(_platformSpriteRenderer, 0, 0.2f).SetEase(Ease::OutBack)));
}

void PlatformController::StartMovement(float speed, bool startWithFirstPoint, Vector2 firstPoint, Vector2 secondPoint)
{
    _movingSpeed = speed;
    _movementPoints[0] = firstPoint;
    _movementPoints[1] = secondPoint;
    HeadFor(startWithFirstPoint ? 0 : 1);
}

void PlatformController::StopMovement()
{
    _movingSpeed = 0;
    if (_rigidbody)
        _rigidbody->Velocity = {};
}

void PlatformController::OnFixedUpdate()
{
    if (_movingSpeed == 0)
        return;
    const Vector2 left = _movementPoints[_nextPoint] - Object().Position().XY();
    // Turns round when less than one step's way is left, so it doesn't run past the point.
    if (left.Length() <= _movingSpeed * Time::FixedStep)
        HeadFor(1 - _nextPoint);
}

void PlatformController::HeadFor(int point)
{
    _nextPoint = point;
    // The direction is worked out only here, from where the platform stands now, so StartMovement
    // has to come after it was put in its place.
    _rigidbody->Velocity = (_movementPoints[point] - Object().Position().XY()).Normalized() * _movingSpeed;
}
