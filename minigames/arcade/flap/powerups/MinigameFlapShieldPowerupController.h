#pragma once
#include "minigames/arcade/flap/powerups/MinigameFlapPowerupController.h"

class MinigameFlapPetController;

// Lets the pet fly through pipes; the ground still kills it.
class MinigameFlapShieldPowerupController : public MinigameFlapPowerupController
{
public:
    Ref<MinigameFlapPetController> _pet; // of this game

protected:
    void OnActivate() override;
    void OnDeactivate() override;
    PowerUpTypes Type() const override;
    void OnLastRunStarted() override;

private:
    void PlayShieldSound() const;
};
