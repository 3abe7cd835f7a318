#include "menu/strip/PageSwipe.h"

#include <gtest/gtest.h>

#include <vector>

TEST(PageSwipe, TurnsPagesByItsLengthAndSpeed)
{
    constexpr float screenHeight = 2;
    const struct
    {
        const char* name;
        std::vector<Vector2> way;
        double seconds;
        bool pulls;
        int pages;
    } cases[] = {
        {"a flick to the left", {{0.8f, 1}, {0.5f, 1}}, 0.1, true, 1},
        {"a flick to the right", {{0.2f, 1}, {0.5f, 1}}, 0.1, true, -1},
        {"the same way, slowly", {{0.8f, 1}, {0.5f, 1}}, 0.25, true, 0},
        {"far and slowly", {{0.8f, 1}, {0.2f, 1}}, 3, true, 1},
        {"exactly half", {{0.75f, 1}, {0.25f, 1}}, 3, true, 0},
        {"hardly moved", {{0.5f, 1}, {0.54f, 1}}, 0.1, false, 0},
        {"first up, then sideways", {{0.8f, 1}, {0.8f, 1.06f}, {0.2f, 1.06f}}, 1, false, 1},
        {"first sideways, then up", {{0.8f, 1}, {0.7f, 1}, {0.2f, 1.5f}}, 1, true, 1},
        {"from the lowest sixth", {{0.8f, 0.3f}, {0.2f, 0.3f}}, 1, false, 1},
        {"from the highest tenth", {{0.8f, 1.85f}, {0.2f, 1.85f}}, 1, false, 1},
    };
    for (const auto& c : cases)
    {
        PageSwipe swipe;
        swipe.Begin(c.way.front(), 10);
        bool pulls = false;
        for (const Vector2 place : c.way)
            pulls = swipe.Follow(place, screenHeight);
        EXPECT_EQ(pulls, c.pulls) << c.name;
        EXPECT_EQ(swipe.TurnedPages(c.way.back(), 10 + c.seconds), c.pages) << c.name;
    }
}
