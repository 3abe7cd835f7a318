#pragma once
#include "minigames/blockpuzzle/scene/BlockPuzzleOptions.h"
#include "tests/game/puzzles/BlockPuzzleFixture.h"

// For what is true in all three block puzzles.
class AnyBlockPuzzleFixture : public BlockPuzzleFixture<BlockPuzzleSceneController>
{
protected:
    static constexpr std::array SceneNames{GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST,
                                           GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO,
                                           GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ};

    void TearDown() override
    {
        BlockPuzzleOptions::StartsWithLesson = BlockPuzzleOptions::HasPowerUps = false;
        BlockPuzzleFixture::TearDown();
    }

    void OpenWithoutLesson(const char* sceneName)
    {
        _sceneName = sceneName;
        OpenNewGame();
        Player().SetIsAdsRemoved(true);
        Player().SetAllTimeMinigameLeaderboardHighScore(_game->Traits.MinigameType, 1);
        OpenAgain();
    }

    bool IsAtRest() const
    {
        const auto& hand = *_game->PieceMatchController;
        return !_game->IsGameFinished() && _game->InputController->IsFree() && _game->Game().HasPieces() &&
               hand.ArePiecesResting() && !hand.IsHoldingPiece();
    }
    void WaitForRest()
    {
        for (int i = 0; i < 1000 && !_game->IsGameFinished() && !IsAtRest(); ++i)
            Frame();
    }
};
