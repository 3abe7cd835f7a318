#pragma once
#include "backend/records/PowerUps.h"
#include "minigames/frame/powerups/BaseMinigamePowerupController.h"

class BlockPuzzleSceneController;

// The base of the block puzzles' power-ups. While a piece is in the hand, or the board isn't at rest, they are refused
// and cost nothing.
class BlockPowerupController : public BaseMinigamePowerupController
{
public:
    // Set by the scene.
    Ref<BlockPuzzleSceneController> _minigame;

protected:
    void OnActivate() override;
    void OnDeactivate() override {}
    bool IsActivatable() const override;

    virtual Routine Act() = 0; // until all lies still again; then the game goes on, or is lost
    void Spend(PowerUpTypes type);

private:
    Routine ActAndGoOn();
};

// Other pieces on offer.
class BlockShufflePowerupController : public BlockPowerupController
{
protected:
    bool IsActivatable() const override;
    Routine Act() override;
};

// Everything falls down, and what is full then is cleared.
class BlockMagnetPowerupController : public BlockPowerupController
{
protected:
    void OnDeactivate() override;
    bool IsActivatable() const override;
    Routine Act() override;
};
