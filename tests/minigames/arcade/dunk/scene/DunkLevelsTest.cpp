/*
 * Asks a DunkLevels for its hoops level by level, in rising order, and checks how many come in a
 * range of levels, that neighbouring hoops hang on opposite walls and when they may move. Random
 * is seeded before each DunkLevels is made, so that a run can be repeated.
 */
#include "minigames/arcade/dunk/scene/DunkLevels.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/Random.h"

TEST(DunkLevels, EachPhaseUsesItsNumbersOfHoopsEquallyOften)
{
    const struct { int from; int to; std::vector<int> counts; } cases[] = {
        {1, 1, {1}},
        {2, 2, {2}},
        {3, 6, {3, 3, 3, 3}},
        {7, 10, {3, 3, 4, 4}},
        {11, 14, {3, 3, 4, 4}},
        {15, 23, {}}, // the last bag isn't used up
        {24, 29, {3, 3, 4, 4, 5, 5}},
        {30, 50, {}},
        {51, 60, {3, 3, 4, 4, 5, 5, 6, 6, 7, 7}},
    };
    Random::Seed(3);
    DunkLevels levels;
    for (const auto& c : cases)
    {
        std::vector<int> counts;
        for (int level = c.from; level <= c.to; ++level)
            counts.push_back(static_cast<int>(levels.HoopsOf(level).size()));
        std::ranges::sort(counts);
        // Ranges without counts aren't compared, but their levels are asked for as well, so the
        // sequence has no gap.
        if (!c.counts.empty())
            EXPECT_EQ(counts, c.counts) << "from level " << c.from;
    }
}

TEST(DunkLevels, HoopsChangeWallsAndMoveFromLevel11On)
{
    Random::Seed(3);
    DunkLevels levels;
    int movingCount = 0;
    for (int level = 1; level <= 100; ++level)
    {
        const auto hoops = levels.HoopsOf(level);
        for (size_t i = 0; i < hoops.size(); ++i)
        {
            movingCount += hoops[i].isMoving;
            EXPECT_FALSE(hoops[i].isMoving && level < 11);
            if (i > 0)
                EXPECT_NE(hoops[i].isOnLeftWall, hoops[i - 1].isOnLeftWall);
        }
    }
    // Levels 1 to 10 can't add to this, so the other ninety must bring more than 150 moving hoops.
    EXPECT_GT(movingCount, 150);
}
