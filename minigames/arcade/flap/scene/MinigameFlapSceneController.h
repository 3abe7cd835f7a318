#pragma once
#include "minigames/arcade/flap/scene/RudezeZodMinigameProgress.h"
#include "minigames/frame/scene/MinigameSceneController.h"

class MinigameFlapCameraFollowController;
class MinigameFlapGameplayUI;
class MinigameFlapLevelGeneratorController;
class MinigameFlapPetController;
class MinigameFlapShieldPowerupController;

// A flight between pipes: the pet glides until the first tap, then every tap lifts it, and every pipe set that it
// passes is a point.
class MinigameFlapSceneController : public MinigameSceneController<RudezeZodMinigameProgress>
{
public:
    // Set by the scene.
    Ref<::MinigameFlapLevelGeneratorController> MinigameFlapLevelGeneratorController;
    Ref<::MinigameFlapCameraFollowController> MinigameFlapCameraFollowController;
    Ref<::MinigameFlapGameplayUI> MinigameFlapGameplayUI;
    Ref<::MinigameFlapShieldPowerupController> _shieldPowerup;
    Ref<SceneObject> EquippedPetSpawnPointTransform;

    void PauseGameWithUI() override;

protected:
    void PrepareBoard() override;
    void StartNewBoard() override {}
    void StartBoard() override;
    Routine StopBoard() override;
    Routine ReviveBoard() override;
    bool IsLossRestorable() const override { return true; }
    std::string SavedPointsText() const override { return ""; }
    void RegisterEvents() override;
    void OnAppPause(bool isPaused) override;

private:
    void PlacePetAtStart();
    void OnTouchDown();
    void StartFlight();
    void OnScoreTriggerEnter();
    void OnPetDied();
    void ShowPausePopup();
    void PlaySound(const char* clip) const;

    Ref<::MinigameFlapPetController> _pet;
    bool _isGameStarted = false; // the first tap has come
};
