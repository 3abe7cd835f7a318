#include "minigames/arcade/memory/MinigameMemorySceneController.h"

#include "minigames/arcade/memory/MinigameMemoryCardMatchController.h"
#include "minigames/arcade/memory/MinigameMemoryConstants.h"
#include "minigames/arcade/memory/MinigameMemoryLevelGeneratorController.h"
#include "minigames/arcade/memory/MinigameMemoryTimerController.h"

void MinigameMemorySceneController::OnCreate()
{
    ArcadeSceneController::OnCreate();
    auto& match = *MinigameMemoryCardMatchController;
    InputController->OnTouchDown.Subscribe(this, [this] { MinigameMemoryCardMatchController->DetectAndOpenCard(); });
    match.OnCardMatchSuccessCardOpeningStarted.Subscribe(this, &MinigameMemorySceneController::OnPairFound);
    match.OnCardMatchFailCardOpeningStarted.Subscribe(this, &MinigameMemorySceneController::OnMismatchOpening);
    match.OnCardMatchFailCardClosingStarted.Subscribe(this, &MinigameMemorySceneController::OnMismatchClosing);
    MinigameMemoryTimerController->OnTimerFinished.Subscribe(this, &MinigameMemorySceneController::OnTimerFinished);
}

void MinigameMemorySceneController::PrepareGame()
{
    InputController->Lock.Hold(this, "round");
    _boardConfig = MinigameMemoryBoardConfig::GetBoardSettingsByLevelId(_round);
    MinigameMemoryLevelGeneratorController->PrepareLevelGeneration(_boardConfig.Row, _boardConfig.Column);
    MinigameMemoryTimerController->SetTimerTime(_boardConfig.TimerTime);
    MinigameMemoryCardMatchController->PrepareCardMatch(
        MinigameMemoryLevelGeneratorController->GetInstantiatedCardList());
    After(_round == 1 ? SecondsUntilInSight : 0,
          [this] { MinigameMemoryCardMatchController->PreviewAllCards([this] { StartGame(); }); });
}

void MinigameMemorySceneController::StartGame()
{
    MinigameMemoryTimerController->SetTimerStatus(true);
    InputController->Lock.Release(this, "round");
}

void MinigameMemorySceneController::OnPairFound()
{
    IncreaseScore(MinigameMemoryConstants::TOKEN_SCORE_INCREASE_AMOUNT);
    IncreaseEarnedGoldAmount(MinigameMemoryConstants::TOKEN_GOLD_INCREASE_AMOUNT);
    MinigameMemoryTimerController->IncreaseRemainingTime(_boardConfig.TimeIncreaseAmount);
    if (MinigameMemoryCardMatchController->IsEveryCardOpened())
        ClearRound();
}

// The clock waits while the player looks at two cards that differ.
void MinigameMemorySceneController::OnMismatchOpening()
{
    InputController->Lock.Hold(this, "mismatch");
    MinigameMemoryTimerController->SetTimerStatus(false);
}

void MinigameMemorySceneController::OnMismatchClosing()
{
    InputController->Lock.Release(this, "mismatch");
    MinigameMemoryTimerController->SetTimerStatus(true);
}

void MinigameMemorySceneController::ClearRound()
{
    InputController->Lock.Hold(this, "round");
    MinigameMemoryTimerController->SetTimerSpeed(_boardConfig.TimerSpeed);
    ++_round;
}

void MinigameMemorySceneController::OnTimerFinished()
{
    if (MinigameMemoryCardMatchController->IsEveryCardOpened())
        MinigameMemoryCardMatchController->CloseAllCards([this] { StartNextRound(); });
    else
        LoseGame(MinigameMemoryConstants::TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS);
}

void MinigameMemorySceneController::StartNextRound()
{
    MinigameMemoryLevelGeneratorController->DestroyLevelGeneration();
    PrepareGame();
}

void MinigameMemorySceneController::StopPlay()
{
    MinigameMemoryTimerController->SetEnabled(false);
}
