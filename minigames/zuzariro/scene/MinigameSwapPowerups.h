#pragma once
#include "engine/core/Event.h"
#include "minigames/frame/powerups/BaseMinigamePowerupController.h"
#include "minigames/zuzariro/rules/Pieces.h"
#include "minigames/zuzariro/scene/MinigameSwapBlackoutPowerupController.h"

class InputController;
class MinigameSwapPieceMatchController;
enum class PowerUpTypes : int;

// Waits for one tap on the board. It is used up only when that hit a piece that suits.
class MinigameSwapPowerupController : public BaseMinigamePowerupController
{
public:
    // Set by the scene.
    Ref<MinigameSwapPieceMatchController> _pieceMatchController;
    Ref<MinigameSwapBlackoutPowerupController> _blackout;
    Ref<InputController> _inputController;

protected:
    void OnActivate() override;
    void OnDeactivate() override;
    bool IsActivatable() const override;
    virtual PowerUpTypes Type() const = 0;
    virtual bool UseOn(Cell cell) = 0;

private:
    void OnTouchDown();

    Subscription _touchSubscription;
};

// Takes one ordinary piece away.
class MinigameSwapHammerPowerupController : public MinigameSwapPowerupController
{
protected:
    PowerUpTypes Type() const override;
    bool UseOn(Cell cell) override;
};

// Turns any piece into a TNT that goes off.
class MinigameSwapBombPowerupController : public MinigameSwapPowerupController
{
protected:
    PowerUpTypes Type() const override;
    bool UseOn(Cell cell) override;
};
