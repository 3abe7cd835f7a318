/*
 * Plays the rules of the game with falling blocks on a board of nine columns, without a scene. A
 * move looks for the landing, places the piece and then clears rows until what has fallen
 * completes no more; Drop runs these steps and adds up points and crystals. Tests set up the board
 * and the piece directly, and the long runs at the end and in between rely on seeded chances. The
 * streak is kept in the game, so moves within a test build on each other.
 */
#include <gtest/gtest.h>

#include <map>

#include "minigames/redezo/rules/RedezoGame.h"
#include "tests/minigames/blockpuzzle/rules/ComputerPlayer.h"

using enum BlockPieceTypes;

namespace
{
struct Moved
{
    int points = 0;
    int crystals = 0;
    std::vector<std::size_t> rows; // that went in each step
};

// Without a landing nothing changes, the piece stays in its place and the result is zero.
Moved Drop(RedezoGame& game, int place, BlockCell over)
{
    const auto landing = game.FindLanding(place, over);
    if (!landing)
        return {};
    Moved moved{.points = game.Place(place, *landing)};
    // The first clear takes all full rows together, so they count as a combo. After that, rows
    // completed by falling blocks go one at a time from the bottom, and each is a step of its own.
    for (auto clear = game.ClearFullRows(); clear; clear = game.ClearLowestFullRow())
    {
        moved.points += clear->points;
        moved.crystals += clear->crystals;
        moved.rows.push_back(clear->rows.size());
    }
    return moved;
}

class RedezoGameTest : public testing::Test
{
protected:
    void FillRow(int row, int first, int last)
    {
        for (int column = first; column <= last; ++column)
            _game.PutBlock({column, row}, RedezoBlockTypes::Blue);
    }

    Moved Drop(BlockPieceTypes type, BlockCell over)
    {
        _game.PutPiece(0, type);
        return ::Drop(_game, 0, over);
    }

    RedezoGame _game{Seeded(1)};
};
} // namespace

TEST_F(RedezoGameTest, WhatFallsCompletesTheNextRow)
{
    FillRow(0, 0, 7);
    FillRow(1, 0, 6);
    FillRow(2, 7, 7);
    const Moved moved = Drop(VerticalTwoBlocks, {8, 9});
    // 2 for the blocks, 9 for the first row and 14 for the second in the streak. The piece fills
    // column 8 of rows 0 and 1. When row 0 goes, row 1 drops and the loose block of row 2 falls
    // into its gap at column 7.
    EXPECT_EQ(moved.points, 25);
    EXPECT_EQ(moved.crystals, 10);
    EXPECT_EQ(moved.rows, (std::vector<std::size_t>{1, 1}));
    EXPECT_EQ(_game.MatchStreakCount, 2);
    EXPECT_TRUE(_game.Board().IsEmpty());
}

TEST_F(RedezoGameTest, TwoRowsAtOnceAreWorthMoreAndAStreakLastsUntilAMoveClearsNothing)
{
    FillRow(0, 0, 6);
    FillRow(1, 0, 6);
    const Moved combo = Drop(Square2x2Blocks, {7, 5});
    // 4 for the blocks and 23 for two rows at once, more than the 18 they would bring as two
    // single first rows.
    EXPECT_EQ(combo.points, 27);
    EXPECT_EQ(combo.crystals, 10);

    FillRow(0, 1, 8);
    EXPECT_EQ(Drop(SingleBlock, {0, 0}).points, 1 + 14);
    // The cell stays filled from here on and clears nothing, which ends the streak. The row
    // completed next brings 9 again instead of 14 or more.
    Drop(SingleBlock, {0, 0});
    EXPECT_EQ(_game.MatchStreakCount, 0);
    FillRow(0, 1, 7);
    EXPECT_EQ(Drop(SingleBlock, {8, 0}).points, 1 + 9);
}

TEST_F(RedezoGameTest, APieceFallsToTheFirstObstacleFromWhereItFits)
{
    // A column with blocks at rows 0 to 2 and an overhang at row 7. A piece held below the
    // overhang lands on row 3, one held above it on row 8.
    for (const int row : {0, 1, 2, 7})
        FillRow(row, 4, 4);
    _game.PutPiece(0, HorizontalTwoBlocks);
    const struct { BlockCell over; std::optional<BlockCell> landing; } cases[] = {
        {{4, 5}, BlockCell{4, 3}},  // below the overhang
        {{3, 9}, BlockCell{3, 8}},  // above it
        {{4, 7}, {}},               // it would fit further down, but not here
        {{0, 10}, BlockCell{0, 0}}, {{8, 5}, {}}, {{-1, 5}, {}},
    };
    for (const auto& c : cases)
        EXPECT_EQ(_game.FindLanding(0, c.over), c.landing) << c.over.column << ' ' << c.over.row;
}

TEST_F(RedezoGameTest, BlocksAlsoFallIntoGapsThatNoClearMade)
{
    FillRow(0, 0, 7);
    for (const int row : {1, 4})
        FillRow(row, 2, 2);
    Drop(SingleBlock, {8, 0});
    // The clear lowers the block of row 1 to row 0. The one of row 4 doesn't just drop by one row:
    // it falls on to row 1 and closes the old gap too.
    for (int row = 0; row < RedezoGame::Rows; ++row)
        EXPECT_EQ(_game.Board().IsFilled({2, row}), row < 2) << row;
}

// Each row lacks another cell. Nothing fits until all has fallen; then nine rows go, one after the other.
TEST_F(RedezoGameTest, AfterAReviveTheBoardSettles)
{
    for (int row = 0; row < RedezoGame::Rows; ++row)
        for (int column = 0; column < RedezoGame::Columns; ++column)
            if (column != row % RedezoGame::Columns)
                FillRow(row, column, column);
    for (int place = 0; place < RedezoGame::Places; ++place)
        _game.PutPiece(place, Square2x2Blocks);
    ASSERT_TRUE(_game.IsLost());

    // Columns 0 and 1 lack two cells and the others one, so with eleven rows they settle at
    // heights of 9 and 10. Nine full rows result, and what remains above them is a row without its
    // first two columns.
    _game.ShiftDownBlocks();
    int points = 0;
    int crystals = 0;
    int steps = 0;
    while (const auto clear = _game.ClearLowestFullRow())
    {
        points += clear->points;
        crystals += clear->crystals;
        ++steps;
    }
    EXPECT_EQ(steps, 9);
    // The streak grows with every step: 9, 14, 19 and so on up to 49 make 261. The crystals go 3,
    // 7, 11 up to 35, which makes 171.
    EXPECT_EQ(points, 261);
    EXPECT_EQ(crystals, 171);
    EXPECT_FALSE(_game.IsLost());
    for (int column = 0; column < RedezoGame::Columns; ++column)
        EXPECT_EQ(_game.Board().IsFilled({column, 0}), column > 1) << column;
}

TEST_F(RedezoGameTest, DynamiteCountsAsARowOfWhatLiesAtTheBottom)
{
    EXPECT_FALSE(_game.ClearBottomRow());
    FillRow(0, 0, 4);
    FillRow(1, 3, 5);
    const auto clear = _game.ClearBottomRow();
    ASSERT_TRUE(clear);
    // A point for each block that lay there, not the 9 of a full row. The three blocks above fall,
    // one of them into column 5, which was empty at the bottom.
    EXPECT_EQ(clear->points, 5);
    EXPECT_EQ(clear->falls.size(), 3u);
    EXPECT_TRUE(_game.Board().IsFilled({5, 0}));
}

TEST_F(RedezoGameTest, EachFamilyOfFourBlocksIsDealtAsOften)
{
    std::map<char, int> families;
    constexpr int pieces = 10000;
    for (int i = 0; i < pieces; ++i)
    {
        if (i % RedezoGame::Places == 0)
            _game.SpawnPieces();
        // The number serves as index into the letters below, which start with a space since
        // numbers begin at 1. Turned shapes share a letter: 7 to 10 are all T.
        const int number = MinigameRedezoPieceTypes::NumberOf(_game.PieceAt(i % RedezoGame::Places));
        ASSERT_EQ(BlockShapes::Of(_game.PieceAt(i % RedezoGame::Places)).cells.size(), 4u);
        ++families[" IISZSZTTTTJJJJLLLLO"[number]];
    }
    EXPECT_EQ(families.size(), 7u);
    for (const auto& [family, count] : families)
        EXPECT_TRUE(count > pieces * 0.125 && count < pieces * 0.16) << family << ' ' << count;
}

TEST_F(RedezoGameTest, AShuffleTakesTheOldShapesAwayAndNeverLosesTheGame)
{
    // Leaves a shaft one cell wide at column 0, where an upright piece of four fits but a square
    // doesn't.
    for (int row = 0; row < RedezoGame::Rows; ++row)
        FillRow(row, 1, 8);
    _game.PutPiece(0, Square2x2Blocks);
    for (int i = 0; i < 20; ++i)
    {
        const BlockPieceTypes old = _game.PieceAt(1);
        _game.ShufflePieces();
        EXPECT_EQ(_game.PieceAt(0), VerticalFourBlocks); // nothing else fits, so it stays
        EXPECT_NE(_game.PieceAt(1), old);
    }

    // Where nothing fitted before, the old shapes are gone for good.
    FillRow(8, 0, 0);
    // With rows 8, 4 and 1 closed, the free stretches of the shaft are 2, 3, 2 and 1 cells long,
    // too short for four blocks.
    FillRow(4, 0, 0);
    FillRow(1, 0, 0);
    _game.ShufflePieces();
    for (int i = 0; i < 100; ++i)
    {
        _game.SpawnPieces();
        for (int place = 0; place < RedezoGame::Places; ++place)
            EXPECT_NE(_game.PieceAt(place), VerticalFourBlocks);
    }
}

TEST_F(RedezoGameTest, SavedNumbersNameTheShapes)
{
    const struct { int number; BlockPieceTypes type; RedezoBlockTypes block; } cases[] = {
        {1, HorizontalFourBlocks, RedezoBlockTypes::Green}, {6, VerticalZ, RedezoBlockTypes::Blue},
        {14, LongJ270Degree, RedezoBlockTypes::Yellow},     {19, Square2x2Blocks, RedezoBlockTypes::Purple},
        {24, VerticalTwoBlocks, RedezoBlockTypes::Green},   {52, Plus, RedezoBlockTypes::Red},
    };
    for (const auto& c : cases)
    {
        EXPECT_EQ(MinigameRedezoPieceTypes::FromNumber(c.number), c.type) << c.number;
        EXPECT_EQ(MinigameRedezoPieceTypes::BlockOf(c.type), c.block) << c.number;
    }
    // There and back must give the same number for every shape, or a saved game would come back
    // with other pieces.
    for (int number = 1; number <= BlockShapes::Count; ++number)
        EXPECT_EQ(MinigameRedezoPieceTypes::NumberOf(MinigameRedezoPieceTypes::FromNumber(number)), number);
    // The numbers just outside the range, and a negative one, name no shape.
    for (const int number : {-1, 0, 53})
        EXPECT_EQ(MinigameRedezoPieceTypes::FromNumber(number), None);
}

TEST(RedezoGame, AComputerPlayerMakesAsManyPointsAsEver)
{
    constexpr int games = 3000;
    int total = 0;
    for (unsigned seed = 0; seed < games; ++seed)
    {
        RedezoGame game(Seeded(seed));
        total += PlayWholeGame(game, [&game](int piece)
        {
            // A corner where the piece fits is also a place it can fall from, so there is a
            // landing and the move is made. If there were none, the piece would stay and the game
            // would never end.
            const BlockCell corner = game.Board().CornersFor(BlockShapes::Of(game.PieceAt(piece))).front();
            return Drop(game, piece, corner).points;
        });
    }
    EXPECT_NEAR(total / games, 288, 15);
}
