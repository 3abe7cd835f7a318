#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/core/Event.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"

// The ball. It notices the hoops through which it falls and the power-ups that it touches.
class MinigameDunkBallController : public Component, public TriggerHandler
{
public:
    // Set by the template.
    Ref<Body> _rigidbody;
    Ref<ParticleEffect> _trailRenderer;
    Ref<AudioSource> _audioSource;

    Event<> OnHoopDunked;
    Event<> OnPowerupFound;

    void ResetBall(Vector2 place); // in its own size, and waiting
    void StopBall();
    void ReleaseBall(); // falls, with a trail
    void StartScaleBall(float scale);

    void OnTriggerEntered(Collider& other) override;
    void OnTriggerLeft(Collider& other) override;

protected:
    void OnFixedUpdate() override;

private:
    void HearHit(float speed);

    Vector2 _velocityBefore; // one step earlier
    double _lastHitTime = 0;
    Tween _scaling;
};

extern const Template MinigameDunkBallTemplate;
