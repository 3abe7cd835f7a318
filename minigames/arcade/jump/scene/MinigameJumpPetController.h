#pragma once
#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/scene/Template.h"
#include "minigames/arcade/jump/scene/JumpPetView.h"

// The player's pet, which falls and is thrown up again.
class MinigameJumpPetController : public JumpPetView
{
public:
    // Set by the template.
    Ref<Body> _rigidbody;
    Ref<Collider> _collider; // takes coins

    Vector2 GetRigidbodyVelocity() const { return _rigidbody->Velocity; }
    void SetRigidbodyVelocity(Vector2 velocity) { _rigidbody->Velocity = velocity; }
};

extern const Template MinigameJumpPetTemplate;
