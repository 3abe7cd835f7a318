#pragma once
#include "app/loading/SceneLoadingController.h"
#include "engine/input/Input.h"
#include "minigames/blockpuzzle/scene/BlockPuzzleSceneController.h"
#include "minigames/frame/progress/MinigameProgressController.h"
#include "tests/game/StartUpFixture.h"

// A block puzzle in the whole app, played with a finger.
template <class Game>
class BlockPuzzleFixture : public StartUpFixture
{
protected:
    explicit BlockPuzzleFixture(const char* sceneName = "") : _sceneName(sceneName) {}

    void TearDown() override
    {
        StarterScene::OtherFirstScene.clear();
        StartUpFixture::TearDown();
    }

    void OpenNewGame()
    {
        StarterScene::OtherFirstScene = _sceneName;
        StartAndArrive();
        Player().SetIsGameRated(true); // nobody asks for it
        OpenAgain();
    }
    template <class Progress>
    void Open(const Progress& saved)
    {
        OpenNewGame();
        const auto type = _game->Traits.MinigameType;
        ControllerManager::Instance->MinigameProgressController->SaveMinigameProgress(type, saved);
        OpenAgain();
    }
    void OpenAgain()
    {
        ControllerManager::Instance->SceneLoadingController->OpenScene(_sceneName, false);
        Frames(2);
        _game = Find<Game>();
        Advance(1);
    }

    // Takes a piece and holds it so that its lower left block is over a cell.
    void Hold(int place, BlockCell corner)
    {
        _held = place;
        PressAt(OnScreen(_game->PieceMatchController->Settings().Homes[static_cast<std::size_t>(place)]));
        MoveTo(corner);
    }
    void MoveTo(BlockCell corner)
    {
        const BlockPuzzleSettings& settings = _game->PieceMatchController->Settings();
        const BlockShape& shape = BlockShapes::Of(_game->Game().PieceAt(_held));
        const float high = 0.4f; // in the cell: over the lowest row the finger is still near the tray
        _finger = OnScreen(settings.MiddleOf(shape, corner) + Vector2{0, high - settings.HeightInHand(shape)});
        Input::Move(0, _finger);
        Advance(0.3f);
    }
    void LetGo() { ReleaseAt(_finger); }
    void Drop(int place, BlockCell corner)
    {
        Hold(place, corner);
        LetGo();
    }
    Vector2 OnScreen(Vector2 world) const { return _game->GameCamera->WorldToScreen(world); }

    const char* _sceneName;
    Ref<Game> _game;

private:
    int _held = 0;
    Vector2 _finger;
};
