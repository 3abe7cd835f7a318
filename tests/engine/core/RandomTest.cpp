#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <limits>
#include <regex>
#include <set>

TEST(Random, IntsLeaveOutTheUpperBoundAndReachAllOthers)
{
    std::set<int> seen;
    for (int i = 0; i < 1000; i++)
        seen.insert(Random::Range(-2, 3));
    EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
    EXPECT_EQ(Random::Range(5, 5), 5);

    constexpr int Least = std::numeric_limits<int>::min();
    constexpr int Most = std::numeric_limits<int>::max();
    for (int i = 0; i < 1000; i++)
        EXPECT_LT(Random::Range(Least, Most), Most);
}

TEST(Random, SeedRepeatsARun)
{
    const auto draw = [] { return std::pair(Random::Range(0, 1000000), Random::Range(1.0f, 2.0f)); };
    Random::Seed(7);
    const auto first = draw();
    EXPECT_NE(draw(), first);
    Random::Seed(7);
    EXPECT_EQ(draw(), first);
}

TEST(Random, GuidsAreOfTheRandomKindAndDiffer)
{
    const std::regex form("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}");
    std::set<std::string> seen;
    for (int i = 0; i < 100; i++)
    {
        const std::string guid = Entropy::NewGuid();
        EXPECT_TRUE(std::regex_match(guid, form)) << guid;
        EXPECT_TRUE(seen.insert(guid).second);
    }
}
