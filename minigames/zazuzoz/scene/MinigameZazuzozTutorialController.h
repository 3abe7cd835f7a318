#pragma once
#include "minigames/blockpuzzle/scene/BlockTutorialController.h"

class MinigameZazuzozSceneController;

// Three boards, each with one move that empties it.
class MinigameZazuzozTutorialController : public BlockTutorialController
{
public:
    // Set by the scene.
    Ref<MinigameZazuzozSceneController> _minigameZazuzozSceneController;

protected:
    int StepCount() const override;
    void LayOutStep(int step) override;
    std::vector<BlockCell> TargetsOf(int step) const override;
    Vector2 GoalOf(int step) const override;
    void LayOutFirstGame() override;
};
