#include "minigames/arcade/jump/scene/MinigameJumpSceneController.h"

#include <cmath>

#include "foundation/registry/ControllerManager.h"
#include "minigames/arcade/jump/scene/MinigameJumpCameraFollowController.h"
#include "minigames/arcade/jump/scene/MinigameJumpConstants.h"
#include "minigames/arcade/jump/scene/MinigameJumpGameplayController.h"
#include "minigames/arcade/jump/scene/MinigameJumpLevelGeneratorController.h"
#include "pets/generator/PetGeneratorController.h"

using Constants = MinigameJumpConstants;

void MinigameJumpSceneController::PrepareGame()
{
    MinigameJumpPetController->InitializePet(ControllerManager::Instance->PetGeneratorController->EquippedOrDefaultPet());
    MinigameJumpGameplayController->PrepareScreenWrapperPetObject();
    MinigameJumpGameplayController->OnPetDied.Subscribe(this, [this] { LoseGame(Constants::TOKEN_LEVEL_FAIL_POPUP_DELAY_TIME_SECONDS); });
    MinigameJumpGameplayController->OnHeightChanged.Subscribe(this, &MinigameJumpSceneController::OnHeightChanged);
    MinigameJumpLevelGeneratorController->OnCoinGained.Subscribe(this, [this] { IncreaseEarnedGoldAmount(Constants::TOKEN_GOLD_INCREASE_AMOUNT); });
    MinigameJumpLevelGeneratorController->PrepareStarterSpawnPositions();
    MinigameJumpLevelGeneratorController->GenerateLevelUntilScreenFills();
    MinigameJumpCameraFollowController->SetTargetTransform(&MinigameJumpPetController->Object());
    SetPlayStatus(true);
}

void MinigameJumpSceneController::SetPlayStatus(bool isOn)
{
    GyroscopeController->SetGyroscopeDetectionStatus(isOn);
    MinigameJumpGameplayController->SetGameplayControllerStatus(isOn);
    MinigameJumpLevelGeneratorController->SetLevelGenerationStatus(isOn);
    MinigameJumpCameraFollowController->SetFollowTargetStatus(isOn);
}

// Only new heights count.
void MinigameJumpSceneController::OnHeightChanged(float height)
{
    const float score = height * Constants::TOKEN_SCORE_INCREASE_MULTIPLIER;
    if (score > static_cast<float>(GetScore()))
        UpdateScore(static_cast<int>(std::lrint(score)));
}
