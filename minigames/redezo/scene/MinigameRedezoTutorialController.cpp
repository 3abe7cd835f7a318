#include "minigames/redezo/scene/MinigameRedezoTutorialController.h"

#include "minigames/redezo/rules/RedezoLesson.h"
#include "minigames/redezo/scene/MinigameRedezoSceneController.h"

int MinigameRedezoTutorialController::StepCount() const { return RedezoLesson::Steps; }

void MinigameRedezoTutorialController::LayOutStep(int step)
{
    RedezoLesson::LayOut(_minigameRedezoSceneController->Game(), step);
}

std::vector<BlockCell> MinigameRedezoTutorialController::TargetsOf(int step) const { return RedezoLesson::TargetsOf(step); }

Vector2 MinigameRedezoTutorialController::GoalOf(int step) const
{
    return _minigame->PieceMatchController->Settings().MiddleOf(TargetsOf(step));
}

// The board is empty, and the lesson's other pieces go.
void MinigameRedezoTutorialController::LayOutFirstGame() { _minigameRedezoSceneController->Game().Clear(); }
