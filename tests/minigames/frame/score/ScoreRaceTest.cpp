#include "minigames/frame/score/ScoreRace.h"

#include <gtest/gtest.h>

TEST(ScoreRace, TheBestFollowsAScoreThatHasPassedIt)
{
    ScoreRace race;
    race.Begin(100);
    race.Increase(100);
    EXPECT_FALSE(race.isBestPassed);
    race.Increase(1);
    EXPECT_EQ(race.best, 101);
    race.Increase(-2);
    EXPECT_EQ(race.best, 99);
}

TEST(ScoreRace, ARestoredScorePassesTheBestThatItReaches)
{
    for (const int saved : {99, 100})
    {
        ScoreRace race;
        race.Begin(100);
        race.Restore(saved);
        EXPECT_EQ(race.isBestPassed, saved == 100);
    }
}
