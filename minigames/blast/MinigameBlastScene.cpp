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

// In the world, like its blocks: what lies on a canvas stands still when the camera trembles.
void AddBoardAndTray(SceneObject& scene)
{
    SceneObject& board = scene.AddChild("BoardAndTray");
    const auto add = [&board](const char* sprite, Vector2 place)
    {
        const auto picture = board.AddChild("Picture").Add<SpriteView>();
        picture->SetSprite(sprite);
        picture->Object().SetLocalPosition(place);
        return picture;
    };
    add("blast/board_frame_8", {0, 1.17f})->SetColor(Color::Black().WithAlpha(0.2f));
    add("blast/board_frame_8", {0, 1.35f});
    for (int row = 0; row < BlastSettings.Rows; ++row)
        for (int column = 0; column < BlastSettings.Columns; ++column)
            add("blast/cell", BlastSettings.PlaceOf({column, row}));
    add("blast/tray", {0, -5.52f});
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
    ui::PuzzleGround(scene, camera, "blast/blast_ground");
    AddBoardAndTray(scene);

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
