/*
 * Builds the pet that is played: the jump view together with a body and a collider.
 */
#include "minigames/arcade/jump/scene/MinigameJumpPetController.h"

const Template MinigameJumpPetTemplate{"MinigameJumpPet", [](SceneObject& parent)
{
    const auto pet = parent.AddChild("Pet").Add<MinigameJumpPetController>();
    BuildJumpPetView(*pet);
    pet->_rigidbody = pet->Object().Add<Body>();
    pet->_rigidbody->GravityScale = 7.4f;
    pet->_rigidbody->HoldsTurn = true;
    const auto collider = pet->Object().Add<CircleCollider>();
    collider->Radius = 1.5f;
    collider->Offset = {0, 0.5f};
    // A trigger reports contacts without being stopped by them. Coins are met this way, while
    // landings are worked out by the platforms.
    collider->IsTrigger = true;
    pet->_collider = collider;
    return pet;
}};
