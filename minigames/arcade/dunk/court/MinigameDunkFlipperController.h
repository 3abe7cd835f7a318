#pragma once
#include "engine/bodies/Body.h"
#include "engine/bodies/Hinge.h"
#include "engine/input/Collider.h"
#include "engine/scene/Template.h"

// The paddle that throws the ball: up while a finger holds it there. It throws towards the wall with its hinge, so the
// hinge goes where the hoop is.
class MinigameDunkFlipperController : public Component
{
public:
    // Set by the template.
    Ref<Body> _rigidbody;
    Ref<Hinge> _hingeJoint;
    Ref<BoxCollider> _collider;
    Ref<SceneObject> _paddlePicture;
    Ref<SceneObject> _knobPicture; // on the hinge

    void SetIsFlippingUp(bool isFlippingUp);
    void ResetFlipper(); // flat and at rest
    void FaceHoop(bool isHoopOnLeftWall); // as soon as it lies flat

protected:
    void OnCreate() override { MoveHinge(); }
    void OnFixedUpdate() override;

private:
    void MoveHinge();

    bool _isFlippingUp = false;
    bool _isHingeOnLeft = true;
    bool _isHoopOnLeftWall = true;
};

extern const Template MinigameDunkFlipperTemplate;
