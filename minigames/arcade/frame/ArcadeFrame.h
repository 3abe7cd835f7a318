#pragma once
#include "engine/ui/UiBuilder.h"
#include "foundation/ui/GameLayers.h"
#include "minigames/arcade/frame/ArcadeSceneController.h"

namespace ui
{
// Adds the counters, the pause button and the fingers on the board. Called by ArcadeFrame.
void SurroundArcadeGame(ArcadeSceneController& game);

// A small game's controller with all that stands around its board:
//
//     const auto game = ui::ArcadeFrame<MinigameShellSceneController>(scene, camera);
//
// `game->GameplayCanvas` lies above the board; whatever else the game shows there is added to it.
template <class Game>
Ref<Game> ArcadeFrame(SceneObject& scene, Ref<Camera> camera)
{
    const auto game = scene.AddChild("Game").Add<Game>();
    game->GameCamera = camera;
    game->GameplayCanvas = ui::Canvas(scene, "Hud", camera, GameLayers::Hud);
    game->GameplayCanvas->FitTo = ::Canvas::Fit::Both;
    SurroundArcadeGame(*game);
    return game;
}
} // namespace ui
