/*
 * Pins the numbers that a seed yields, and checks that a list pick stays in range even for seeds
 * whose raw number does not.
 */
#include "foundation/util/CustomRandom.h"

#include <gtest/gtest.h>

#include <cstdint>
#include <limits>
#include <vector>

#include "foundation/util/CommonUtil.h"

TEST(CustomRandom, GivesTheSameSequenceForEver)
{
    CustomRandom random(0);
    // Changing the generator breaks these literals, and with them whatever relies on a seed giving
    // the same numbers again.
    for (int expected : {23, 65, 69, 3, 38, 28, 60, 2, 59, 21, 2, 6})
        EXPECT_EQ(random.NextRange(0, 100), expected);
}

TEST(CustomRandom, PicksNeverBesideTheList)
{
    const std::vector<int> list{0, 1, 2, 3, 4, 5, 6};
    const auto pick = [&](int64_t seed)
    {
        CustomRandom random(seed);
        return CommonUtil::GetRandomElementFromListWithCustomRandom(list, random);
    };

    // The upper bound itself can come out, one past the last index of seven elements. The pick
    // then takes the last element, and for a negative number the first.
    EXPECT_EQ(CustomRandom(1525668).NextRange(0, 7), 7);
    EXPECT_EQ(pick(1525668), 6);
    EXPECT_LT(CustomRandom(-1000).NextRange(0, 7), 0);
    EXPECT_EQ(pick(-1000), 0);
    EXPECT_NO_THROW(pick(std::numeric_limits<int64_t>::max()));
    EXPECT_NO_THROW(pick(std::numeric_limits<int64_t>::min()));
}
