/*
 * Follows a score and the best score it races against, through gains, losses, a late best and a
 * restored game.
 */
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
    // Once passed, the best is tied to the score, even down to 99, below the 100 it began with.
    EXPECT_EQ(race.best, 99);
}

TEST(ScoreRace, ABestThatBecomesKnownLaterHasToBePassedToo)
{
    ScoreRace race;
    race.Begin(0);
    race.Increase(120);
    race.MeetBest(120);
    EXPECT_TRUE(race.isBestPassed);
    race.MeetBest(18240);
    race.Increase(10);
    EXPECT_FALSE(race.isBestPassed);
    EXPECT_EQ(race.best, 18240);
}

TEST(ScoreRace, ARestoredScorePassesTheBestThatItReaches)
{
    for (const int saved : {99, 100})
    {
        ScoreRace race;
        race.Begin(100);
        race.Restore(saved);
        // Reaching the best is enough when restoring, while Increase has to go beyond it.
        EXPECT_EQ(race.isBestPassed, saved == 100);
    }
}
