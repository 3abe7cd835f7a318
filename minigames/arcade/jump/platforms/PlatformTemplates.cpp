#include "minigames/arcade/jump/platforms/BreakingPlatformController.h"
#include "minigames/arcade/jump/platforms/DisappearingPlatformController.h"
#include "minigames/arcade/jump/platforms/ExplodingPlatformController.h"
#include "minigames/arcade/jump/platforms/JumpPictures.h"

namespace
{
template <class Platform = PlatformController>
Ref<Platform> AddPlatform(SceneObject& parent, PlatformTypes type, Sprite sprite)
{
    SceneObject& object = parent.AddChild("Platform");
    const auto platform = object.Add<Platform>();
    platform->_platformType = type;
    platform->_rigidbody = object.Add<Body>();
    platform->_rigidbody->Kind = BodyKind::Kinematic;
    platform->_platformSpriteRenderer = JumpPictures::Add(object, sprite, JumpPictures::Platforms);
    return platform;
}

Ref<BreakingPlatformController> AddBreakingPlatform(SceneObject& parent, PlatformTypes type, Sprite sprite)
{
    const auto platform = AddPlatform<BreakingPlatformController>(parent, type, sprite);
    platform->_animator = platform->Object().template Add<ClipPlayer>();
    for (const auto& [name, half] : {std::pair{"Left", "jump/platform_broken_left"}, {"Right", "jump/platform_broken_right"}})
        JumpPictures::Add(platform->Object(), half, JumpPictures::Platforms, name)->SetAlpha(0);
    return platform;
}
} // namespace

const Template DefaultPlatformTemplate{"JumpPlatform", [](SceneObject& parent)
{
    return AddPlatform(parent, PlatformTypes::DefaultPlatform, "jump/platform_default");
}};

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
    platform->_animator = platform->Object().Add<ClipPlayer>();
    return platform;
}};

const Template DisappearingPlatformTemplate{"JumpDisappearingPlatform", [](SceneObject& parent)
{
    return AddPlatform<DisappearingPlatformController>(parent, PlatformTypes::DisappearingPlatform, "jump/platform_disappearing");
}};
