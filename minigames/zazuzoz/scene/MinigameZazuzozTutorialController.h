#pragma once
#include "minigames/blockpuzzle/scene/BlockLessonController.h"
#include "minigames/zazuzoz/rules/ZazuzozLesson.h"

class MinigameZazuzozTutorialController : public BlockLessonController<ZazuzozLesson, ZazuzozGame>
{
protected:
    // A little below the targets, so that the hand leaves them in sight.
    Vector2 GoalOf(int step) const override
    {
        constexpr std::array<Vector2, ZazuzozLesson::Steps> goals{Vector2{0, 0}, {-2.25f, -1}, {-1.125f, 0.15f}};
        return goals.at(static_cast<std::size_t>(step));
    }
};
