#pragma once
#include "minigames/blockpuzzle/scene/BlockTutorialController.h"

class MinigameScoreBarUI;
class MinigameBlastSceneController;
class TutorialSparkles;

// Two boards, each with points of its own.
class MinigameBlastTutorialController : public BlockTutorialController
{
public:
    // Set by the scene.
    Ref<MinigameBlastSceneController> _minigameBlastSceneController;
    Ref<MinigameScoreBarUI> _scoreBar;
    Ref<TutorialSparkles> _sparkles;

    void IncreaseScore(int amount);
    void UpdateScoreBar();

protected:
    void OnStart() override;
    int StepCount() const override;
    void LayOutStep(int step) override;
    BlockCell GoalOf(int step) const override;
    void LayOutFirstGame() override;

private:
    int _tutorialScore = 0;
    int _tutorialHighscore = 0;
};
