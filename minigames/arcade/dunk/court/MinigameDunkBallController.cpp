/*
 * Drives the ball and turns what the physics does to it into sounds and events. The ball is either
 * held, as a kinematic body without a trail, or released, as a dynamic one with a trail. On fixed
 * steps a jump in its velocity is heard as a hit; contacts with triggers raise OnPowerupFound or
 * OnHoopDunked. The listeners get no argument, so they have to know which hoop or item is meant.
 */
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"

#include "engine/core/Time.h"
#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"
#include "minigames/arcade/dunk/court/MinigameDunkPowerupItemController.h"

void MinigameDunkBallController::ResetBall(Vector2 place)
{
    StopBall();
    // Before the scale is set: a tween still running would write its own size over it.
    _scaling.Kill();
    Object().SetLocalScale(1);
    Object().SetPosition(place);
}

void MinigameDunkBallController::StopBall()
{
    // A kinematic body ignores gravity and hits but still follows its own velocity, so that and
    // the spin are cleared too.
    _rigidbody->Kind = BodyKind::Kinematic;
    _rigidbody->Velocity = {};
    _rigidbody->Spin = 0;
    Object().SetAngles({});
    _trailRenderer->Stop();
}

void MinigameDunkBallController::ReleaseBall()
{
    _rigidbody->Kind = BodyKind::Dynamic;
    _trailRenderer->Play();
}

void MinigameDunkBallController::StartScaleBall(float scale)
{
    _scaling.Kill();
    _scaling = ScaleTo(this, scale, 0.5f).Start(this);
}

void MinigameDunkBallController::OnFixedUpdate()
{
    // Only while released: StopBall clears the velocity, and a ball stopped at speed 7 would
    // otherwise sound like a hit of 7.
    if (_rigidbody->Kind == BodyKind::Dynamic)
        HearHit(Distance(_rigidbody->Velocity, _velocityBefore));
    // Noted while the ball is held too, so that after the release it is compared with rest and not
    // with its last flight.
    _velocityBefore = _rigidbody->Velocity;
}

// The harder, the louder: also when the flipper throws a ball that lay on it.
void MinigameDunkBallController::HearHit(float speed)
{
    constexpr float softest = 1.2f;
    constexpr float loudest = 14;
    constexpr double pause = 0.1;
    // Small changes stay silent, and so does a second hit within 0.1 seconds, which keeps a
    // rattling ball from piling up sounds.
    if (speed < softest || Time::Now() - _lastHitTime < pause)
        return;
    _lastHitTime = Time::Now();
    // A change of 7 plays at half volume, the softest one at about 0.09, and from 14 on it is
    // full.
    _audioSource->PlayOneShot("toy_ball", std::min(speed / loudest, 1.0f));
}

void MinigameDunkBallController::OnTriggerEntered(Collider& other)
{
    if (other.Object().FindInParents<MinigameDunkPowerupItemController>())
        OnPowerupFound.Raise();
}

void MinigameDunkBallController::OnTriggerLeft(Collider& other)
{
    const auto hoop = other.Object().FindInParents<MinigameDunkHoopController>();
    // The ball counts when it leaves the trigger falling and below its middle; leaving upwards, or
    // over the middle, is no dunk.
    if (!hoop || _rigidbody->Velocity.y >= 0 || Object().Position().y >= other.Object().Position().y)
        return;
    // Before the event, so that a listener who sets up the hoop again with InitializeHoop doesn't
    // find its trigger switched off afterwards.
    hoop->SetDunkTriggerColliderStatus(false); // once only
    OnHoopDunked.Raise();
}

const Template MinigameDunkBallTemplate{"MinigameDunkBall", [](SceneObject& parent)
{
    constexpr float diameter = DunkCourt::BallDiameter;
    SceneObject& object = parent.AddChild("Ball");
    const auto ball = object.Add<MinigameDunkBallController>();
    ball->_audioSource = object.Add<AudioSource>();
    ball->_rigidbody = object.Add<Body>();
    ball->_rigidbody->IsBullet = true; // the flipper is fast
    const auto collider = object.Add<CircleCollider>();
    collider->Radius = diameter / 2;
    collider->Bounce = 0.3f;
    collider->Friction = 1.8f; // with the others' 0.2 that is rubber

    ball->_trailRenderer = object.AddChild("Trail").Add<ParticleEffect>();
    ball->_trailRenderer->SetOrder(DunkCourt::BallTrail);
    ball->_trailRenderer->Settings = {.Picture = "effects/fx_dot",
                                      .Rate = 22,
                                      .IsLooping = true,
                                      .Speed = 0,
                                      .Life = 0.28f,
                                      .Size = 0.3f,
                                      .EndSize = 0.3f,
                                      .Colors = {Color::FromHex(0xFFE9D6, 0.45f)},
                                      .FadeOut = 0.6f,
                                      .StaysBehind = true};
    const auto picture = object.AddChild("Picture").Add<SpriteView>();
    picture->SetSprite("dunk/ball");
    picture->SetSize({diameter, diameter});
    picture->SetOrder(DunkCourt::Ball);
    return ball;
}};
