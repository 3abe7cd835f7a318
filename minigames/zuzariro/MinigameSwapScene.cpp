// The match-three with all that stands around its board.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/WholeScreenImage.h"
#include "foundation/ui/kit/Area.h"
#include "minigames/frame/hud/NoMoreMovesPanelUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "minigames/frame/powerups/MinigamePowerupSystemController.h"
#include "minigames/frame/scene/MinigameFrame.h"
#include "minigames/zuzariro/board/BoardEffects.h"
#include "minigames/zuzariro/board/MinigameSwapCameraController.h"
#include "minigames/zuzariro/board/MinigameSwapPieceMatchController.h"
#include "minigames/zuzariro/hud/MinigameSwapRemainingTargetsController.h"
#include "minigames/zuzariro/hud/MinigameSwapRoundTransitionUI.h"
#include "minigames/zuzariro/pieces/BoardPictures.h"
#include "minigames/zuzariro/pieces/MinigameSwapConstants.h"
#include "minigames/zuzariro/scene/MinigameSwapPowerups.h"
#include "minigames/zuzariro/scene/MinigameSwapSceneController.h"

namespace
{
const MinigameTraits Traits{.MinigameType = MinigameTypes::ZuzAriro,
                            .LevelStartName = "vuv_udive",
                            .LevelEndName = "vuv_udive",
                            .ProgressName = "zuz ariro",
                            .BannerComesDuringPlay = false,
                            .HasSmallBars = true,
                            .SecondsBeforeResult = 0.5f,
                            .IsDarkBeforeResult = false};

constexpr float FrameTop = 381; // units above the middle
constexpr float FrameHeight = 1044;

ui::Area WorldCanvas(SceneObject& scene, const Ref<Camera>& camera, const std::string& name, int order)
{
    const auto canvas = ui::Canvas(scene, name, camera, GameLayers::Board, order);
    canvas->FitTo = Canvas::Fit::Both;
    return ui::Area(canvas);
}

void AddHeader(const ui::Area& header, const Ref<MinigameSwapSceneController>& game, SceneObject& sky)
{
    header.Image(ui::At(0, 419, 1036, 190), "match/match_header");
    header.Label(ui::At(-428, 446, 160, 60), TextStyle::Body, "Moves", 44)->SetColor(Color::FromHex(0x6B6796));
    game->_remainingMovesCountText = header.Label(ui::At(-278, 448, 140, 110), TextStyle::Number, "", 96);
    for (int i = 0; auto& target : game->MinigameSwapRemainingTargetsControllers)
    {
        const ui::Area place = header.Box(ui::At(-40 + 334.0f * static_cast<float>(i++), 448), "Target");
        target = place.Add<MinigameSwapRemainingTargetsController>();
        target->_sky = &sky;
        target->_remainingTargetsIcon = place.Image(ui::At(0, 0, 128, 128), "match/target_fish");
        target->_remainingTargetsIcon->KeepsAspect = true;
        target->_remainingTargetsText = place.Label(ui::At(116, 0, 110, 90), TextStyle::Number, "", 78);
        target->_tick = place.Image(ui::At(112, 0, 74, 74), "match/target_done");
        target->_tick->KeepsAspect = true;
    }
}

// The cells, and a window for the pieces that hides the row above them.
Ref<SceneObject> AddCells(SceneObject& board)
{
    const auto frame = board.AddChild("Frame").Add<SpriteView>();
    frame->SetSprite("match/board_frame_9");
    frame->Object().SetPosition(Vector2{0, FrameTop - FrameHeight / 2} / SpriteView::UnitsPerWorldUnit);
    frame->SetOrder(MinigameSwapConstants::BoardOrder);
    for (int row = 0; row < BoardMeasures::Size; ++row)
        for (int column = 0; column < BoardMeasures::Size; ++column)
        {
            const auto cell = board.AddChild("Cell").Add<SpriteView>();
            cell->SetSprite("match/cell_match");
            cell->Object().SetPosition(BoardPictures::InWorld(BoardMeasures::PlaceOf({column, row})));
            cell->SetOrder(MinigameSwapConstants::BoardOrder + 1);
        }

    SceneObject& pieces = board.AddChild("Pieces");
    const float width = BoardPictures::CellSize * BoardMeasures::Size + 0.1f;
    pieces.SetPosition(BoardPictures::Middle);
    pieces.Add<UiRect>()->SetSizeDelta({width, width});
    pieces.Add<ClipArea>();
    return &pieces;
}

Ref<MinigameSwapPieceMatchController> AddBoard(SceneObject& scene, const Ref<Camera>& camera)
{
    SceneObject& board = scene.AddChild("Board");
    const auto match = board.Add<MinigameSwapPieceMatchController>();
    match->_camera = camera;
    match->_cells = AddCells(board);
    match->_sky = &board.AddChild("Sky");
    match->_effects = board.Add<BoardEffects>();
    match->_effects->_sky = match->_sky;
    match->_effects->_cameraController = camera->Object().Add<MinigameSwapCameraController>();
    match->_effects->_blackOverlay = ui::Block(WorldCanvas(scene, camera, "BlackOverlay", MinigameSwapConstants::BlackOverlayOrder), ui::Fill(), Color::Clear());
    return match;
}

// Four dark sides around the board take touches; over the board it is only a little darker.
Ref<MinigameSwapBlackoutPowerupController> AddBlackout(const Ref<MinigameSwapSceneController>& game)
{
    const ui::Area hud(game->GameplayCanvas);
    const ui::Area cover = hud.Box(ui::Fill(), "Blackout");
    const auto blackout = cover.Add<MinigameSwapBlackoutPowerupController>();
    const float boardMiddle = FrameTop - FrameHeight / 2;
    const auto side = [&cover](float x, float y, float width, float height)
    {
        ui::Block(cover, ui::At(x, y, width, height), Color::FromHex(0x14132E, 0.72f))->TakesTouches = true;
    };
    constexpr float far = 2000;
    side(0, FrameTop + far / 2, 2 * far, far);
    side(0, FrameTop - FrameHeight - far / 2, 2 * far, far);
    side(-518 - far / 2, boardMiddle, far, FrameHeight);
    side(518 + far / 2, boardMiddle, far, FrameHeight);
    ui::Block(cover, ui::At(0, boardMiddle, 1036, FrameHeight), Color::FromHex(0x14132E, 0.16f));
    for (int corner = 0; corner < 4; ++corner) // the frame's are round
    {
        const float x = corner == 0 || corner == 1 ? -496.0f : 496.0f;
        const float y = corner == 0 || corner == 3 ? 500.0f : -500.0f;
        const auto piece = cover.Image(ui::At(x, boardMiddle + y, 44, 44), "match/cover_corner");
        piece->SetColor(Color::FromHex(0x14132E, 0.667f));
        piece->Object().SetLocalAngles({0, 0, 90.0f * static_cast<float>(corner)});
    }
    blackout->_glow = cover.Image(ui::At(0, 0, 380, 380), "effects/fx_glow");
    blackout->_glow->SetColor(Color::FromHex(0xFFE7A6));
    blackout->_cover = &cover.Object();
    cover.Object().SetActive(false);

    // Right below the board, and above the cover.
    blackout->_powerUps = game->MinigameGameplayUI->_minigamePowerUpUI;
    SceneObject& buttons = blackout->_powerUps->Object();
    buttons.SetParent(hud.Object());
    ui::At(0, -812, 432, 214).ApplyTo(*buttons.Rectangle(), {});
    buttons.SetLocalScale(0.896f);
    return blackout;
}

template <class Powerup>
Ref<Powerup> AddPowerup(const Ref<MinigameSwapSceneController>& game, const Ref<MinigameSwapBlackoutPowerupController>& blackout)
{
    const auto powerup = game->Object().template Add<Powerup>();
    powerup->_pieceMatchController = game->MinigameSwapPieceMatchController;
    powerup->_blackout = blackout;
    powerup->_inputController = game->InputController;
    return powerup;
}

const SceneDefinition MinigameSwapScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_SWAP, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({10.8f, 19.2f});
    camera->Background = Color::FromHex(0x86CBAA);
    ui::Image(WorldCanvas(scene, camera, "Landscape", -20), ui::Centre(), "match/match_back")->Object().Add<WholeScreenFit>();
    SceneObject& pet = camera->Object().AddChild("EquippedPet"); // stands still with the header when the board trembles
    pet.SetLocalPosition({1.76f, 6.03f});
    const ui::Area header = WorldCanvas(scene, camera, "Header", -10).Box(ui::Fill(), "Header");
    const auto board = AddBoard(scene, camera);
    camera->Object().Find<MinigameSwapCameraController>()->_header = &header.Object();

    const auto game = ui::MinigameFrame<MinigameSwapSceneController>(scene, camera, Traits);
    game->MinigameSwapPieceMatchController = board;
    game->EquippedPetSpawnPoint = &pet;
    AddHeader(header, game, *board->_sky);

    const auto blackout = AddBlackout(game);
    game->MinigamePowerupSystemController->_firstPowerup = AddPowerup<MinigameSwapHammerPowerupController>(game, blackout);
    game->MinigamePowerupSystemController->_secondPowerup = AddPowerup<MinigameSwapBombPowerupController>(game, blackout);
    game->MinigameSwapRoundTransitionUI = ui::RoundBanner(game->GameplayCanvas);
    game->MinigameSwapNoMoreMovesPanelUI = ui::NoMoreMovesPanel(game->GameplayCanvas, "match/yarn_tired", 560, "No more", "moves");
}};
} // namespace
