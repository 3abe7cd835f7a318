#include "engine/app/Rest.h"

#include <gtest/gtest.h>

#include "engine/core/Attention.h"

TEST(Rest, BeginsWhenTheScreenStandsStillAndEndsBeforeATimer)
{
    const struct
    {
        const char* name;
        double quiet;
        double timer;
        double length;
    } cases[] = {
        {"something has just moved", 0.1, 9, 0},
        {"long quiet", 1, 9, Rest::LongestSeconds},
        {"a timer soon", 1, 0.03, 0.03 - Rest::Warning},
        {"a timer in the next frame", 1, 0.01, 0},
        {"a timer that is late", 1, -1, 0},
    };
    for (const auto& c : cases)
    {
        Rest rest;
        rest.Disturb(5);
        EXPECT_DOUBLE_EQ(rest.Length(5 + c.quiet, c.timer), c.length) << c.name;
    }
}

TEST(Rest, DoesntKeepAnAnswerWaiting)
{
    const Rest rest;
    {
        const Attention request;
        EXPECT_EQ(rest.Length(9, 9), 0);
    }
    EXPECT_GT(rest.Length(9, 9), 0);
}
