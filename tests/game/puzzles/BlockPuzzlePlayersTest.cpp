#include <random>

#include "economy/PowerUpController.h"
#include "minigames/frame/hud/MinigameGameplayUI.h"
#include "minigames/frame/powerups/MinigamePowerUpItemUI.h"
#include "tests/game/puzzles/AnyBlockPuzzleFixture.h"

// All block puzzles, played to the end by somebody patient, and for a minute by a child.
class BlockPuzzlePlayersTest : public AnyBlockPuzzleFixture
{
protected:
    static constexpr int ManyPowerUps = 1000;

    void OpenWithPowerUps(const char* sceneName)
    {
        BlockPuzzleOptions::HasPowerUps = true;
        OpenWithoutLesson(sceneName);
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
        const BlockCell corner = game.Board().CornersFor(BlockShapes::Of(game.PieceAt(place))).front();
        Drop(place, HighestAbove(place, corner));
    }
    // What falls needn't be held so low that the finger is still in the tray.
    BlockCell HighestAbove(int place, BlockCell corner) const
    {
        const auto leadsThere = [&](BlockCell held)
        {
            const auto landing = _game->PieceMatchController->FindLanding(place, held);
            return landing && landing->corner == corner;
        };
        BlockCell held = corner;
        while (leadsThere(held + BlockCell{0, 1}))
            ++held.row;
        return held;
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
                Advance(0.7); // the longest fall
                WaitForRest();
                ASSERT_GT(_game->GetCurrentScore(), score);
            }
            Advance(2);
            for (; _game->IsGameFinished(); WaitForRest())
                OpenAgain(); // once more when it had still been offered to go on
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
            const bool isLost = _game->IsGameFinished();
            for (; _game->IsGameFinished(); WaitForRest())
                OpenAgain(); // once more when it had still been offered to go on
            ASSERT_TRUE(IsAtRest());
            ExpectARightBoard();
            ASSERT_GE(_game->GetCurrentScore(), isLost ? 0 : score);
        }
    }
}

TEST_F(BlockPuzzlePlayersTest, AMinuteOfWildFingers)
{
    for (const char* sceneName : SceneNames)
    {
        SCOPED_TRACE(sceneName);
        OpenWithPowerUps(sceneName);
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
        EXPECT_LT(PowerUpsLeft(), 2 * ManyPowerUps);
    }
}
