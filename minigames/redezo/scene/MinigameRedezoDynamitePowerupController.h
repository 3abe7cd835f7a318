#pragma once
#include "minigames/blockpuzzle/scene/BlockPowerups.h"

class MinigameRedezoSceneController;

// Blows up the lowest row.
class MinigameRedezoDynamitePowerupController : public BlockPowerupController
{
public:
    // Set by the scene.
    Ref<MinigameRedezoSceneController> _minigameRedezoSceneController;

protected:
    bool IsActivatable() const override;
    Routine Act() override;
};
