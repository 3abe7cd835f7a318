#pragma once
#include "engine/ui/Image.h"

class MinigamePowerUpUI;
enum class PowerUpTypes : int;

// Darkens everything but the board and the booster that waits for its tap.
class MinigameSwapBlackoutPowerupController : public Component, public PressHandler
{
public:
    // Set by the scene.
    Ref<MinigamePowerUpUI> _powerUps;
    Ref<SceneObject> _cover;
    Ref<Image> _glow; // behind the button in use

    void ShowBlackout(PowerUpTypes powerUpType, Callback<> onTouched);
    void HideBlackout(PowerUpTypes powerUpType);

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override {}

private:
    Ref<SceneObject> ButtonOf(PowerUpTypes powerUpType) const;

    Callback<> _onTouched;
};
