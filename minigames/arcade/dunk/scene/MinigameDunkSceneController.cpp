#include "minigames/arcade/dunk/scene/MinigameDunkSceneController.h"

#include "foundation/device/AudioController.h"
#include "foundation/registry/ControllerManager.h"
#include "minigames/arcade/dunk/court/DunkEffects.h"
#include "minigames/arcade/dunk/court/MinigameDunkBallController.h"
#include "minigames/arcade/dunk/court/MinigameDunkFlipperController.h"
#include "minigames/arcade/dunk/hud/MinigameDunkGameplayFeedbackUI.h"
#include "minigames/arcade/dunk/hud/MinigameDunkGameplayUI.h"
#include "minigames/arcade/dunk/hud/MinigameDunkLevelInfoUI.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkPowerupController.h"
#include "minigames/arcade/dunk/powerups/MinigameDunkTeleporterController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkConstants.h"
#include "minigames/arcade/dunk/scene/MinigameDunkGameplayController.h"
#include "minigames/arcade/dunk/scene/MinigameDunkLevelGeneratorController.h"

using enum MinigameDunkGameStates;

void MinigameDunkSceneController::OnCreate()
{
    ArcadeSceneController::OnCreate();
    InputController->OnTouchDown.Subscribe(this, &MinigameDunkSceneController::OnTouchDown);
    InputController->OnTouchUp.Subscribe(this, &MinigameDunkSceneController::OnTouchUp);
    InputController->OnTouchCancelled.Subscribe(this, &MinigameDunkSceneController::OnTouchUp);
    MinigameDunkBallController->OnHoopDunked.Subscribe(this, &MinigameDunkSceneController::OnHoopDunked);
    MinigameDunkBallController->OnPowerupFound.Subscribe(this, &MinigameDunkSceneController::OnPowerupFound);
    MinigameDunkGameplayController->OnAllHoopsDunked.Subscribe(this, &MinigameDunkSceneController::OnAllHoopsDunked);
    MinigameDunkGameplayController->OnBallDied.Subscribe(this, &MinigameDunkSceneController::OnBallDied);
}

void MinigameDunkSceneController::PrepareGame()
{
    const Vector2 ballSpawnPoint{0, -3};
    _currentGameState = BeforeGame;
    MinigameDunkPowerupController->PreparePowerups();
    MinigameDunkGameplayFeedbackUI->ResetGameplayFeedbackUI();
    MinigameDunkBallController->Object().SetActive(true);
    MinigameDunkBallController->ResetBall(ballSpawnPoint);
    MinigameDunkFlipperController->ResetFlipper();
    MinigameDunkLevelGeneratorController->PrepareLevelGeneration(_level);
    const auto hoops = MinigameDunkLevelGeneratorController->GetInstantiatedHoopList();
    MinigameDunkGameplayController->PrepareGameplay(hoops);
    MinigameDunkLevelInfoUI->PrepareLevelInfoUI(_level, static_cast<int>(hoops.size()));
    MinigameDunkGameplayUI->ShowTapToShootText();
    StartGame();
}

void MinigameDunkSceneController::StartGame()
{
    MinigameDunkGameplayController->ShowFirstHoop();
    MinigameDunkGameplayController->SetCheckBallDeathStatus(true);
    MinigameDunkBallController->ReleaseBall();
    InputController->Lock.Release(this);
}

void MinigameDunkSceneController::OnTouchDown()
{
    if (_currentGameState == BeforeGame)
    {
        _currentGameState = InGame;
        MinigameDunkGameplayUI->HideTapToShootText();
        MinigameDunkPowerupController->StartSpawnPowerupTimer();
    }
    MinigameDunkFlipperController->SetIsFlippingUp(true);
}

void MinigameDunkSceneController::OnTouchUp()
{
    MinigameDunkFlipperController->SetIsFlippingUp(false);
}

void MinigameDunkSceneController::OnHoopDunked()
{
    constexpr float showNextHoopDelay = 0.025f;
    if (_currentGameState != AfterGame)
        After(showNextHoopDelay, [this] { CountDunk(); });
}

void MinigameDunkSceneController::CountDunk()
{
    const bool isDouble =
        MinigameDunkPowerupController->GetActivatedPowerupType() == MinigameDunkPowerupTypes::DoubleDunk;
    const int count = isDouble ? 2 : 1;
    const int hoopIndex = MinigameDunkGameplayController->CurrentHoopIndex();
    ControllerManager::Instance->AudioController->PlaySoundOneShot("toy_hoop");
    IncreaseEarnedGoldAmount(MinigameDunkConstants::TOKEN_GOLD_INCREASE_AMOUNT * count);
    IncreaseScore(MinigameDunkConstants::TOKEN_SCORE_INCREASE_AMOUNT * count);
    for (int i = 0; i < count; ++i)
        MinigameDunkLevelInfoUI->SetIsHoopDunked(hoopIndex + i);
    if (isDouble)
        MinigameDunkPowerupController->UseDoubleDunk();
    MinigameDunkGameplayFeedbackUI->PraiseDunk();
    MinigameDunkGameplayController->ShowNextHoop(count);
}

void MinigameDunkSceneController::OnPowerupFound()
{
    if (_currentGameState != AfterGame)
        MinigameDunkPowerupController->ActivateInstantiatedPowerup(MinigameDunkGameplayController->GetInstantiatedHoopList(),
                                                                   MinigameDunkGameplayController->CurrentHoopIndex());
}

void MinigameDunkSceneController::OnAllHoopsDunked()
{
    constexpr float hideBallDelay = 0.075f;
    constexpr float switchLevelDelay = 1.25f;
    FinishGame();
    ++_level;
    After(hideBallDelay, [this]
    {
        SceneObject& ball = MinigameDunkBallController->Object();
        DunkEffects::Play(DunkEffects::Burst, *ball.Parent(), ball.Position().XY());
        ball.SetActive(false);
    });
    After(switchLevelDelay, [this]
    {
        MinigameDunkLevelGeneratorController->DestroyLevelGeneration();
        PrepareGame();
    });
}

void MinigameDunkSceneController::OnBallDied()
{
    if (MinigameDunkPowerupController->GetActivatedPowerupType() == MinigameDunkPowerupTypes::Teleporter)
        TeleportBall();
    else
        LoseGame(0.5f);
}

void MinigameDunkSceneController::TeleportBall()
{
    constexpr float seconds = 0.5f;
    MinigameDunkGameplayController->SetCheckBallDeathStatus(false);
    MinigameDunkBallController->StopBall();
    MinigameDunkBallController->Object().SetActive(false);
    MinigameDunkTeleporterController->ShowTopPortal();
    After(seconds, [this]
    {
        MinigameDunkTeleporterController->StartOpenTopPortal();
        MinigameDunkTeleporterController->TeleportObjectToTopPortal(MinigameDunkBallController->Object());
        MinigameDunkBallController->Object().SetActive(true);
        MinigameDunkBallController->ReleaseBall();
        MinigameDunkGameplayController->SetCheckBallDeathStatus(true);
    });
}

void MinigameDunkSceneController::FinishGame()
{
    _currentGameState = AfterGame;
    InputController->Lock.Hold(this);
    MinigameDunkGameplayController->SetCheckBallDeathStatus(false);
    MinigameDunkPowerupController->StopPowerups();
}

void MinigameDunkSceneController::StopPlay()
{
    StopRoutines(); // no next level
    FinishGame();
}
