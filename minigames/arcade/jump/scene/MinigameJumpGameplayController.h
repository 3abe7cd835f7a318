#pragma once
#include "engine/core/Event.h"
#include "engine/render/Camera.h"
#include "foundation/device/GyroscopeController.h"
#include "minigames/arcade/jump/scene/MinigameJumpPetController.h"

class MinigameJumpLevelGeneratorController;

// Steers the pet by the phone's tilt, takes it around the edges of the screen, and lets it land.
class MinigameJumpGameplayController : public Component
{
public:
    // Set by the scene.
    Ref<MinigameJumpPetController> _minigameJumpPetController;
    Ref<MinigameJumpLevelGeneratorController> _minigameJumpLevelGeneratorController;
    Ref<GyroscopeController> _gyroscopeController;
    Ref<Camera> _gameCamera;
    float _petDeathYPositionCameraOffset = 1; // below the screen

    Event<> OnPetDied;
    Event<float> OnHeightChanged; // the pet's, above 0

    void PrepareScreenWrapperPetObject();
    void SetGameplayControllerStatus(bool isOn) { _gameplayControllerStatus = isOn; }

protected:
    void OnUpdate() override;
    void OnFixedUpdate() override;

private:
    void Steer();
    void WrapAroundScreen();
    void CheckDeath();
    void TurnPet();
    void Land();

    Ref<JumpPetView> _screenWrapperPetObject;
    float _targetPetRigidbodyVelocityX = 0;
    bool _gameplayControllerStatus = false;
};
