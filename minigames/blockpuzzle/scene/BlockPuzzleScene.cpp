#include "minigames/blockpuzzle/scene/BlockPuzzleScene.h"

#include <algorithm>

#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"

namespace
{
constexpr int GroundOrder = -20;
constexpr int HandOrder = 90;
} // namespace

Ref<Canvas> ui::BoardCanvas(SceneObject& scene, const Ref<Camera>& camera, const std::string& name, int order)
{
    const auto canvas = Canvas(scene, name, camera, GameLayers::Board, order);
    camera->Object().Find<::BoardCamera>()->Follow(canvas);
    return canvas;
}

ui::Area ui::PuzzleGround(SceneObject& scene, const Ref<Camera>& camera, const std::string& picture)
{
    const Area ground(BoardCanvas(scene, camera, "Ground", GroundOrder));
    const float height = ground.Object().Rectangle()->Size().y;
    ground.Image(Centre(0, std::max(2400.0f, height)).Wide(), picture);
    return ground;
}

MinigameTraits ui::PuzzleTraits(MinigameTraits traits)
{
    traits.HasOwnBars = true;
    if (BlockPuzzleOptions::HasPowerUps)
        traits.HasPowerUpBar = traits.ArePowerUpsOnAtStart = traits.ArePowerUpsOnAfterRevive = true;
    return traits;
}

void ui::PutPowerUpsBelowTray(const BaseMinigameSceneController& game)
{
    UiRect& buttons = *game.MinigameGameplayUI->_minigamePowerUpUI->Object().Rectangle();
    buttons.Object().SetLocalScale(0.75f);
    buttons.SetAnchoredPosition(buttons.AnchoredPosition() - Vector2{0, 85});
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
