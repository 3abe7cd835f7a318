#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/arcade/frame/ArcadeGround.h"
#include "minigames/arcade/memory/MinigameMemoryCardMatchController.h"
#include "minigames/arcade/memory/MinigameMemoryLevelGeneratorController.h"
#include "minigames/arcade/memory/MinigameMemorySceneController.h"
#include "minigames/arcade/memory/MinigameMemoryTimerController.h"

namespace
{
const Template CellTemplate{"MinigameMemoryCell", [](SceneObject& parent)
{
    return parent.AddChild("Cell").Add<KivoGridNode>();
}};

Ref<ProgressBar> AddClock(const ui::Area& hud)
{
    const auto bar = hud.ProgressBar({.pivot = {0.5f, 0}, .size = {960, 76}}, 1);
    ui::Area(bar).Image(ui::Left(-20, 104, 109), "hud/icon_clock");
    return bar;
}

const SceneDefinition MinigameMemoryScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_MEMORY, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({6.55f, 11.64f});
    ui::ArcadeGround(scene, camera, "memory/memory_ground");

    SceneObject& board = scene.AddChild("Board");
    const auto generator = board.Add<MinigameMemoryLevelGeneratorController>();
    generator->_gameCamera = camera;
    generator->_gridController = board.Add<KivoGridController>();
    generator->_gridController->_container = &board;
    generator->_gridController->_gridNodePrefab = CellTemplate;
    const auto match = board.Add<MinigameMemoryCardMatchController>();
    match->_gameCamera = camera;
    const auto timer = board.Add<MinigameMemoryTimerController>();

    const auto game = ui::ArcadeFrame<MinigameMemorySceneController>(scene, camera);
    timer->_timerBar = AddClock(ui::Area(game->GameplayCanvas));
    generator->_timerRectTransform = timer->_timerBar->Object().Rectangle();
    game->MinigameMemoryLevelGeneratorController = generator;
    game->MinigameMemoryCardMatchController = match;
    game->MinigameMemoryTimerController = timer;
}};
} // namespace
