// Blast with all that stands around its board.
#include "engine/scene/Scenes.h"
#include "foundation/registry/GameConstants.h"
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/kit/Area.h"
#include "foundation/ui/kit/Palette.h"
#include "minigames/blast/board/BlastMeasures.h"
#include "minigames/blast/board/MinigameBlastMatchPopups.h"
#include "minigames/blast/scene/MinigameBlastSceneController.h"
#include "minigames/frame/bars/MinigameScoreBarUI.h"
#include "minigames/blast/scene/MinigameBlastTutorialController.h"
#include "minigames/frame/scene/MinigameFrame.h"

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

Ref<Canvas> WorldCanvas(SceneObject& scene, const Ref<Camera>& camera, const std::string& name, int order)
{
    const auto canvas = ui::Canvas(scene, name, camera, GameLayers::Board, order);
    canvas->FitTo = Canvas::Fit::Both;
    return canvas;
}

void AddGround(const ui::Area& ground)
{
    // Wide windows see more of it.
    const auto picture = ground.Image(ui::Centre(1080, 2400), "blast/blast_ground");
    const Vector2 size = ground.Object().Rectangle()->Size();
    picture->Object().SetLocalScale({std::max(1.0f, size.x / 1080), std::max(1.0f, size.y / 2400)});
    ground.Image(ui::At(0, 117, 1000, 1008), "blast/board_frame_8")->SetColor(Color::Black().WithAlpha(0.2f));
    ground.Image(ui::At(0, 135, 1000, 1008), "blast/board_frame_8");
    ground.Image(ui::At(0, -552, 1000, 320), "blast/tray");
}

Ref<MinigameBlastPieceMatchController> AddBoard(SceneObject& scene, const Ref<Camera>& camera)
{
    SceneObject& board = scene.AddChild("Board");
    const auto match = board.Add<MinigameBlastPieceMatchController>();
    match->_camera = camera;
    match->_board = board.Add<BlastBoardView>();
    for (auto& piece : match->_pieces)
        piece = Build<MinigameBlastPieceController>(MinigameBlastPieceTemplate, board);
    return match;
}

Ref<MinigameBlastTutorialController> AddTutorial(SceneObject& scene, const Ref<Camera>& camera,
                                                 const Ref<MinigameBlastPieceMatchController>& match,
                                                 const Ref<MinigameScoreBarUI>& scoreBar)
{
    const auto canvas = WorldCanvas(scene, camera, "Tutorial", 90);
    const auto tutorial = canvas->Object().Add<MinigameBlastTutorialController>();
    tutorial->_match = match;
    tutorial->_scoreBar = scoreBar;
    tutorial->_tutorialHandGhostPiece = Build<MinigameBlastPieceController>(MinigameBlastPieceTemplate, match->Object());
    tutorial->_tutorialHand = ui::Area(canvas).Image(ui::Centre(230, 230), "hand");
    tutorial->_tutorialHand->KeepsAspect = true;
    tutorial->_tutorialHand->Object().SetActive(false);
    return tutorial;
}

const SceneDefinition MinigameBlastScene{GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST, [](SceneObject& scene)
{
    const auto camera = scene.AddChild("Camera").Add<Camera>();
    camera->SetArea({10.8f, 19.2f});
    camera->Background = Color::FromHex(0x8A83DB);
    AddGround(ui::Area(WorldCanvas(scene, camera, "Ground", -20)));
    const auto board = AddBoard(scene, camera);

    const auto game = ui::MinigameFrame<MinigameBlastSceneController>(scene, camera, Traits);
    game->MinigameBlastPieceMatchController = board;
    UiRect& scoreBar = *game->MinigameScoreBarUI->Object().Rectangle();
    scoreBar.SetAnchoredPosition(scoreBar.AnchoredPosition() + Vector2{0, 16}); // clear of the board
    game->MinigameBlastTutorialController = AddTutorial(scene, camera, board, game->MinigameScoreBarUI);
    game->_popups = WorldCanvas(scene, camera, "Popups", 100)->Object().Add<MinigameBlastMatchPopups>();
}};
} // namespace
