#pragma once
#include "engine/clips/ClipPlayer.h"
#include "minigames/arcade/jump/platforms/PlatformController.h"

// Its fuse burns from the beginning. When that is at its end, or somebody lands, it glows for a while and explodes.
class ExplodingPlatformController : public PlatformController
{
public:
    // Set by the template.
    Ref<ClipPlayer> _animator;
    float _explosionTimerDuration = 0.92f;

    void InitializePlatform(Callback<> onExplosionFinished) { _onExplosionFinished = std::move(onExplosionFinished); }
    void StartChargingTimer(float seconds);
    void Push(Body& pet) override;

protected:
    void InitializeVariables() override;
    void ResetPlatform() override;

private:
    void Charge();
    void OnChargingFinished();
    void Explode();
    void OnExplosionFinished();

    RoutineHandle _chargingTimerRoutine;
    RoutineHandle _explosionTimerRoutine;
    Callback<> _onExplosionFinished;
};

extern const Template ExplodingPlatformTemplate;
