#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/arcade/frame/ArcadeGround.h"
#include "minigames/arcade/jump/scene/JumpOptions.h"
#include "minigames/arcade/jump/scene/MinigameJumpCameraFollowController.h"
#include "minigames/arcade/jump/scene/MinigameJumpGameplayController.h"
#include "minigames/arcade/jump/scene/MinigameJumpLevelGeneratorController.h"
#include "minigames/arcade/jump/scene/MinigameJumpSceneController.h"

namespace
{
const SceneDefinition MinigameJumpScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_JUMP, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({16.9f, 30});
    // The first platform lies at height 0.
    camera->Object().SetPosition({0, camera->Size() - JumpCourse::FirstPlatformSpawnPositionYOffset});
    ui::ArcadeGround(scene, camera, "jump/jump_ground");

    SceneObject& course = scene.AddChild("Course");
    const auto pet = Build<MinigameJumpPetController>(MinigameJumpPetTemplate, course);
    pet->Object().SetPosition({0, JumpFeet::Depth});
    const auto generator = course.Add<MinigameJumpLevelGeneratorController>();
    generator->_gameCamera = camera;
    generator->_platformContainer = &course.AddChild("Platforms");
    const auto gyroscope = course.Add<GyroscopeController>(); // first, or a key steers a frame late
    const auto gameplay = course.Add<MinigameJumpGameplayController>();
    gameplay->_minigameJumpPetController = pet;
    gameplay->_minigameJumpLevelGeneratorController = generator;
    gameplay->_gyroscopeController = gyroscope;
    gameplay->_gameCamera = camera;
    gameplay->_petDeathYPositionCameraOffset = 3.5f; // its ears are out of sight
    const auto follow = course.Add<MinigameJumpCameraFollowController>();
    follow->_cameraFollow = camera;

    const auto game = ui::ArcadeFrame<MinigameJumpSceneController>(scene, camera);
    game->MinigameJumpCameraFollowController = follow;
    game->MinigameJumpLevelGeneratorController = generator;
    game->MinigameJumpGameplayController = gameplay;
    game->MinigameJumpPetController = pet;
    game->GyroscopeController = gameplay->_gyroscopeController;
    generator->Score = [game] { return game->GetScore(); };
    if (JumpOptions::ShowsPatterns)
        generator->_levelGeneratorInfoText = ui::Area(game->TopOfScreen).Label(ui::Top(320, 1000, 700), TextStyle::Small);
}};
} // namespace
