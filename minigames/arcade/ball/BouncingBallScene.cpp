// For people who develop: a tap throws the ball.
#include <algorithm>

#include "engine/clips/ClipPlayer.h"
#include "engine/input/Input.h"
#include "engine/particles/ParticleEffect.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/arcade/ball/BallController.h"

namespace
{
// The picture thus measures 5.625 by 10 world units.
constexpr float UnitsPerWorldUnit = 192; // of the picture
constexpr Vector2 PictureSize{1080, 1920};

// From the picture's upper left corner.
Vector2 InWorld(Vector2 inPicture)
{
    // The picture's y runs down and the world's runs up, hence the -1. {540, 1816} becomes {0,
    // 856} from the centre and {0, -4.458} in the world, which is the height where BallController
    // puts a returned ball.
    return (inPicture - PictureSize / 2) * Vector2{1, -1} / UnitsPerWorldUnit;
}

// Throws the resting ball towards the finger, but never down.
class BallThrower : public Component
{
public:
    Ref<Camera> GameCamera;
    Ref<BallController> Ball;

protected:
    void OnUpdate() override
    {
        for (const Touch& touch : Input::Touches())
            if (touch.phase == TouchPhase::Began && !Ball->IsMoving())
                Throw(GameCamera->ScreenToWorld(touch.position) - Ball->Object().Position().XY());
    }

private:
    // A tap below the ball, such as {-2, -1}, becomes {-2, 0.5}. The lower bound also keeps the
    // direction from being zero, which StartMovement cannot use.
    void Throw(Vector2 way) { Ball->StartMovement({way.x, std::max(way.y, 0.5f)}); }
};

Ref<SpriteView> AddPicture(SceneObject& object, const std::string& sprite, float width, int order)
{
    const auto picture = object.Add<SpriteView>();
    picture->SetSprite(sprite);
    // One factor for both sides keeps the sprite's proportions; a width of 190 gives 0.99 world
    // units.
    picture->SetSize(picture->Size() * (width / UnitsPerWorldUnit / picture->Size().x));
    // Higher orders are drawn in front: ground 0, boosters 1, trail 2, grass 3, ball 4.
    picture->SetOrder(order);
    return picture;
}

// Between two corners in the picture.
SceneObject& AddWall(SceneObject& scene, const char* name, Vector2 upperLeft, Vector2 lowerRight)
{
    SceneObject& wall = scene.AddChild(name);
    wall.SetPosition(InWorld((upperLeft + lowerRight) / 2));
    wall.Add<Body>()->Kind = BodyKind::Static;
    // The subtraction is done in picture coordinates, where the lower right corner has the larger
    // x and y, so the size comes out positive.
    wall.Add<BoxCollider>()->Size = (lowerRight - upperLeft) / UnitsPerWorldUnit;
    return wall;
}

void AddRoom(SceneObject& scene)
{
    AddPicture(scene.AddChild("Ground"), "ball/bounce_ground", 1080, 0);
    SceneObject& grass = scene.AddChild("Grass");
    grass.SetPosition(InWorld({540, 1897}));
    AddPicture(grass, "ball/bottom", 1080, 3);

    // The walls reach 300 past the picture and overlap at the corners, which leaves no gap there.
    // Inside, x is free from 36 to 1044.
    AddWall(scene, "Left", {-300, -300}, {36, 2200});
    AddWall(scene, "Right", {1044, -300}, {1380, 2200});
    AddWall(scene, "Top", {-300, -300}, {1380, 36});
    // Only this wall is tagged, so only it ends a flight. Its upper edge at 1871 lies just below
    // the resting ball, which reaches down to 1816 + 52 = 1868.
    AddWall(scene, "Bottom", {-300, 1871}, {1380, 2200}).SetTag("Bottom");
}

void AddBooster(SceneObject& scene, Vector2 place)
{
    // A whole turn in 9 seconds at even speed ends where it began, so the loop shows no seam.
    static const Clip turn{{.Name = "Turn", .Length = 9, .IsLooping = true, .Tracks = {{.Part = "", .Turn = {{9, -360, Ease::Linear}}}}}};
    SceneObject& booster = scene.AddChild("Booster");
    booster.SetPosition(InWorld(place));
    booster.SetTag("RandomBooster");
    AddPicture(booster, "ball/booster", 190, 1);
    booster.Add<ClipPlayer>()->PlaysWhenShown = turn;
    booster.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = booster.Add<CircleCollider>();
    // A little smaller than the picture, whose half width is 0.49, so the ball has to dip into it
    // before it is sent off.
    collider->Radius = 0.4f;
    // As a trigger it does not stop the ball, which flies on through it with the new direction.
    collider->IsTrigger = true;
}

Ref<BallController> AddBall(SceneObject& scene)
{
    constexpr float width = 104;
    SceneObject& object = scene.AddChild("Ball");
    object.SetPosition(InWorld({540, 1816}));
    const auto ball = object.Add<BallController>();
    ball->SpriteRenderer = AddPicture(object, "ball/bounce_ball", width, 4);
    const auto body = object.Add<Body>();
    // Without gravity and friction and with full bounce, the ball keeps its speed between the
    // corrections that BallController makes.
    body->GravityScale = 0;
    body->HoldsTurn = true;
    const auto collider = object.Add<CircleCollider>();
    // Half the picture's width, about 0.27 world units, so the ball bounces where its edge is
    // seen.
    collider->Radius = width / 2 / UnitsPerWorldUnit;
    collider->Bounce = 1;
    collider->Friction = 0;

    const auto trail = object.AddChild("Trail").Add<ParticleEffect>();
    trail->SetOrder(2);
    trail->Settings = {.Picture = "effects/fx_dot", .Rate = 30, .IsLooping = true, .Speed = 0, .Life = 0.45f, .Size = 0.2f,
                       .EndSize = 0.5f, .Colors = {Color::White().WithAlpha(0.7f)}, .FadeOut = 1, .StaysBehind = true};
    ball->Trail = trail;
    return ball;
}

const SceneDefinition BouncingBallScene{"BouncingBallScene", [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    // The same area as the picture, so the places given to InWorld match what the camera shows.
    camera->SetArea(PictureSize / UnitsPerWorldUnit);
    camera->Background = Palette::Night;
    AddRoom(scene);
    for (const Vector2 place : {Vector2{300, 560}, {770, 760}, {410, 1130}})
        AddBooster(scene, place);
    const auto thrower = scene.AddChild("Thrower").Add<BallThrower>();
    thrower->GameCamera = camera;
    thrower->Ball = AddBall(scene);
}};
} // namespace
