/*
 * Checks how cups are shuffled in three stages: which row a shuffle type makes, which places the
 * cups of a move leave and take, and whether they slide or fly there. Since CupShuffle draws by
 * chance, the tests seed Random and repeat their calls, either to collect the possible rows or to
 * try a rule on many draws. Rows are written as letters, so that expected orders are easy to read.
 */
#include "minigames/arcade/shell/CupShuffle.h"

#include <gtest/gtest.h>

#include <numeric>
#include <set>

#include "engine/core/Random.h"

using enum MinigameShellCupShuffleTypes;

namespace
{
bool DoesFly(const CupTravel& travel) { return travel.way != CupTravel::Slides; }

// The number at a place becomes a letter: {2, 0, 1} reads "CAB".
std::string Text(const std::vector<int>& row)
{
    std::string text;
    for (const int cup : row)
        text += static_cast<char>('A' + cup);
    return text;
}

std::set<std::string> OrdersOf(MinigameShellCupShuffleTypes type, int cupCount)
{
    std::set<std::string> orders;
    // The rows expected of a type are few, so 2000 draws leave practically no chance that one of
    // them is missed.
    for (int i = 0; i < 2000; ++i)
        orders.insert(Text(CupShuffle::ShuffleCupList(type, cupCount)));
    return orders;
}
} // namespace

TEST(CupShuffle, EveryMoveLeadsToAnotherRowWithAllCups)
{
    Random::Seed(1);
    for (int cupCount = 2; cupCount <= 5; ++cupCount)
        for (int move = 0; move < 5000; ++move)
        {
            std::multiset<int> left, taken;
            for (const CupTravel& travel : CupShuffle::PlanMove(cupCount))
            {
                EXPECT_NE(travel.from, travel.to);
                left.insert(travel.from);
                taken.insert(travel.to);
            }
            ASSERT_FALSE(left.empty());
            // The places left must be the places taken. If 0 and 2 are left but 1 and 2 taken, a
            // cup lands on one that stayed and place 0 is empty.
            ASSERT_EQ(left, taken) << "two cups at one place, or none";
            // The comparison above would also accept {1, 1} on both sides; a set drops the double
            // and so gives it away.
            ASSERT_EQ(std::set<int>(taken.begin(), taken.end()).size(), taken.size());
        }
}

TEST(CupShuffle, EachTypeHasItsRows)
{
    Random::Seed(1);
    using Orders = std::set<std::string>;
    EXPECT_EQ(OrdersOf(ShuffleThreeRandomCups, 2), (Orders{"BA"}));
    EXPECT_EQ(OrdersOf(RotateCups, 3), (Orders{"CAB", "BCA", "ACB"}));
    EXPECT_EQ(OrdersOf(SwapRemainingCups, 3), (Orders{"BAC", "ACB"}));
    // Either both neighbouring pairs trade places, or the outer and the inner pair do. "CDAB",
    // where both pairs would cross, must not come.
    EXPECT_EQ(OrdersOf(SwapRemainingCups, 4), (Orders{"BADC", "DCBA"}));
    for (const std::string& order : OrdersOf(ShuffleThreeRandomCups, 5))
    {
        int movedCount = 0;
        for (int i = 0; i < 5; ++i)
            movedCount += order[i] != "ABCDE"[i];
        EXPECT_LE(movedCount, 3) << order;
    }
}

TEST(CupShuffle, CupsFlyWhereTheyCantSlide)
{
    Random::Seed(1);
    for (int i = 0; i < 100; ++i)
    {
        // Neighbours that trade places do it alike, one above and one below the other.
        auto travels = CupShuffle::ChooseWays(ShuffleThreeRandomCups, {1, 0});
        EXPECT_EQ(DoesFly(travels[0]), DoesFly(travels[1]));
        // Two that slide have the same way, two that fly must have different ones. So the ways
        // differ exactly when the cups fly.
        EXPECT_EQ(DoesFly(travels[0]), travels[0].way != travels[1].way);

        // In a rotation the long way is the other one.
        travels = CupShuffle::ChooseWays(RotateCups, {2, 0, 1});
        EXPECT_EQ(DoesFly(travels[0]), DoesFly(travels[1]));
        EXPECT_NE(DoesFly(travels[0]), DoesFly(travels[2]));

        // Over those that stay.
        for (const CupTravel& travel : CupShuffle::ChooseWays(ShuffleThreeRandomCups, {3, 1, 2, 0}))
            EXPECT_TRUE(DoesFly(travel));
        // The inner pair are neighbours and may slide; the outer cups travel three places over
        // them and have to fly.
        for (const CupTravel& travel : CupShuffle::ChooseWays(SwapRemainingCups, {3, 2, 1, 0}))
            EXPECT_TRUE(DoesFly(travel) || std::abs(travel.from - travel.to) == 1);
    }
}
