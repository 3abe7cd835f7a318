#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/arcade/frame/ArcadeGround.h"
#include "minigames/arcade/shell/MinigameShellCupShuffleController.h"
#include "minigames/arcade/shell/MinigameShellSceneController.h"

namespace
{
// From edge to edge, below the counters.
void HangBunting(const ui::Area& top)
{
    for (const float x : {-1080.0f, 0.0f, 1080.0f})
    {
        ui::Place place = ui::Top(170, 1080, 260);
        place.position.x = x;
        top.Image(place, "shell/bunting")->Object().SetAsFirstSibling();
    }
}

const SceneDefinition MinigameShellScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_SHELL, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SortAxis = {0, 1};       // what stands lower is nearer
    ui::ArcadeGround(scene, camera, "shell/shell_ground");

    SceneObject& table = scene.AddChild("Table");
    const auto generator = table.Add<MinigameShellLevelGeneratorController>();
    generator->_gameCamera = camera;
    const auto shuffle = table.Add<MinigameShellCupShuffleController>();
    shuffle->_gameCamera = camera;
    shuffle->_table = generator;

    const auto game = ui::ArcadeFrame<MinigameShellSceneController>(scene, camera);
    HangBunting(ui::Area(game->TopOfScreen));
    game->MinigameShellLevelGeneratorController = generator;
    game->MinigameShellCupShuffleController = shuffle;
}};
} // namespace
