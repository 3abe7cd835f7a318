// Blast with all that stands around its board.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/blast/board/BlastSettings.h"
#include "minigames/blast/board/MinigameBlastMatchPopups.h"
#include "minigames/blast/board/TutorialSparkles.h"
#include "minigames/blast/scene/MinigameBlastSceneController.h"
#include "minigames/blast/scene/MinigameBlastTutorialController.h"
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"
#include "minigames/blockpuzzle/hud/NoSpaceLeftPanel.h"
#include "minigames/blockpuzzle/scene/BlockPowerups.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleScene.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"

namespace
{
const MinigameTraits Traits{.MinigameType = MinigameTypes::ZodOdoro,
                            .LevelStartName = "ZodOdoro",
                            .LevelEndName = "blast",
                            .ProgressName = "blast",
                            .HasCrystalBar = false,
                            .HasPowerUpBar = false,
                            .ArePowerUpsOnAfterRevive = false,
                            .ResultScreen = MinigameTraits::Result::Page};

using MinigameBlastShufflePowerupController = BlockShufflePowerupController;
using MinigameBlastMagnetPowerupController = BlockMagnetPowerupController;

constexpr PuzzleHudLook Look{.plate = Color::FromHex(0x56539F), .height = 724};

void AddBoardAndTray(const ui::Area& ground)
{
    ground.Image(ui::At(0, 117, 1000, 1008), "blast/board_frame_8")->SetColor(Color::Black().WithAlpha(0.2f));
    ground.Image(ui::At(0, 135, 1000, 1008), "blast/board_frame_8");
    for (int row = 0; row < BlastSettings.Rows; ++row)
        for (int column = 0; column < BlastSettings.Columns; ++column)
        {
            const Vector2 place = BlastSettings.PlaceOf({column, row}) * 100;
            ground.Image(ui::At(place.x, place.y), "blast/cell");
        }
    ground.Image(ui::At(0, -552, 1000, 320), "blast/tray");
}

void AddTutorial(SceneObject& scene, const Ref<MinigameBlastSceneController>& game)
{
    const Ref<MinigameBlastTutorialController> tutorial = game->Object().Find<MinigameBlastTutorialController>();
    tutorial->_delayBetweenTutorialStepsDuration = 1.2f;
    tutorial->_minigameBlastSceneController = game;
    tutorial->_scoreBar = game->MinigameScoreBarUI;
    tutorial->_sparkles = scene.AddChild("Sparkles").Add<TutorialSparkles>();
    game->MinigameBlastTutorialController = tutorial;

    const auto hand = ui::TutorialHand(scene, *game, true);
    hand->Delay = 0.15f;
    hand->ComesFrom = {};
    hand->SecondsToPiece = hand->SecondsAtPiece = hand->SecondsAtGoal = hand->FadeSeconds = hand->Pause = 0;
    hand->SecondsToGoal = 3.3f;
    hand->WayToGoal = Ease::OutCirc;
}

const SceneDefinition MinigameBlastScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, [](SceneObject& scene)
{
    const auto camera = ui::BoardCamera(scene, Color::FromHex(0x8A83DB));
    AddBoardAndTray(ui::PuzzleGround(scene, camera, "blast/blast_ground"));

    const auto game = ui::BlockPuzzle<MinigameBlastSceneController, MinigameBlastTutorialController>(scene, camera, BlastSettings, Look, Traits);
    AddTutorial(scene, game);
    game->MinigamePowerupSystemController->_firstPowerup = ui::AddPowerup<MinigameBlastShufflePowerupController>(*game);
    game->MinigamePowerupSystemController->_secondPowerup = ui::AddPowerup<MinigameBlastMagnetPowerupController>(*game);
    ui::PutPowerUpsBelowTray(*game);
    game->NoSpaceLeftPanelUI = ui::NoSpaceLeftPanel(game->GameplayCanvas, "blast/no_space", Color::FromHex(0x8F8AE8));
    const auto popups = ui::BoardCanvas(scene, camera, "Popups", 100);
    game->_popups = popups->Object().Add<MinigameBlastMatchPopups>();
    game->_bestScorePopup = popups->Object().Add<BlockMatchPopups>();
    game->_bestScorePopup->_bestScoreSize = 0.76f;
}};
} // namespace
