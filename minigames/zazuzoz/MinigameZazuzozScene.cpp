// Zazuzoz with all that stands around its board.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/blockpuzzle/feedback/BlockClearWaves.h"
#include "minigames/blockpuzzle/feedback/BlockMatchPopups.h"
#include "minigames/blockpuzzle/hud/NoSpaceLeftPanel.h"
#include "minigames/blockpuzzle/scene/BlockPowerups.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleScene.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/zazuzoz/board/ZazuzozSettings.h"
#include "minigames/zazuzoz/scene/MinigameZazuzozSceneController.h"
#include "minigames/zazuzoz/scene/MinigameZazuzozTutorialController.h"

namespace
{
const MinigameTraits Traits{.MinigameType = MinigameTypes::Zivivar,
                            .LevelStartName = "zazuzoz",
                            .LevelEndName = "zazuzoz",
                            .ProgressName = "zivivar",
                            .BannerComesDuringPlay = false};

using MinigameZazuzozShufflePowerupController = BlockShufflePowerupController;
using MinigameZazuzozMagnetPowerupController = BlockMagnetPowerupController;

constexpr PuzzleHudLook Look{.plate = Color::FromHex(0x37907C),
                             .boardWidth = 1016,
                             .scoreLeft = -248,
                             .scoreSize = 84,
                             .bestLeft = 46,
                             .bestWidth = 330};

constexpr float BoardWidth = 11.2f;
constexpr float ScreenUnit = 1080 / BoardWidth; // of the canvases, in a unit of the world

void AddBoardAndTray(const ui::Area& ground)
{
    const auto put = [&ground](Vector2 place, float size, const char* picture)
    {
        const Vector2 middle = place * ScreenUnit;
        return ground.Image(ui::At(middle.x, middle.y, size * ScreenUnit, size * ScreenUnit), picture);
    };
    ground.Image(ui::At(0, -625, 794, 288), "zazuzoz/tray");
    put(ZazuzozSettings.Middle, BoardWidth, "zazuzoz/board");
    for (int row = 0; row < ZazuzozSettings.Rows; ++row)
        for (int column = 0; column < ZazuzozSettings.Columns; ++column)
            put(ZazuzozSettings.PlaceOf({column, row}), 1.06f, "zazuzoz/cell");
}

// Fingers may miss it by a little. Its badge stays on the screen.
void FitIntoMargin(const Ref<MinigamePowerUpItemUI>& button)
{
    constexpr float size = 116.0f / 192;
    button->Object().SetLocalScale(size);
    UiRect& badge = *button->_powerUpAmount->Rectangle();
    badge.SetAnchoredPosition(badge.AnchoredPosition() + Vector2{-24, -6});
    const auto touch = ui::Block(button->_usePowerUpButton, ui::Centre(140 / size, 200 / size), Color::Clear());
    touch->TakesTouches = true;
    touch->Object().SetAsFirstSibling();
}

// One at each side of the tray.
void AddPowerups(const Ref<MinigameZazuzozSceneController>& game)
{
    game->MinigamePowerupSystemController->_firstPowerup = ui::AddPowerup<MinigameZazuzozShufflePowerupController>(*game);
    game->MinigamePowerupSystemController->_secondPowerup = ui::AddPowerup<MinigameZazuzozMagnetPowerupController>(*game);

    const auto buttons = game->MinigameGameplayUI->_minigamePowerUpUI;
    buttons->Object().SetParent(game->GameplayCanvas->Object());
    ui::At(0, -625, 940, 214).ApplyTo(*buttons->Object().Rectangle(), {});
    for (float side = -1; const auto& button : buttons->_powerUpItemUIList)
    {
        button->Object().Rectangle()->SetAnchoredPosition({470 * side, 0});
        FitIntoMargin(button);
        side = 1;
    }
}

const SceneDefinition MinigameZazuzozScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ, [](SceneObject& scene)
{
    const auto camera = ui::BoardCamera(scene, Color::FromHex(0x8FD9C2), {BoardWidth, 1.35f, 1080});
    AddBoardAndTray(ui::PuzzleGround(scene, camera, "zazuzoz/ground"));
    SceneObject& pet = scene.AddChild("EquippedPet");
    pet.SetPosition({-400 / ScreenUnit, 615 / ScreenUnit});

    const auto game = ui::BlockPuzzle<MinigameZazuzozSceneController, MinigameZazuzozTutorialController>(
        scene, camera, ZazuzozSettings, Look, Traits);
    game->EquippedPetSpawnPoint = &pet;
    ui::TutorialHand(scene, *game, false);
    AddPowerups(game);
    game->NoSpaceLeftPanelUI = ui::NoSpaceLeftPanel(game->GameplayCanvas, "zazuzoz/no_space", Color::FromHex(0xFFA9C6));
    game->_waves = game->PieceMatchController->Object().Add<BlockClearWaves>();
    const auto popups = ui::Box(game->GameplayCanvas, ui::Fill(), "Popups");
    popups->Object().Add<SortingGroup>()->Order = 50; // over crystals on their way, under what darkens the game
    game->_popups = popups->Object().Add<BlockMatchPopups>();
}};
} // namespace
