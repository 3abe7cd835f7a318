#include <gtest/gtest.h>

#include "minigames/redezo/rules/RedezoLesson.h"
#include "tests/minigames/blockpuzzle/rules/ComputerPlayer.h"

// The middle piece fits over the targets, and empties the board in as many steps as it shall teach.
TEST(RedezoLesson, EachBoardEndsEmpty)
{
    using Steps = std::vector<std::size_t>;
    const Steps rowsOfSteps[RedezoLesson::Steps] = {{2}, {1, 1, 1, 1}, {2, 1, 1}};
    for (const int more : {0, 1})
        for (int step = 0; step < RedezoLesson::Steps; ++step)
        {
            RedezoGame game(Seeded(1), RedezoGame::Columns + more, RedezoGame::Rows + more);
            RedezoLesson::LayOut(game, step);
            const BlockShape& shape = BlockShapes::Of(game.PieceAt(1));
            const std::vector<BlockCell> targets = RedezoLesson::TargetsOf(step);
            const BlockCell corner = targets.front() - shape.cells.front();
            for (std::size_t i = 0; i < targets.size(); ++i)
                EXPECT_EQ(corner + shape.cells.at(i), targets[i]);

            const auto landing = game.FindLanding(1, corner);
            ASSERT_TRUE(landing);
            game.Place(1, *landing);
            Steps rows;
            for (auto clear = game.ClearFullRows(); clear; clear = game.ClearLowestFullRow())
                rows.push_back(clear->rows.size());
            EXPECT_EQ(rows, rowsOfSteps[step]) << step;
            EXPECT_TRUE(game.Board().IsEmpty()) << step;
        }
}
