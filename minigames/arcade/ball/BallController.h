#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/ContactHandlers.h"
#include "engine/core/Event.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/render/SpriteView.h"

// A ball that flies at one speed and bounces off everything, until it comes back to rest at the bottom. It never
// flies too flat or too steep, nor gets stuck.
//
// What it returns from is tagged "Bottom"; triggers tagged "RandomBooster" send it anywhere.
class BallController : public Component, public ContactHandler, public TriggerHandler
{
public:
    // Set by the scene.
    Ref<::SpriteView> SpriteRenderer;
    Ref<ParticleEffect> Trail; // or none
    float VelocityConstant = 13;

    Event<BallController&> OnBallReturned;

    bool IsMoving() const { return _isMoving; }
    void StartMovement(Vector2 direction);
    void BottomCollided();

    void SetRendererEnabled(bool isEnabled) { SpriteRenderer->SetEnabled(isEnabled); }
    void SetSimulated(bool isSimulated) { _rigidbody->SetEnabled(isSimulated); }
    bool IsSimulated() const { return _rigidbody->IsEnabled(); }

    void OnContactBegan(Collider& other) override;
    void OnTriggerEntered(Collider& other) override;

protected:
    void OnCreate() override;
    void OnFixedUpdate() override;

private:
    bool IsBallStucked();
    void RandomizeVelocity();
    void CheckYVelocityLimits();
    void CheckXVelocityLimits();
    void NormalizeVelocity();

    Ref<Body> _rigidbody;
    bool _isMoving = false;
    double _lastStuckCheckTime = 0;
    bool _wasSlow = false; // when it was checked last
};
