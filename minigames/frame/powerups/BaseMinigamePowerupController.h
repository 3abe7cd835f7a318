#pragma once
#include "engine/scene/Component.h"

class PowerUpController;

// What a power-up does to the board of its game. It is idle, active (the player aims, or it waits for its moment),
// or in progress: then nothing can cancel it but the end of the game. When it takes effect it spends one with
// PowerUpController::UsePowerUp.
class BaseMinigamePowerupController : public Component
{
public:
    void Activate();
    void Deactivate();
    void ForceDeactivate(); // whatever its state

    bool IsActive() const { return _isActive; }
    bool IsInProgress() const { return _isInProgress; }

protected:
    void OnCreate() override;
    virtual void InitializeVariables();

    virtual void OnActivate() = 0;
    virtual void OnDeactivate() = 0; // also when it never was active
    virtual bool IsActivatable() const { return !_isActive && !_isInProgress; }
    virtual bool IsDeactivatable() const { return _isActive && !_isInProgress; }

    Ref<PowerUpController> _powerUpController;
    float _activeTime = 0;
    bool _isActive = false;
    bool _isInProgress = false;
};
