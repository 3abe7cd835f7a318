/*
 * Builds the platforms that the pool hands out. AddPlatform makes what they share: an object with
 * a controller, a body and a picture, and it fills in the controller's fields. The breaking and
 * exploding ones get a clip player on top. The controller's class decides how a platform behaves,
 * while the type is only noted on it.
 */
#include "minigames/arcade/jump/platforms/BreakingPlatformController.h"
#include "minigames/arcade/jump/platforms/DisappearingPlatformController.h"
#include "minigames/arcade/jump/platforms/ExplodingPlatformController.h"
#include "minigames/arcade/jump/platforms/JumpPictures.h"

namespace
{
// Platform has to derive from PlatformController, as its fields are filled in here. The jump
// force, half width and landing sound keep their defaults.
template <class Platform = PlatformController>
Ref<Platform> AddPlatform(SceneObject& parent, PlatformTypes type, Sprite sprite)
{
    SceneObject& object = parent.AddChild("Platform");
    const auto platform = object.Add<Platform>();
    platform->_platformType = type;
    platform->_rigidbody = object.Add<Body>();
    // Kinematic, so that gravity doesn't pull it down and it keeps the velocity its controller
    // sets.
    platform->_rigidbody->Kind = BodyKind::Kinematic;
    platform->_platformSpriteRenderer = JumpPictures::Add(object, sprite, JumpPictures::Platforms);
    return platform;
}

// Serves both the standing and the moving kind, which differ only in type and picture.
Ref<BreakingPlatformController> AddBreakingPlatform(SceneObject& parent, PlatformTypes type, Sprite sprite)
{
    const auto platform = AddPlatform<BreakingPlatformController>(parent, type, sprite);
    platform->_animator = platform->Object().template Add<ClipPlayer>();
    const auto addHalf = [&](const char* name, Sprite half, float x)
    {
        const auto picture = JumpPictures::Add(platform->Object(), half, JumpPictures::Platforms, name);
        picture->Object().SetLocalPosition({x, -0.53f});
        // The halves are there from the start but can't be seen, so that the platform looks whole.
        picture->SetAlpha(0);
    };
    addHalf("Left", "jump/platform_broken_left", -1.03f);
    addHalf("Right", "jump/platform_broken_right", 1.06f);
    return platform;
}
} // namespace

const Template DefaultPlatformTemplate{"JumpPlatform", [](SceneObject& parent)
{
    return AddPlatform(parent, PlatformTypes::DefaultPlatform, "jump/platform_default");
}};

// Nothing here makes it move: it has the plain controller, and stands until StartMovement gives it
// a speed and two points.
const Template HorizontalMovingPlatformTemplate{"JumpHorizontalPlatform", [](SceneObject& parent)
{
    return AddPlatform(parent, PlatformTypes::HorizontalMovingPlatform, "jump/platform_horizontal");
}};

const Template VerticalMovingPlatformTemplate{"JumpVerticalPlatform", [](SceneObject& parent)
{
    return AddPlatform(parent, PlatformTypes::VerticalMovingPlatform, "jump/platform_vertical");
}};

const Template BreakingPlatformTemplate{"JumpBreakingPlatform", [](SceneObject& parent)
{
    return AddBreakingPlatform(parent, PlatformTypes::BreakingPlatform, "jump/platform_breaking");
}};

const Template MovingBreakingPlatformTemplate{"JumpMovingBreakingPlatform", [](SceneObject& parent)
{
    return AddBreakingPlatform(parent, PlatformTypes::MovingBreakingPlatform, "jump/platform_moving_breaking");
}};

const Template ExplodingPlatformTemplate{"JumpExplodingPlatform", [](SceneObject& parent)
{
    const auto platform =
        AddPlatform<ExplodingPlatformController>(parent, PlatformTypes::ExplodingPlatform, "jump/platform_exploding");
    // It sits on the platform's own object, beside the controller.
    platform->_animator = platform->Object().Add<ClipPlayer>();
    return platform;
}};

// Needs no clip player, unlike the breaking and exploding ones.
const Template DisappearingPlatformTemplate{"JumpDisappearingPlatform", [](SceneObject& parent)
{
    return AddPlatform<DisappearingPlatformController>(parent, PlatformTypes::DisappearingPlatform, "jump/platform_disappearing");
}};
