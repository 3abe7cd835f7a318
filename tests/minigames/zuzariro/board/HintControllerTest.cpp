#include <gtest/gtest.h>

#include "minigames/zuzariro/board/MinigameSwapHintController.h"

TEST(MatchHints, TakeTurnsAfterThreeSecondsOfRest)
{
    const Cell first{2, 3};
    const Cell second{6, 1};
    MinigameSwapHintController hints;
    hints.Restart({{MinigameSwapMatchTypes::Normal, first, MinigameSwapDirections::Up, {first}},
                   {MinigameSwapMatchTypes::Normal, second, MinigameSwapDirections::Left, {second}}});
    const struct { const char* name; float until; Cell shown; } parts[] = {
        {"rest", 3, {}}, {"the first one", 6.3f, first}, {"rest again", 9.3f, {}}, {"the second one", 12.6f, second},
        {"a last rest", 15.6f, {}}, {"the first one again", 18.9f, first},
    };
    float seconds = 0;
    for (const auto& part : parts)
    {
        float nudged = 0;
        for (; seconds < part.until - 0.02f; seconds += 0.01f, hints.Advance(0.01f))
            for (const Cell cell : {first, second})
            {
                const float way = hints.NudgeOf(cell).Length();
                EXPECT_TRUE(way < 0.001f || cell == part.shown) << part.name << " " << seconds;
                nudged = std::max(nudged, way);
            }
        EXPECT_NEAR(nudged, part.shown == Cell{} ? 0 : 0.1f, 0.01f) << part.name;
        for (; seconds < part.until + 0.02f; seconds += 0.01f)
            hints.Advance(0.01f);
    }
}
