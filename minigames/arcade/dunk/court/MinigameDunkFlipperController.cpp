/*
 * Moves the paddle with a motor on a hinge and takes it from wall to wall. SetIsFlippingUp picks
 * the direction of the motor, and the limits of the hinge stop the turn at flat or at 30 degrees.
 * FaceHoop just notes the wished wall; a later fixed step calls MoveHinge once the paddle lies
 * flat and no one holds it up. The body then jumps to the other side at once, while its pictures
 * slide after it.
 */
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"

#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

namespace
{
// Close to the wall: nothing gets stuck beside it.
constexpr Vector2 LeftHinge{-3.3f, -4};
// At its end the ball just falls through. This gap decides how hard the game is, together with the court and the ball:
// who taps without aiming makes about 16 hoops; with 0.005 less it would be 24, with 0.005 more 10.
constexpr float Gap = DunkCourt::BallDiameter + 0.005f;
// About 3.45 + 3.3 - 0.87 = 5.88: from the hinge at -3.3 the paddle ends at 2.58, one gap short of
// the right wall.
constexpr float Length = DunkCourt::HalfWidth - LeftHinge.x - Gap;
constexpr float Thickness = 0.34f;
constexpr float HighestTurn = 30;
} // namespace

void MinigameDunkFlipperController::SetIsFlippingUp(bool isFlippingUp)
{
    constexpr float motorSpeed = 500;
    _isFlippingUp = isFlippingUp;
    // Up is a positive turn with the hinge on the left and a negative one on the right, so equal
    // flags give plus. When not flipping up, the motor presses against the limit at 0, which holds
    // the paddle flat.
    _hingeJoint->MotorSpeed = isFlippingUp == _isHingeOnLeft ? motorSpeed : -motorSpeed;
}

void MinigameDunkFlipperController::ResetFlipper()
{
    _rigidbody->Velocity = {};
    _rigidbody->Spin = 0;
    _rigidbody->Object().SetAngles({});
    SetIsFlippingUp(false);
}

void MinigameDunkFlipperController::FaceHoop(bool isHoopOnLeftWall)
{
    _isHoopOnLeftWall = isHoopOnLeftWall;
}

void MinigameDunkFlipperController::OnFixedUpdate()
{
    constexpr float flat = 0.5f;
    // The remainder brings a full turn back to zero: 359.8 becomes -0.2 and counts as flat, where
    // a plain comparison would miss it.
    const bool isFlat = std::fabs(std::remainder(Object().Angles().z, 360.0f)) < flat;
    if (_isHingeOnLeft != _isHoopOnLeftWall && isFlat && !_isFlippingUp)
        MoveHinge();
}

void MinigameDunkFlipperController::MoveHinge()
{
    constexpr float seconds = 0.35f; // as long as the hoop takes
    // Both pictures are children and would jump along with the body, so their places in the world
    // are kept before it moves.
    const Vector3 knob = _knobPicture->Position();
    const Vector3 paddle = _paddlePicture->Position();
    // Ahead of ResetFlipper, which reads this flag to choose the direction of the motor.
    _isHingeOnLeft = _isHoopOnLeftWall;
    const float towardsHinge = _isHingeOnLeft ? -1.0f : 1.0f;
    _hingeJoint->MinTurn = _isHingeOnLeft ? 0 : -HighestTurn;
    _hingeJoint->MaxTurn = _isHingeOnLeft ? HighestTurn : 0;
    // The box starts at the hinge and points away from it: 2.94 to the right with the hinge on the
    // left, 2.94 to the left otherwise.
    _collider->Offset = {-towardsHinge * Length / 2, 0};
    Object().SetPosition({-towardsHinge * LeftHinge.x, LeftHinge.y});
    ResetFlipper();

    // Back to where they were seen last; from there they slide to their local places on the new
    // side. Collisions already follow the body.
    _knobPicture->SetPosition(knob);
    _paddlePicture->SetPosition(paddle);
    LocalMoveXTo(_knobPicture, 0, seconds).Start(this);
    LocalMoveXTo(_paddlePicture, _collider->Offset.x, seconds).Start(this);
}

const Template MinigameDunkFlipperTemplate{"MinigameDunkFlipper", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Flipper");
    object.SetPosition(LeftHinge);
    const auto flipper = object.Add<MinigameDunkFlipperController>();
    flipper->_rigidbody = object.Add<Body>();
    flipper->_hingeJoint = object.Add<Hinge>();
    // The limits get their values in MoveHinge, which OnCreate calls; it uses all the references
    // set here, so none may be left out.
    flipper->_hingeJoint->HasLimits = true;
    flipper->_hingeJoint->HasMotor = true;
    flipper->_collider = object.Add<BoxCollider>();
    flipper->_collider->Size = {Length, Thickness};

    const auto addPicture = [&object](const char* sprite, float width)
    {
        const auto view = object.AddChild("Picture").Add<SpriteView>();
        // The view is scaled down as a whole, its sliced borders included. Dividing the width by
        // the same scale cancels this, so the picture ends up as wide as asked.
        const float scale = DunkCourt::InWorld(SpriteView::UnitsPerWorldUnit);
        view->SetSprite(sprite);
        view->SetMode(SpriteMode::Sliced);
        view->SetSize({width / scale, view->Size().y});
        view->SetOrder(DunkCourt::Flipper);
        view->Object().SetLocalScale(scale);
        return &view->Object();
    };
    flipper->_paddlePicture = addPicture("dunk/flipper", Length);
    flipper->_paddlePicture->SetLocalPosition({Length / 2, 0});
    flipper->_knobPicture = addPicture("dunk/flipper_knob", DunkCourt::InWorld(84));
    flipper->_knobPicture->SetLocalPosition({0, DunkCourt::InWorld(-7)});
    return flipper;
}};
