#include "minigames/zazuzoz/scene/MinigameZazuzozTutorialController.h"

#include "minigames/zazuzoz/rules/ZazuzozLesson.h"
#include "minigames/zazuzoz/scene/MinigameZazuzozSceneController.h"

int MinigameZazuzozTutorialController::StepCount() const { return ZazuzozLesson::Steps; }

void MinigameZazuzozTutorialController::LayOutStep(int step)
{
    ZazuzozLesson::LayOut(_minigameZazuzozSceneController->Game(), step);
}

std::vector<BlockCell> MinigameZazuzozTutorialController::TargetsOf(int step) const { return ZazuzozLesson::TargetsOf(step); }

Vector2 MinigameZazuzozTutorialController::GoalOf(int step) const
{
    constexpr std::array<Vector2, ZazuzozLesson::Steps> goals{Vector2{0, 0}, {-2.25f, -1}, {-1.125f, 0.15f}};
    return goals.at(static_cast<std::size_t>(step));
}

void MinigameZazuzozTutorialController::LayOutFirstGame() { _minigameZazuzozSceneController->Game().Clear(); }
