#pragma once
#include "minigames/frame/powerups/BaseMinigamePowerupController.h"

// The two power-ups of a game, of which at most one is active. Without them (a game may leave either empty), or
// while the system is off, asking for one does nothing.
class MinigamePowerupSystemController : public Component
{
public:
    // Set by the scene.
    Ref<BaseMinigamePowerupController> _firstPowerup;  // Type1
    Ref<BaseMinigamePowerupController> _secondPowerup; // Type2

    void UseType1PowerUp() { Use(_firstPowerup, _secondPowerup); } // a second time cancels it
    void UseType2PowerUp() { Use(_secondPowerup, _firstPowerup); }
    void ForceDeactivatePowerUps();
    bool IsAnyPowerUpActive() const { return IsActive(_firstPowerup) || IsActive(_secondPowerup); }

    void SetPowerUpSystemStatus(bool isOn) { _powerupSystemStatus = isOn; }

private:
    static bool IsActive(Ref<BaseMinigamePowerupController> powerup) { return powerup && powerup->IsActive(); }
    void Use(Ref<BaseMinigamePowerupController> powerup, Ref<BaseMinigamePowerupController> other);

    bool _powerupSystemStatus = false;
};
