/*
 * Builds a hoop and moves it in and out of its wall. InitializeHoop puts it behind the wall and
 * arms its trigger, ShowHoop slides it in and, given two heights, starts an endless way up and
 * down, and HideHoop takes it back. Any slide first stops both movements, so no two tweens pull at
 * the hoop. The parts are built as for the left wall and mirrored for the right one.
 */
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"

#include "engine/bodies/Body.h"
#include "engine/render/SpriteView.h"
#include "engine/tween/TweenTargets.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"

namespace
{
constexpr float ShownDistance = DunkCourt::HalfWidth; // of its wall's end from the middle of the court
// 3.45 + 3.2 = 6.65 from the middle, on the side of its wall.
constexpr float WaitingDistance = ShownDistance + 3.2f;

const Clip Swish{{.Name = "Swish",
                  .Length = 0.5f,
                  .Tracks = {
                      {.Part = "Net",
                       .Scale = {{0.08f, {0.94f, 1.22f}, Ease::OutQuad},
                                 {0.2f, {1.03f, 0.86f}},
                                 {0.34f, {0.99f, 1.06f}},
                                 {0.5f, {1, 1}}}},
                  }}};
} // namespace

void MinigameDunkHoopController::InitializeHoop(bool isHoopOnLeftWall, std::vector<float> yMovementPositions)
{
    _isHoopOnLeftWall = isHoopOnLeftWall;
    _yMovementPositions = std::move(yMovementPositions);
    // The list must not be empty. A single height is its own middle; with 1 and -0.4 the hoop
    // starts at 0.3.
    const float y = (_yMovementPositions.front() + _yMovementPositions.back()) / 2;
    Object().SetPosition({Side() * WaitingDistance, y});
    Object().SetLocalScale(Scale);
    // Mirrored here and not on the hoop itself, whose x scale Widen changes: a positive target
    // there would turn a right hoop round.
    _parts->SetLocalScale({-Side(), 1, 1});
    SetDunkTriggerColliderStatus(true);
}

void MinigameDunkHoopController::ShowHoop(Callback<> onComplete)
{
    Slide(ShownDistance, [this, onComplete = std::move(onComplete)]
    {
        // The caller is told first, and then a moving hoop sets off towards its first height.
        if (onComplete)
            onComplete();
        if (GetIsMovingHoop())
            MoveVertically(0);
    });
}

void MinigameDunkHoopController::HideHoop(Callback<> onComplete)
{
    Slide(WaitingDistance, std::move(onComplete));
}

void MinigameDunkHoopController::Slide(float distanceFromMiddle, Callback<> onComplete)
{
    constexpr float seconds = 0.35f;
    // Also ends the way up and down, so a hoop leaves at the height it has just then.
    StopMoveHoop();
    _slide = MoveXTo(this, Side() * distanceFromMiddle, seconds)
                 .SetEase(Ease::Linear)
                 .OnComplete(std::move(onComplete))
                 .Start(this);
}

void MinigameDunkHoopController::StopMoveHoop()
{
    _slide.Kill();
    _verticalMovement.Kill();
}

void MinigameDunkHoopController::MoveVertically(int target)
{
    constexpr float unitsASecond = 1.4f;
    const float y = _yMovementPositions[target];
    // Time follows distance, so a shorter way isn't slower. From 0.3 to 1 takes 0.7 / 1.4 = 0.5
    // seconds, and the full way down to -0.4 then takes 1.
    const float seconds = std::fabs(y - Object().Position().y) / unitsASecond;
    _verticalMovement = MoveYTo(this, y, seconds)
                            .SetEase(Ease::InOutSine)
                            .OnComplete([this, target] { MoveVertically(1 - target); })
                            .Start(this);
}

void MinigameDunkHoopController::Widen(float scale)
{
    // Only the width changes. The rim ends are 224 / 111 = 2.02 apart, which is 1.51 at the usual
    // 0.75 and the whole 2.02 when expanded.
    ScaleXTo(this, scale, 0.5f).Start(this);
}

void MinigameDunkHoopController::SwingNet()
{
    _net->Play(Swish);
}

namespace
{
// In units of the picture, from the upper end of the wall's plate; the rim lies at 0.
Vector2 InHoop(float x, float y) { return Vector2{x, y} / 111; }

void AddPicture(SceneObject& parts, const char* name, const char* sprite, Vector2 pivot, DunkCourt::Order order)
{
    const auto view = parts.AddChild(name).Add<SpriteView>();
    view->SetSprite(sprite);
    const Vector2 size = view->GetSprite().Size();
    // The size is read from the sprite, so that has to be set first.
    view->SetSize(InHoop(size.x, size.y));
    view->SetOrder(order);
    view->Object().SetLocalPosition(pivot);
}

void AddSolid(SceneObject& parts, Vector2 from, Vector2 to)
{
    const auto box = parts.AddChild("Solid").Add<BoxCollider>();
    // From is the upper left corner and to the lower right one; the other way round the size would
    // be negative. The plate, from (-20, 118) to (44, -84), becomes 64 by 202 units of the
    // picture.
    box->Size = {to.x - from.x, from.y - to.y};
    box->Offset = (from + to) / 2;
    box->Bounce = 0.5f;
}

void AddRimEnd(SceneObject& parts, Vector2 place)
{
    const auto end = parts.AddChild("RimEnd").Add<CircleCollider>();
    end->Radius = InHoop(8, 0).x;
    end->Offset = place;
    end->Bounce = 0.5f;
}
} // namespace

const Template MinigameDunkHoopTemplate{"MinigameDunkHoop", [](SceneObject& parent)
{
    SceneObject& object = parent.AddChild("Hoop");
    const auto hoop = object.Add<MinigameDunkHoopController>();
    object.Add<Body>()->Kind = BodyKind::Static;
    hoop->_parts = &object.AddChild("Parts");
    SceneObject& parts = *hoop->_parts;

    AddPicture(parts, "Back", "dunk/hoop_back", InHoop(159, 1), DunkCourt::HoopBacks);
    AddPicture(parts, "Net", "dunk/hoop_front", InHoop(196, -7.2f), DunkCourt::HoopFronts);
    hoop->_net = parts.Add<ClipPlayer>();

    // The plate is solid for less than half the ball's width, also when either has another size: nothing rests on it.
    AddSolid(parts, InHoop(-20, 118), InHoop(44, -84));
    AddSolid(parts, InHoop(44, 8), InHoop(84, -10));
    AddRimEnd(parts, InHoop(84, -4));
    AddRimEnd(parts, InHoop(308, -4));

    // Thin, right below the rim: a bump at the net doesn't reach it.
    hoop->_topPartParent = &parts.AddChild("Rim");
    // Halfway between the rim ends, (84 + 308) / 2 = 196. The trigger has an object of its own
    // because the ball compares its height with that object's position, and finds the hoop among
    // its parents.
    hoop->_topPartParent->SetLocalPosition(InHoop(196, -20));
    hoop->_dunkTriggerCollider = hoop->_topPartParent->Add<BoxCollider>();
    hoop->_dunkTriggerCollider->IsTrigger = true;
    hoop->_dunkTriggerCollider->Size = InHoop(60, 8);
    return hoop;
}};
