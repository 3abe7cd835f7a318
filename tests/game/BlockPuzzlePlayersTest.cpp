#include <random>

#include "economy/PowerUpController.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "tests/game/BlockPuzzleFixture.h"

// All block puzzles, played to the end by somebody patient, and for a minute by a child.
class BlockPuzzlePlayersTest : public BlockPuzzleFixture<BlockPuzzleSceneController>
{
protected:
    static constexpr std::array SceneNames{GameConstants::TOKEN_SCENE_NAME_MINIGAME_BLAST,
                                           GameConstants::TOKEN_SCENE_NAME_MINIGAME_REDEZO,
                                           GameConstants::TOKEN_SCENE_NAME_MINIGAME_ZAZUZOZ};

    static constexpr int ManyPowerUps = 1000;

    void OpenWithoutLesson(const char* sceneName)
    {
        _sceneName = sceneName;
        OpenNewGame();
        Player().SetIsAdsRemoved(true);
        Player().SetAllTimeMinigameLeaderboardHighScore(_game->Traits.MinigameType, 1);
        for (const PowerUpTypes type : {PowerUpTypes::Type1, PowerUpTypes::Type2})
        {
            Player().SetPowerUpAmount(type, ManyPowerUps);
            Player().IncreaseMinigameTotalPlayCount(); // unlocks them
        }
        OpenAgain();
    }

    static int PowerUpsLeft()
    {
        const auto powerUps = ControllerManager::Instance->PowerUpController;
        return powerUps->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type1).PowerUpAmount +
               powerUps->GetAppropriatePowerUpDataFromType(PowerUpTypes::Type2).PowerUpAmount;
    }

    bool IsAtRest() const
    {
        return !_game->IsGameFinished() && _game->InputController->IsFree() && !_game->PieceMatchController->IsHoldingPiece();
    }

    // There is a move, and the player sees the blocks that there are.
    void ExpectARightBoard() const
    {
        ASSERT_FALSE(_game->Game().IsLost());
        const BlockBoard& board = _game->Game().Board();
        for (int row = 0; row < board.Height(); ++row)
            for (int column = 0; column < board.Width(); ++column)
            {
                const bool isSeen = static_cast<bool>(_game->PieceMatchController->_board->PictureAt({column, row}));
                ASSERT_EQ(isSeen, board.IsFilled({column, row})) << column << ' ' << row;
            }
    }

    // The leftmost piece that fits goes to its first place.
    void PlayMove()
    {
        BlockPuzzleGame& game = _game->Game();
        int place = 0;
        while (place < 2 && !game.IsPiecePlaceable(place))
            ++place;
        Drop(place, game.Board().CornersFor(BlockShapes::Of(game.PieceAt(place))).front());
    }
    void WaitForRest()
    {
        for (int i = 0; i < 1000 && !_game->IsGameFinished() && !IsAtRest(); ++i)
            Frame();
    }

    int Any(int below) { return std::uniform_int_distribution(0, below - 1)(_random); }

    Vector2 AnyPlace()
    {
        if (Any(12) == 0)
            return PlaceOf(_game->MinigameGameplayUI->_minigamePowerUpUI->_powerUpItemUIList[static_cast<std::size_t>(Any(2))]);
        const Vector2 home = OnScreen(_game->PieceMatchController->Settings().Homes[static_cast<std::size_t>(Any(3))]);
        return Any(3) > 0 ? home : Vector2{static_cast<float>(Any(1080)), static_cast<float>(300 + Any(1300))} * 0.75f;
    }

    void MoveFinger(int number)
    {
        auto& [framesLeft, place, target] = _fingers[static_cast<std::size_t>(number)];
        if (framesLeft == 0 && Any(6) == 0)
        {
            framesLeft = 2 + Any(25);
            place = AnyPlace();
            target = Any(3) > 0 ? AnyPlace() : place;
            Input::Press(number, place);
        }
        else if (framesLeft > 0)
        {
            place = Lerp(place, target, 0.2f);
            --framesLeft > 0 ? Input::Move(number, place) : Input::Release(number, place);
        }
    }

private:
    struct Finger
    {
        int framesLeft = 0; // until it is lifted
        Vector2 place;
        Vector2 target;
    };

    std::mt19937 _random{3};
    std::array<Finger, 2> _fingers;
};

TEST_F(BlockPuzzlePlayersTest, WholeGames)
{
    const char* wanted = std::getenv("BLOCK_PUZZLE_GAMES");
    const int games = wanted ? std::atoi(wanted) : 10;
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        int moves = 0;
        for (int i = 0; i < games; ++i)
        {
            for (; !_game->IsGameFinished(); ++moves)
            {
                ASSERT_TRUE(IsAtRest());
                ExpectARightBoard();
                const int score = _game->GetCurrentScore();
                PlayMove();
                Advance(0.3);
                WaitForRest();
                ASSERT_GT(_game->GetCurrentScore(), score);
            }
            Advance(2);
            OpenAgain();
        }
        EXPECT_GT(moves, games * 10);
    }
}

TEST_F(BlockPuzzlePlayersTest, AGameGoesOnFromAnyMomentInWhichTheAppWasLeft)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        for (int i = 0; i < 100; ++i)
        {
            PlayMove();
            Frames(Any(70));
            const int score = _game->IsGameFinished() ? 0 : _game->GetCurrentScore();
            StayAway(1);
            OpenAgain();
            WaitForRest();
            if (_game->IsGameFinished())
            {
                OpenAgain();
                continue;
            }
            ASSERT_TRUE(IsAtRest());
            ExpectARightBoard();
            ASSERT_GE(_game->GetCurrentScore(), score);
        }
    }
}

TEST_F(BlockPuzzlePlayersTest, AMinuteOfWildFingers)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithoutLesson(sceneName);
        for (int frame = 0; frame < 3600 && !HasFailure(); ++frame)
        {
            MoveFinger(0);
            MoveFinger(1);
            Frame();
            if (_game->IsGameFinished())
                OpenAgain();
            if (IsAtRest())
                ExpectARightBoard();
        }
        EXPECT_GT(_game->GetAllTimeHighscore(), 1) << "the child has placed something";
        EXPECT_EQ(PowerUpsLeft() < 2 * ManyPowerUps, _game->Traits.HasPowerUpBar);
    }
}
