#pragma once
#include "foundation/ui/kit/Area.h"
#include "minigames/blockpuzzle/hud/BoardCamera.h"
#include "minigames/blockpuzzle/hud/PuzzleHud.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"

// Builds the scene of a block puzzle, from the ground up:
//
//     ui::PuzzleGround(scene, camera, "zazuzoz/ground")      the frame of the board and the tray are built below it
//     ui::BlockPuzzle<Game, Tutorial>(...)                   the board, the pieces, the frame of the game, the lesson
//     ui::BoardCanvas(scene, camera, "Popups", 100)          what floats over the board
namespace ui
{
// In the world, with its middle at that of the screen; 100 units are one of the world.
Ref<::Canvas> BoardCanvas(SceneObject& scene, const Ref<Camera>& camera, const std::string& name, int order);

Area PuzzleGround(SceneObject& scene, const Ref<Camera>& camera, const std::string& picture);

// With a pale copy of the piece, or without.
Ref<BlockTutorialHand> TutorialHand(SceneObject& scene, const BlockPuzzleSceneController& game, bool hasGhost);

MinigameTraits PuzzleTraits(MinigameTraits traits); // with what all puzzles share, and what developers want

template <class Game, class Tutorial>
Ref<Game> BlockPuzzle(SceneObject& scene, const Ref<Camera>& camera, const BlockPuzzleSettings& settings,
                      const PuzzleHudLook& look, const MinigameTraits& traits)
{
    const auto board = AddBlockBoard(scene, camera, settings);
    const auto game = MinigameFrame<Game>(scene, camera, PuzzleTraits(traits));
    PuzzleHud(*game, look);
    const auto tutorial = game->Object().template Add<Tutorial>();
    game->PieceMatchController = board;
    game->TutorialController = tutorial;
    tutorial->_minigame = game;
    return game;
}

// Smaller than elsewhere, so that they leave the pieces free.
void PutPowerUpsBelowTray(const BaseMinigameSceneController& game);

template <class Powerup>
Ref<Powerup> AddPowerup(BlockPuzzleSceneController& game)
{
    const auto powerup = game.Object().template Add<Powerup>();
    powerup->_minigame = &game;
    return powerup;
}
} // namespace ui
