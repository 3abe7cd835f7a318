#pragma once
#include "engine/ui/UiBuilder.h"
#include "foundation/ui/GameLayers.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/scene/BaseMinigameSceneController.h"

namespace ui
{
// Adds all that stands around a board, and connects the game with it. Called by MinigameFrame.
void SurroundBoard(BaseMinigameSceneController& game, const Ref<::Canvas>& canvas, Ref<MinigameGameplayUI> gameplayUI);

// A game's controller with its counters, power-up buttons, pause and the fingers on the board:
//
//     const auto game = ui::MinigameFrame<MinigameBlastSceneController>(scene, camera, Traits);
//     game->MinigamePowerupSystemController->_firstPowerup = ...;
//
// The HUD has a canvas of its own, `game->GameplayCanvas`, above the board; what a game adds to it lies behind the
// cover that darkens the board at the end.
template <class Game, class GameplayUI = MinigameGameplayUI>
Ref<Game> MinigameFrame(SceneObject& scene, Ref<Camera> camera, const MinigameTraits& traits)
{
    const auto game = scene.AddChild("Game").Add<Game>();
    game->Traits = traits;
    game->GameCamera = camera;
    const auto canvas = ui::Canvas(scene, "Hud", camera, GameLayers::Hud);
    canvas->FitTo = ::Canvas::Fit::Both;
    SurroundBoard(*game, canvas, canvas->Object().template Add<GameplayUI>());
    return game;
}
} // namespace ui
