#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "minigames/zazuzoz/rules/ZazuzozGame.h"
#include "tests/minigames/blockpuzzle/rules/ComputerPlayer.h"

using enum BlockPieceTypes;

namespace
{
class ZazuzozGameTest : public testing::Test
{
protected:
    void Fill(BlockCell from, BlockCell to, BlockCell without)
    {
        for (int row = from.row; row <= to.row; ++row)
            for (int column = from.column; column <= to.column; ++column)
                if (BlockCell{column, row} != without)
                    _game.PutBlock({column, row});
    }

    std::optional<ZazuzozClear> Drop(BlockPieceTypes type, BlockCell corner)
    {
        _game.PutPiece(0, type);
        EXPECT_TRUE(_game.IsPiecePlaceable(0, corner));
        return _game.Place(0, corner);
    }

    ZazuzozGame _game{Seeded(1)};
};

int PlayWholeGame(ZazuzozGame& game)
{
    return PlayWholeGame(game, [&game](int piece)
    {
        const BlockShape& shape = BlockShapes::Of(game.PieceAt(piece));
        const auto clear = game.Place(piece, game.Board().CornersFor(shape).front());
        return static_cast<int>(shape.cells.size()) + (clear ? clear->points : 0);
    });
}
} // namespace

TEST_F(ZazuzozGameTest, PointsAndCrystalsGrowWithMatchesAndStreak)
{
    Fill({0, 4}, {8, 4}, {4, 4});
    Fill({4, 0}, {4, 8}, {4, 4});
    Fill({3, 3}, {5, 5}, {4, 4});
    const auto three = Drop(SingleBlock, {4, 4});
    ASSERT_TRUE(three);
    EXPECT_EQ(three->matches.size(), 3u);
    EXPECT_EQ(three->points, 74);
    EXPECT_EQ(three->crystals, 22);
    EXPECT_TRUE(_game.Board().IsEmpty());

    Fill({0, 0}, {8, 0}, {8, 0});
    const auto second = Drop(SingleBlock, {8, 0});
    ASSERT_TRUE(second);
    EXPECT_EQ(second->streak, 2);
    EXPECT_EQ(second->points, 28);

    EXPECT_FALSE(Drop(SingleBlock, {0, 0}));
    Fill({0, 1}, {8, 1}, {8, 1});
    const auto afterAPause = Drop(SingleBlock, {8, 1});
    ASSERT_TRUE(afterAPause);
    EXPECT_EQ(afterAPause->points, 18);
    EXPECT_EQ(afterAPause->crystals, 4);
    EXPECT_TRUE(_game.Board().IsFilled({0, 0}));
}

TEST_F(ZazuzozGameTest, TheMagnetPacksAColumnAndThenMovesNothing)
{
    for (const int row : {0, 3, 7})
        _game.PutBlock({2, row});
    EXPECT_EQ(_game.ShiftDownBlocks().size(), 2u);
    for (int row = 0; row < 9; ++row)
        EXPECT_EQ(_game.Board().IsFilled({2, row}), row < 3) << row;
    EXPECT_TRUE(_game.ShiftDownBlocks().empty());
}

TEST_F(ZazuzozGameTest, TheMagnetCanLoseTheGame)
{
    for (const int column : {0, 2, 3, 5, 6, 8})
        Fill({column, 0}, {column, 8}, {column, 4});
    _game.PutPiece(1, ShortL2x2Blocks270Degree);
    EXPECT_EQ(_game.Board().CornersFor(BlockShapes::Of(ShortL2x2Blocks270Degree)).size(), 3u);
    EXPECT_FALSE(_game.IsLost());
    _game.ShiftDownBlocks();
    EXPECT_FALSE(_game.ClearMatches());
    EXPECT_TRUE(_game.IsLost());
}

TEST_F(ZazuzozGameTest, SetsHaveThreeDifferentShapesByWeight)
{
    constexpr int sets = 10000;
    std::map<BlockPieceTypes, int> first;
    for (int i = 0; i < sets; ++i)
    {
        _game.SpawnPieces();
        ++first[_game.PieceAt(0)];
        ASSERT_TRUE(_game.PieceAt(0) != _game.PieceAt(1) && _game.PieceAt(1) != _game.PieceAt(2) &&
                    _game.PieceAt(2) != _game.PieceAt(0));
    }
    EXPECT_EQ(first.size(), 19u);
    EXPECT_NEAR(first[SingleBlock] * 100.0 / sets, 10.7, 1);
    EXPECT_NEAR(first[Square2x2Blocks] * 100.0 / sets, 12.7, 1);
    EXPECT_NEAR(first[ShortL3x3Blocks270Degree] * 100.0 / sets, 1.2, 1);
}

// Two cells are free in each row, side by side only in the top one: there two blocks complete it.
TEST_F(ZazuzozGameTest, OnATightBoardSomethingFitsAndAfterAReviveItCompletesSomething)
{
    for (int row = 0; row < 9; ++row)
        for (int column = 0; column < 9; ++column)
            if (const int second = row == 8 ? 8 : (row * 2 + 4) % 9; column != row * 2 % 9 && column != second)
                _game.PutBlock({column, row});
    ASSERT_TRUE(ZazuzozMatches::IsPieceMatchable(_game.Board(), HorizontalTwoBlocks));

    for (int i = 0; i < 200; ++i)
    {
        _game.SpawnPieces();
        EXPECT_FALSE(_game.IsLost());
        _game.ShufflePieces();
        EXPECT_TRUE(_game.IsPiecePlaceable(0));

        _game.SpawnPiecesAfterRevive();
        bool isSomethingCompleted = false;
        for (int place = 0; place < ZazuzozGame::Places; ++place)
        {
            EXPECT_TRUE(_game.IsPiecePlaceable(place));
            isSomethingCompleted |= ZazuzozMatches::IsPieceMatchable(_game.Board(), _game.PieceAt(place));
        }
        EXPECT_TRUE(isSomethingCompleted);
    }
}

TEST_F(ZazuzozGameTest, ASavedGameThatCantBeIsLeftOut)
{
    _game.PutBlock({9, 0});
    _game.PutBlock({0, -1});
    _game.PutPiece(3, SingleBlock);
    _game.PutPiece(0, static_cast<BlockPieceTypes>(53));
    EXPECT_TRUE(_game.Board().IsEmpty());
    EXPECT_FALSE(_game.HasPieces());
}

TEST_F(ZazuzozGameTest, AComputerPlayerMakesAsManyPointsAsEver)
{
    constexpr int games = 2000;
    int total = 0;
    for (unsigned seed = 0; seed < games; ++seed)
    {
        ZazuzozGame game(Seeded(seed));
        total += PlayWholeGame(game);
    }
    EXPECT_NEAR(total / games, 489, 25);
}
