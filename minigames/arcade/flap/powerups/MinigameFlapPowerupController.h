#pragma once
#include "engine/core/Event.h"
#include "minigames/frame/powerups/BaseMinigamePowerupController.h"

class MinigameFlapLevelGeneratorController;
enum class PowerUpTypes : int;

// Takes effect at once, and lasts until the second run of crystals after it has begun. Nobody can end it earlier.
class MinigameFlapPowerupController : public BaseMinigamePowerupController
{
public:
    // Set by the scene.
    Ref<MinigameFlapLevelGeneratorController> _levelGenerator;

protected:
    void OnActivate() override;
    void OnDeactivate() override;

    virtual PowerUpTypes Type() const = 0;
    virtual void OnLastRunStarted() = 0; // it ends a little later, with End
    void End();

    static constexpr float SecondsInLastRun = 2.4f;

private:
    void OnBonusLevelStarted();

    int _bonusLevelStartedCount = 0;
    Subscription _bonusLevelSubscription;
};
