#pragma once
#include "minigames/arcade/frame/ArcadeSceneController.h"

class GyroscopeController;
class MinigameJumpCameraFollowController;
class MinigameJumpGameplayController;
class MinigameJumpLevelGeneratorController;
class MinigameJumpPetController;

// The pet jumps from platform to platform, as high as it can.
class MinigameJumpSceneController : public ArcadeSceneController
{
public:
    // Set by the scene.
    Ref<::MinigameJumpCameraFollowController> MinigameJumpCameraFollowController;
    Ref<::MinigameJumpLevelGeneratorController> MinigameJumpLevelGeneratorController;
    Ref<::MinigameJumpGameplayController> MinigameJumpGameplayController;
    Ref<::MinigameJumpPetController> MinigameJumpPetController;
    Ref<::GyroscopeController> GyroscopeController;

protected:
    void PrepareGame() override;
    void StopPlay() override { SetPlayStatus(false); }

private:
    void SetPlayStatus(bool isOn);
    void OnHeightChanged(float height);
};
