#pragma once
#include "engine/pool/ObjectPool.h"
#include "minigames/arcade/dunk/court/MinigameDunkHoopController.h"
#include "minigames/arcade/dunk/court/MinigameDunkPowerupItemController.h"

class MinigameDunkActivePowerupUI;
class MinigameDunkBallController;
class MinigameDunkDoubleDunkController;
class MinigameDunkTeleporterController;

// Power-ups: one floats in the air some time after the first touch; when the ball touches it, it helps for a while.
// The next one comes after that.
class MinigameDunkPowerupController : public Component
{
public:
    // Set by the scene.
    Ref<::MinigameDunkBallController> MinigameDunkBallController;
    Ref<::MinigameDunkTeleporterController> MinigameDunkTeleporterController;
    Ref<::MinigameDunkDoubleDunkController> MinigameDunkDoubleDunkController;
    Ref<::MinigameDunkActivePowerupUI> MinigameDunkActivePowerupUI;
    float _highestItem = 0; // below the counters

    void PreparePowerups(); // for a new level
    void StartSpawnPowerupTimer();
    void StopPowerups(); // at the end of a level; what helps is still to be seen

    void ActivateInstantiatedPowerup(const std::vector<Ref<MinigameDunkHoopController>>& hoops, int currentHoopIndex);
    MinigameDunkPowerupTypes GetActivatedPowerupType() const { return _activatedPowerupType; }
    void UseDoubleDunk(); // its time is over, but it can be seen a moment longer

private:
    void SpawnRandomPowerupItem();
    void SetHoopsAreWide(bool areWide);
    void HideActivePowerupUI();
    void DeactivateActivatedPowerup();

    RoutineHandle _spawnPowerupTimer;
    Pooled<MinigameDunkPowerupItemController> _instantiatedPowerupItem;
    MinigameDunkPowerupTypes _activatedPowerupType = MinigameDunkPowerupTypes::None;
    std::vector<Ref<MinigameDunkHoopController>> _hoops;
};
