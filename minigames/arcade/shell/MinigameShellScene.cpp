#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/arcade/frame/ArcadeGround.h"
#include "minigames/arcade/shell/MinigameShellCupShuffleController.h"
#include "minigames/arcade/shell/MinigameShellSceneController.h"

namespace
{
const SceneDefinition MinigameShellScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_SHELL, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({1.95f, 3.46f}); // for each cup
    camera->SortAxis = {0, 1};       // what stands lower is nearer
    ui::ArcadeGround(scene, camera, "shell/shell_ground");

    SceneObject& table = scene.AddChild("Table");
    const auto generator = table.Add<MinigameShellLevelGeneratorController>();
    generator->_gameCamera = camera;
    const auto shuffle = table.Add<MinigameShellCupShuffleController>();
    shuffle->_gameCamera = camera;
    shuffle->_table = generator;

    const auto game = ui::ArcadeFrame<MinigameShellSceneController>(scene, camera);
    game->MinigameShellLevelGeneratorController = generator;
    game->MinigameShellCupShuffleController = shuffle;
}};
} // namespace
