#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/Hinge.h"
#include "engine/scene/Template.h"

// The paddle that throws the ball: up while a finger holds it there.
class MinigameDunkFlipperController : public Component
{
public:
    // Set by the template.
    Ref<Body> _rigidbody;
    Ref<Hinge> _hingeJoint;

    void SetIsFlippingUp(bool isFlippingUp);
    void ResetFlipper(); // flat and at rest

protected:
    void OnCreate() override { SetIsFlippingUp(false); }
};

extern const Template MinigameDunkFlipperTemplate;
