#pragma once
#include "minigames/arcade/frame/ArcadeSceneController.h"

class MinigameShellCupController;
class MinigameShellCupShuffleController;
class MinigameShellLevelGeneratorController;

// The player's pet hides under a cup, and is to be found after the cups were mixed: round after round, until the
// wrong one is lifted.
class MinigameShellSceneController : public ArcadeSceneController
{
public:
    // Set by the scene.
    Ref<::MinigameShellLevelGeneratorController> MinigameShellLevelGeneratorController;
    Ref<::MinigameShellCupShuffleController> MinigameShellCupShuffleController;

protected:
    int FirstScore() const override { return 1; }
    void OnCreate() override;
    void PrepareGame() override; // a round

private:
    void StartGame();
    void OnCupSelected(MinigameShellCupController& selectedCup);
    Routine FindPet();
    Routine FindPoop();

    int _round = 1;
};
