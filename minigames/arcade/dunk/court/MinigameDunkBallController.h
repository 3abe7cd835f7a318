#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/core/Event.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/scene/Template.h"
#include "engine/sound/AudioSource.h"

// The ball. It notices the hoops through which it falls and the power-ups that it touches.
class MinigameDunkBallController : public Component, public ContactHandler, public TriggerHandler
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

    void OnContactBegan(Collider& other) override;
    void OnTriggerEntered(Collider& other) override;
    void OnTriggerLeft(Collider& other) override;

protected:
    void OnFixedUpdate() override { _velocityBefore = _rigidbody->Velocity; }

private:
    Vector2 _velocityBefore; // the last step
    Tween _scaling;
};

extern const Template MinigameDunkBallTemplate;
