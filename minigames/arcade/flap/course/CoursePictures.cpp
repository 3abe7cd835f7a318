/*
 * Builds the pictures and solid parts of the course: crystals, ground tiles and plain sprites.
 * Sizes drawn in canvas units are divided by UnitsOfCanvas, so that pictures and colliders share
 * the measure of the flight. The two crystal templates go through the same helper and differ in
 * width and ornaments; their tags and trigger colliders are what the pet meets.
 */
#include "minigames/arcade/flap/course/CoursePictures.h"

#include "engine/bodies/Body.h"
#include "engine/input/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "minigames/arcade/flap/flight/MinigameFlapConstants.h"

namespace
{
constexpr float InCourse(float canvasUnits) { return canvasUnits / MinigameFlapConstants::UnitsOfCanvas; }

SceneObject& AddCrystal(SceneObject& parent, float width)
{
    const auto crystal = AddCoursePicture(parent, "kit/crystal", FlapOrders::Crystals + 1);
    SceneObject& object = crystal->Object();
    // One factor for both sides keeps the picture's proportions. A width of 76 becomes 76 / 15 =
    // 5.07 units, and the collider below gets half of that, 2.53, as its radius.
    crystal->SetSize(crystal->Size() * (InCourse(width) / crystal->Size().x));
    object.SetTag(FlapTags::Crystal);
    object.Add<Body>()->Kind = BodyKind::Static;
    const auto collider = object.Add<CircleCollider>();
    // A trigger reports the touch without stopping the pet.
    collider->IsTrigger = true;
    collider->Radius = InCourse(width) / 2;
    return object;
}
} // namespace

Ref<SpriteView> AddCoursePicture(SceneObject& parent, Sprite sprite, int order)
{
    const auto picture = parent.AddChild(sprite.Name()).Add<SpriteView>();
    picture->SetSprite(sprite);
    picture->SetSize(sprite.Size() / MinigameFlapConstants::UnitsOfCanvas);
    picture->SetOrder(order);
    return picture;
}

SceneObject& AddGround(SceneObject& parent, Vector2 place)
{
    SceneObject& object = parent.AddChild("Ground");
    object.SetPosition(place);
    object.SetLayer(FlapLayers::Ground);
    object.SetTag(FlapTags::Killer);
    object.Add<Body>()->Kind = BodyKind::Static;
    object.Add<BoxCollider>()->Size = GroundSize;

    // Three times its width: in a wide window two tiles alone would end within sight.
    const auto picture = object.AddChild("Picture").Add<SpriteView>();
    picture->SetSprite("flight/flight_ground");
    picture->SetMode(SpriteMode::Tiled);
    // Tiled mode repeats the picture over the added width instead of stretching it. The collider
    // keeps the width of one tile, so neighbours don't overlap as bodies.
    picture->SetSize(picture->Size() * Vector2{3, 1});
    picture->SetOrder(FlapOrders::Ground);
    // The size above is in the sprite's own units, and this scale brings it into the course's
    // measure. It sits on the child, so the collider on the parent is not scaled with it.
    picture->Object().SetLocalScale(SpriteView::UnitsPerWorldUnit / MinigameFlapConstants::UnitsOfCanvas);
    return object;
}

const Template PipeCrystalTemplate{"PipeCrystal", [](SceneObject& parent)
{
    return &AddCrystal(parent, 76);
}};

const Template BonusCrystalTemplate{"BonusCrystal", [](SceneObject& parent)
{
    SceneObject& crystal = AddCrystal(parent, 100);
    // Orders 10, 11 and 12 put the glow behind the crystal and the spark before it.
    const auto glow = AddCoursePicture(crystal, "effects/fx_glow", FlapOrders::Crystals);
    glow->SetSize({InCourse(250), InCourse(250)});
    glow->SetColor(Color::FromHex(0xE9FBFF));
    const auto spark = AddCoursePicture(crystal, "effects/fx_spark", FlapOrders::Crystals + 2);
    spark->SetSize({InCourse(40), InCourse(40)});
    spark->Object().SetLocalPosition(Vector2{InCourse(44), InCourse(50)});
    return &crystal;
}};
