#include "engine/core/SmoothDamp.h"

#include <gtest/gtest.h>

TEST(SmoothDamp, ReachesTheTargetWithoutSwingingPast)
{
    for (const float step : {0.001f, 0.02f, 0.33f})
    {
        float position = 0;
        float velocity = 50; // already too fast
        for (float time = 0; time < 3; time += step)
        {
            position = SmoothDamp(position, 10, velocity, 0.2f, step);
            ASSERT_LE(position, 10);
        }
        EXPECT_NEAR(position, 10, 0.001f);
    }
}

TEST(SmoothDamp, KeepsToTheSpeedLimitAndRestsWithoutTime)
{
    Vector2 position;
    Vector2 velocity;
    for (int i = 0; i < 100; i++)
    {
        const Vector2 next = SmoothDamp(position, {300, 400}, velocity, 0.1f, 0.01f, 50);
        ASSERT_LE(Distance(next, position), 50 * 0.01f + 0.001f);
        position = next;
    }
    EXPECT_GT(position.Length(), 40);
    EXPECT_NEAR(position.y / position.x, 4 / 3.0f, 0.001f);

    const Vector2 kept = velocity;
    EXPECT_EQ(SmoothDamp(position, {300, 400}, velocity, 0.1f, 0), position);
    EXPECT_EQ(velocity, kept);
}
