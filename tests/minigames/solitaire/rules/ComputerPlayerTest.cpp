#include "tests/minigames/solitaire/rules/ComputerPlayer.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>
#include <random>

namespace
{
int CountWins(int games, int drawnCards)
{
    std::mt19937 random(1);
    solitaire::DealOrder order;
    std::iota(order.begin(), order.end(), 0);
    int wins = 0;
    for (int game = 0; game < games; ++game)
    {
        std::ranges::shuffle(order, random);
        ComputerPlayer player(order, drawnCards);
        wins += player.Wins();
        EXPECT_TRUE(player.Table().HoldsEveryCard());
    }
    return wins;
}
} // namespace

TEST(ComputerPlayer, WinsAsOftenAsTheHintsAreGood)
{
    const int withOne = CountWins(1000, 1);
    const int withThree = CountWins(1000, 3);
    std::printf("Of 1000 games: %d won with draw one, %d with draw three\n", withOne, withThree);
    EXPECT_NEAR(withOne, 330, 50);
    EXPECT_NEAR(withThree, 80, 30);
}
