/*
 * Plays the rules of the block game without any scene: blocks and pieces are put straight onto the
 * board, then a move is made and its points, crystals and remaining blocks are compared. A move
 * has two steps, Place and then ClearFullLines, and their points are counted apart. Chances come
 * from a seeded function handed to each game, so that even the average of thousands of whole games
 * can be repeated.
 */
#include <gtest/gtest.h>

#include "minigames/blast/rules/BlastGame.h"
#include "tests/minigames/blockpuzzle/rules/ComputerPlayer.h"

using enum BlockPieceTypes;

namespace
{
class BlastGameTest : public testing::Test
{
protected:
    void FillRow(int row, int without)
    {
        for (int column = 0; column < BlastGame::Size; ++column)
            if (column != without)
                Put({column, row});
    }

    void FillColumn(int column, int without)
    {
        for (int row = 0; row < BlastGame::Size; ++row)
            if (row != without)
                Put({column, row});
    }

    void Put(BlockCell cell) { _game.PutBlock(cell, MinigameBlastBlockTypes::Blue); }

    // Uses piece place 0 and overwrites what it held. The points for the placed blocks go to
    // _placed, those for full lines are in the result, which is empty if no line was full. A test
    // of the whole move has to add both.
    std::optional<BlastClear> Drop(BlockPieceTypes type, BlockCell corner)
    {
        _game.PutPiece(0, type);
        EXPECT_TRUE(_game.IsPiecePlaceable(0, corner));
        _placed = _game.Place(0, corner);
        return _game.ClearFullLines();
    }

    BlastGame _game{Seeded(1)};
    int _placed = 0;
};

// Chooses the first corner where the piece fits, with no thought for the score, so the result
// depends on the pieces offered and not on clever play.
int PlayWholeGame(BlastGame& game)
{
    return PlayWholeGame(game, [&game](int piece)
    {
        const BlockShape& shape = BlockShapes::Of(game.PieceAt(piece));
        const int blocks = game.Place(piece, game.Board().CornersFor(shape).front());
        const auto clear = game.ClearFullLines();
        return blocks + (clear ? clear->points : 0);
    });
}
} // namespace

TEST_F(BlastGameTest, AnEmptyBoardBringsFiftyMore)
{
    FillRow(0, 7);
    const auto clear = Drop(SingleBlock, {7, 0});
    ASSERT_TRUE(clear);
    // 1 for the block, 10 for the row and 50 for the empty board. The points shown leave out the
    // block and the 50.
    EXPECT_EQ(_placed + clear->points, 61);
    EXPECT_EQ(clear->shownPoints, 10);
    EXPECT_EQ(clear->crystals, 4);
}

TEST_F(BlastGameTest, OneBlockCompletesARowAndAColumn)
{
    FillRow(2, 5);
    FillColumn(5, 2);
    // One block away from both lines keeps the board from becoming empty, which would add 50.
    Put({0, 7});
    const auto clear = Drop(SingleBlock, {5, 2});
    ASSERT_TRUE(clear);
    // 1 for the block and 10 for each of the two lines, although they share the cell {5, 2}.
    EXPECT_EQ(_placed + clear->points, 21);
    EXPECT_EQ(clear->crystals, 13);
    EXPECT_TRUE(_game.Board().IsFilled({0, 7}));
    EXPECT_FALSE(_game.Board().IsFilled({5, 0}));
}

TEST_F(BlastGameTest, AComboOutlastsTwoPlacementsBetweenButNotThree)
{
    for (const int between : {2, 3})
    {
        _game = BlastGame(Seeded(2));
        Put({0, 7});
        FillRow(0, 7);
        Drop(SingleBlock, {7, 0});
        for (int i = 0; i < between; ++i)
            EXPECT_FALSE(Drop(SingleBlock, {i, 5}));
        FillRow(0, 7);
        // These are the points of the line alone. After two placements without a clear the combo
        // still doubles them to 20; after a third it is over and the row brings its plain 10.
        EXPECT_EQ(Drop(SingleBlock, {7, 0})->points, between == 2 ? 20 : 10);
    }
}

TEST_F(BlastGameTest, AfterAReviveSomethingFits)
{
    // The gaps lie in columns 0, 3, 6, 1, 4, 7, 2 and 5, so every column has one too. No line is
    // full and no two gaps touch, not even at a corner, which leaves room for single blocks alone.
    for (int row = 0; row < BlastGame::Size; ++row)
        FillRow(row, (3 * row) % 8);
    _game.SpawnPiecesAfterRevive();
    EXPECT_EQ(_game.PieceAt(0), SingleBlock);
    EXPECT_EQ(_game.PieceAt(2), SingleBlock);
    EXPECT_NE(_game.PieceAt(1), None);
    EXPECT_NE(_game.ColorOf(0), _game.ColorOf(2));
    EXPECT_FALSE(_game.IsLost());
}

TEST_F(BlastGameTest, AShuffleOffersOtherShapesAndNeverLosesTheGame)
{
    for (unsigned seed = 0; seed < 200; ++seed)
    {
        BlastGame game(Seeded(seed));
        // Five blocks go into each of the eight rows, shifted by the seed. With seed 0 the first
        // row gets columns 0, 5, 2, 7 and 4.
        for (int i = 0; i < 40; ++i)
            game.PutBlock({(i * 5 + static_cast<int>(seed)) % 8, i / 5}, MinigameBlastBlockTypes::Red);
        game.PutPiece(0, SingleBlock);
        game.PutPiece(1, Square3x3Blocks);
        game.ShufflePieces();
        EXPECT_FALSE(game.IsLost());
        EXPECT_NE(game.PieceAt(1), Square3x3Blocks);
    }
}

TEST_F(BlastGameTest, ASavedGameThatCantBeIsLeftOut)
{
    // Columns end at 7, rows start at 0, piece places end at 2 and 53 is no shape. Putting any of
    // these must leave the game as it was.
    _game.PutBlock({8, 0}, MinigameBlastBlockTypes::Red);
    _game.PutBlock({0, -1}, MinigameBlastBlockTypes::Red);
    _game.PutPiece(3, SingleBlock);
    _game.PutPiece(0, static_cast<BlockPieceTypes>(53));
    EXPECT_TRUE(_game.Board().IsEmpty());
    EXPECT_FALSE(_game.HasPieces());
}

// The offered pieces are the best of several sets: with plain draws this player makes 205.
TEST_F(BlastGameTest, AComputerPlayerMakesAsManyPointsAsEver)
{
    constexpr int games = 3000;
    int total = 0;
    for (unsigned seed = 0; seed < games; ++seed)
    {
        BlastGame game(Seeded(seed));
        total += PlayWholeGame(game);
    }
    // The seeds are fixed, so a change here comes from the rules or the way pieces are dealt. An
    // average from 304 to 344 passes.
    EXPECT_NEAR(total / games, 324, 20);
}
