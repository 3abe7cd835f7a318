#include "minigames/blockpuzzle/scene/BlockPuzzleScene.h"

#include <algorithm>

#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"

namespace
{
constexpr int GroundOrder = -20;
constexpr int HandOrder = 90;
} // namespace

Ref<Canvas> ui::BoardCanvas(SceneObject& scene, const Ref<Camera>& camera, const std::string& name, int order)
{
    const auto canvas = Canvas(scene, name, camera, GameLayers::Board, order);
    canvas->FitTo = ::Canvas::Fit::Both;
    return canvas;
}

ui::Area ui::PuzzleGround(SceneObject& scene, const Ref<Camera>& camera, const std::string& picture)
{
    const Area ground(BoardCanvas(scene, camera, "Ground", GroundOrder));
    // Wide windows see more of it.
    const auto image = ground.Image(Centre(1080, 2400), picture);
    const Vector2 size = ground.Object().Rectangle()->Size();
    image->Object().SetLocalScale({std::max(1.0f, size.x / 1080), std::max(1.0f, size.y / 2400)});
    return ground;
}

MinigameTraits ui::WithPuzzleOptions(MinigameTraits traits)
{
    if (BlockPuzzleOptions::HasPowerUps)
        traits.HasPowerUpBar = traits.ArePowerUpsOnAtStart = traits.ArePowerUpsOnAfterRevive = true;
    return traits;
}

Ref<BlockTutorialHand> ui::TutorialHand(SceneObject& scene, const BlockPuzzleSceneController& game, bool hasGhost)
{
    const auto canvas = BoardCanvas(scene, game.GameCamera, "Tutorial", HandOrder);
    const auto hand = canvas->Object().Add<BlockTutorialHand>();
    hand->_picture = Area(canvas).Image(Centre(230, 230), "hand");
    hand->_picture->KeepsAspect = true;
    if (hasGhost)
        hand->_ghost = AddBlockPiece(game.PieceMatchController->Object(), game.PieceMatchController->Settings());
    game.TutorialController->_hand = hand;
    return hand;
}
