// Redezo with all that stands around its board.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"
#include "minigames/blockpuzzle/hud/NoSpaceLeftPanel.h"
#include "minigames/blockpuzzle/scene/BlockPowerups.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleScene.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/redezo/board/RedezoSettings.h"
#include "minigames/redezo/scene/MinigameRedezoDynamitePowerupController.h"
#include "minigames/redezo/scene/MinigameRedezoSceneController.h"
#include "minigames/redezo/scene/MinigameRedezoTutorialController.h"

namespace
{
const MinigameTraits Traits{.MinigameType = MinigameTypes::Redezo,
                            .LevelStartName = "Redezo",
                            .LevelEndName = "redezo",
                            .ProgressName = "redezo",
                            .HasCrystalBar = false,
                            .HasPowerUpBar = false,
                            .ArePowerUpsOnAtStart = false,
                            .ArePowerUpsOnAfterRevive = false,
                            .ResultScreen = MinigameTraits::Result::Page};

using MinigameRedezoShufflePowerupController = BlockShufflePowerupController;

constexpr PuzzleHudLook Look{.plate = Color::FromHex(0x2F7383), .boardWidth = 938};

void AddBoard(const ui::Area& ground)
{
    const float height = RedezoSettings.Middle.y * 100;
    ground.Image(ui::At(0, height - 18, 938, 1144), "redezo/frame")->SetColor(Color::Black().WithAlpha(0.2f));
    ground.Image(ui::At(0, height, 938, 1144), "redezo/frame");
    ground.Image(ui::At(0, height, 916, 1119), "redezo/well");
    for (int row = 0; row < RedezoSettings.Rows; ++row)
        for (int column = 0; column < RedezoSettings.Columns; ++column)
        {
            const Vector2 place = RedezoSettings.PlaceOf({column, row}) * 100;
            const auto cell = ground.Image(ui::At(place.x, place.y, 99, 99), "redezo/cell");
            cell->SetAlpha(column % 2 == 0 ? 0.45f : 1);
        }
    for (const Vector2 home : RedezoSettings.Homes)
        ground.Image(ui::At(home.x * 100, home.y * 100), "redezo/place");
}

const SceneDefinition MinigameRedezoScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO, [](SceneObject& scene)
{
    const auto camera = ui::BoardCamera(scene, Color::FromHex(0xFFB98C));
    AddBoard(ui::PuzzleGround(scene, camera, "redezo/ground"));

    const auto game = ui::BlockPuzzle<MinigameRedezoSceneController, MinigameRedezoTutorialController>(scene, camera, RedezoSettings, Look, Traits);
    game->TutorialController->_delayBetweenTutorialStepsDuration = 0.75f;
    ui::TutorialHand(scene, *game, false);
    game->NoSpaceLeftPanelUI = ui::NoSpaceLeftPanel(game->GameplayCanvas, "redezo/no_space", Color::FromHex(0x5FC4CC));
    game->MinigamePowerupSystemController->_firstPowerup = ui::AddPowerup<MinigameRedezoShufflePowerupController>(*game);
    const auto dynamite = ui::AddPowerup<MinigameRedezoDynamitePowerupController>(*game);
    dynamite->_minigameRedezoSceneController = game;
    game->MinigamePowerupSystemController->_secondPowerup = dynamite;
    ui::PutPowerUpsBelowTray(*game);
    game->_waves = game->PieceMatchController->Object().Add<BlockClearWaves>();
    game->_popups = ui::BoardCanvas(scene, camera, "Popups", 100)->Object().Add<BlockMatchPopups>();
    game->_popups->_showOnlyOneStreakMatchPopup = true;
}};
} // namespace
