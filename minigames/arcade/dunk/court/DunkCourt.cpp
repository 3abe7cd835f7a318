/*
 * Builds the solid frame of the court: a static wall with its picture on either side, and a
 * ceiling between them. Build passes a side of -1 or 1, whose sign alone places and mirrors the
 * wall, so both halves stay alike.
 */
#include "minigames/arcade/dunk/court/DunkCourt.h"

#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/render/SpriteView.h"

namespace
{
constexpr float Thickness = 4;
constexpr float Height = 40;

void AddBarrier(SceneObject& court, const char* name, Vector2 place, Vector2 size, float bounce)
{
    SceneObject& object = court.AddChild(name);
    object.SetPosition(place);
    object.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = object.Add<BoxCollider>();
    collider->Size = size;
    collider->Bounce = bounce;
}

// Wide screens see more of the wall.
void AddSide(SceneObject& court, float side)
{
    const auto view = court.AddChild("Side").Add<SpriteView>();
    view->SetSprite("dunk/side");
    view->SetMode(SpriteMode::Sliced);
    view->SetSize({Thickness, Height});
    view->SetFlip(side > 0);
    view->SetOrder(DunkCourt::Sides);
    view->Object().SetPosition({side * (DunkCourt::HalfWidth + Thickness / 2), 0});
}
} // namespace

void DunkCourt::Build(SceneObject& scene, float ceiling)
{
    SceneObject& court = scene.AddChild("Court");
    for (const float side : {-1.0f, 1.0f})
    {
        // The middle is at 3.45 + 4 / 2 = 5.45, which puts the inner face exactly at HalfWidth.
        AddBarrier(court, "Wall", {side * (HalfWidth + Thickness / 2), 0}, {Thickness, Height}, 0.6f);
        AddSide(court, side);
    }
    // It reaches the middle of both walls, 2 * 3.45 + 4 = 10.9 wide, so the corners have no gap.
    AddBarrier(court, "Ceiling", {0, ceiling + Thickness / 2}, {2 * HalfWidth + Thickness, Thickness}, 0.3f);
}
