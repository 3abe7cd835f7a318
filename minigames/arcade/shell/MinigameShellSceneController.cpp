#include "minigames/arcade/shell/MinigameShellSceneController.h"

#include "minigames/arcade/shell/MinigameShellConstants.h"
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
    After(_round == 1 ? SecondsUntilInSight : 0, [this] { StartGame(); });
}

void MinigameShellSceneController::StartGame()
{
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
    IncreaseEarnedGoldAmount(MinigameShellConstants::TOKEN_GOLD_INCREASE_AMOUNT);
    IncreaseScore(MinigameShellConstants::TOKEN_SCORE_INCREASE_AMOUNT);
    co_await Seconds(MinigameShellCupController::OpeningSeconds);
    ++_round;
    PrepareGame();
}

Routine MinigameShellSceneController::FindPoop()
{
    co_await Seconds(MinigameShellCupController::OpeningSeconds);
    co_await Seconds(MinigameShellConstants::TOKEN_FINISH_GAME_DELAY_TIME_SECONDS);
    MinigameShellCupShuffleController->OpenAllCups();
    LoseGame(MinigameShellConstants::TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS);
}
