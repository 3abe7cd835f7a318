#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"

#include "engine/input/Collider.h"
#include "engine/render/SpriteView.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

void MinigameDunkFlipperController::SetIsFlippingUp(bool isFlippingUp)
{
    constexpr float motorSpeed = 500;
    _hingeJoint->MotorSpeed = isFlippingUp ? motorSpeed : -motorSpeed;
}

void MinigameDunkFlipperController::ResetFlipper()
{
    _rigidbody->Velocity = {};
    _rigidbody->Spin = 0;
    _rigidbody->Object().SetAngles({});
    SetIsFlippingUp(false);
}

const Template MinigameDunkFlipperTemplate{"MinigameDunkFlipper", [](SceneObject& parent)
{
    // Longer than a ball's way through the gap at its end, and close to the wall: nothing gets stuck beside it.
    const Vector2 hinge{-3.3f, -4};
    constexpr float length = 6.2f;
    constexpr float thickness = 0.34f;

    SceneObject& object = parent.AddChild("Flipper");
    object.SetPosition(hinge);
    const auto flipper = object.Add<MinigameDunkFlipperController>();
    flipper->_rigidbody = object.Add<Body>();
    flipper->_hingeJoint = object.Add<Hinge>();
    flipper->_hingeJoint->HasLimits = true;
    flipper->_hingeJoint->MaxTurn = 30;
    flipper->_hingeJoint->HasMotor = true;

    const auto paddle = object.Add<BoxCollider>();
    paddle->Size = {length, thickness};
    paddle->Offset = {length / 2, 0};

    // The knob sits on the hinge, the paddle ends with the sprite.
    constexpr float scale = DunkCourt::InWorld(SpriteView::UnitsPerWorldUnit);
    const float left = -0.48f;
    const float right = length / scale + 0.1f;
    const auto picture = object.AddChild("Picture").Add<SpriteView>();
    picture->SetSprite("dunk/flipper");
    picture->SetMode(SpriteMode::Sliced);
    picture->SetSize({right - left, 0.96f});
    picture->SetOrder(DunkCourt::Flipper);
    picture->Object().SetLocalPosition(Vector2{(left + right) / 2, -0.11f} * scale);
    picture->Object().SetLocalScale(scale);
    return flipper;
}};
