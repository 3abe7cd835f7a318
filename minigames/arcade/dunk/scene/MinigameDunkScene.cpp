#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/arcade/dunk/court/DunkCourt.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"
#include "minigames/arcade/dunk/hud/MinigameDunkActivePowerupUI.h"
#include "minigames/arcade/dunk/hud/MinigameDunkGameplayFeedbackUI.h"
#include "minigames/arcade/dunk/hud/MinigameDunkGameplayUI.h"
#include "minigames/arcade/dunk/hud/MinigameDunkLevelInfoUI.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkDoubleDunkController.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkPowerupController.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkTeleporterController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkGameplayController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkLevelGeneratorController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkSceneController.h"
#include "minigames/arcade/frame/ArcadeFrame.h"
#include "minigames/arcade/frame/ArcadeGround.h"

namespace
{
void AddHud(MinigameDunkSceneController& game)
{
    const ui::Area screen(game.GameplayCanvas);
    const ui::Area behind = screen.Box(ui::Fill(), "Feedback");
    behind.Object().SetAsFirstSibling(); // the counters stay in sight
    game.MinigameDunkGameplayFeedbackUI = ui::DunkFeedback(behind);

    const ui::Area top(game.TopOfScreen);
    game.MinigameDunkLevelInfoUI = ui::DunkLevelInfo(top);
    game.MinigameDunkPowerupController->MinigameDunkActivePowerupUI = ui::DunkActivePowerup(top);
    game.MinigameDunkGameplayUI = screen.Add<MinigameDunkGameplayUI>();
    game.MinigameDunkGameplayUI->_tapToShootText =
        screen.Label(ui::At(0, -350, 1000, 150), TextStyle::Title, "Tap to shoot", 104);
}

const SceneDefinition MinigameDunkScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_DUNK, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({7.3f, 13});
    const auto ground = ui::ArcadeGround(scene, camera, "dunk/dunk_ground");
    DunkCourt::Build(scene, camera->Size());

    SceneObject& play = scene.AddChild("Play");
    const auto ball = Build<MinigameDunkBallController>(MinigameDunkBallTemplate, play);
    const auto flipper = Build<MinigameDunkFlipperController>(MinigameDunkFlipperTemplate, play);
    const auto generator = play.Add<MinigameDunkLevelGeneratorController>();
    generator->_backgroundRenderer = ground;
    const auto gameplay = play.Add<MinigameDunkGameplayController>();
    gameplay->_gameCamera = camera;
    gameplay->MinigameDunkBallController = ball;
    gameplay->MinigameDunkFlipperController = flipper;
    const auto powerups = play.Add<MinigameDunkPowerupController>();
    powerups->MinigameDunkBallController = ball;
    powerups->MinigameDunkTeleporterController = AddTeleporter(scene, camera->Size());
    powerups->MinigameDunkDoubleDunkController = AddDoubleDunkIndicator(scene);
    powerups->_highestItem = camera->Size() - DunkCourt::InWorld(510);

    const auto game = ui::ArcadeFrame<MinigameDunkSceneController>(scene, camera);
    game->MinigameDunkBallController = ball;
    game->MinigameDunkFlipperController = flipper;
    game->MinigameDunkLevelGeneratorController = generator;
    game->MinigameDunkGameplayController = gameplay;
    game->MinigameDunkPowerupController = powerups;
    game->MinigameDunkTeleporterController = powerups->MinigameDunkTeleporterController;
    AddHud(*game);
}};
} // namespace
