#include "minigames/arcade/shell/MinigameShellSceneController.h"

#include "minigames/arcade/shell/MinigameShellCupShuffleController.h"

void MinigameShellSceneController::OnCreate()
{
    ArcadeSceneController::OnCreate();
    InputController->OnTouchDown.Subscribe(this, [this] { MinigameShellCupShuffleController->StartDetectCup(); });
    MinigameShellCupShuffleController->OnCupSelected.Subscribe(this, &MinigameShellSceneController::OnCupSelected);
}

void MinigameShellSceneController::PrepareGame()
{
    InputController->Lock.Hold(this);
    MinigameShellLevelGeneratorController->GenerateLevel(_round);
    const auto letPlayerChoose = [this] { InputController->Lock.Release(this); };
    MinigameShellCupShuffleController->StartCupShufflingSequence(_round, letPlayerChoose);
}

void MinigameShellSceneController::OnCupSelected(MinigameShellCupController& selectedCup)
{
    InputController->Lock.Hold(this);
    MinigameShellCupShuffleController->OpenCup(selectedCup);
    if (selectedCup.GetIsHoldedItemPet())
    {
        selectedCup.LetHoldedItemJump();
        StartRoutine(FindPet());
    }
    else
        StartRoutine(FindPoop());
}

Routine MinigameShellSceneController::FindPet()
{
    IncreaseEarnedGoldAmount(1);
    IncreaseScore(1);
    co_await Seconds(MinigameShellCupController::OpeningSeconds);
    ++_round;
    PrepareGame();
}

Routine MinigameShellSceneController::FindPoop()
{
    co_await Seconds(MinigameShellCupController::OpeningSeconds + 1);
    MinigameShellCupShuffleController->OpenAllCups();
    LoseGame(1.35f);
}
