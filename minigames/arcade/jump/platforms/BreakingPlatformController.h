#pragma once
#include "engine/clips/ClipPlayer.h"
#include "minigames/arcade/jump/platforms/PlatformController.h"

// Carries nobody: it breaks in two and falls.
class BreakingPlatformController : public PlatformController
{
public:
    // Set by the template.
    Ref<ClipPlayer> _animator;
    float _fallingDownVelocity = -15;

    void InitializePlatform(Callback<> onBreakingFinished) { _onBreakingFinished = std::move(onBreakingFinished); }
    void Push(Body& pet) override;

protected:
    void InitializeVariables() override;
    void ResetPlatform() override;

private:
    void OnBreakingFinished();

    Callback<> _onBreakingFinished;
};

extern const Template BreakingPlatformTemplate;
extern const Template MovingBreakingPlatformTemplate;
