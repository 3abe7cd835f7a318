#pragma once
#include "minigames/arcade/frame/ArcadeSceneController.h"
#include "minigames/arcade/memory/MinigameMemoryBoardConfig.h"

class MinigameMemoryCardMatchController;
class MinigameMemoryLevelGeneratorController;
class MinigameMemoryTimerController;

// Pairs of food, found against a clock: board after board, until it runs out.
class MinigameMemorySceneController : public ArcadeSceneController
{
public:
    // Set by the scene.
    Ref<::MinigameMemoryLevelGeneratorController> MinigameMemoryLevelGeneratorController;
    Ref<::MinigameMemoryCardMatchController> MinigameMemoryCardMatchController;
    Ref<::MinigameMemoryTimerController> MinigameMemoryTimerController;

protected:
    void OnCreate() override;
    void PrepareGame() override; // a round
    void StopPlay() override;

private:
    void StartGame();
    void OnPairFound();
    void OnMismatchOpening();
    void OnMismatchClosing();
    void ClearRound();
    void OnTimerFinished();
    void StartNextRound();

    int _round = 1;
    MinigameMemoryBoardConfig _boardConfig;
};
