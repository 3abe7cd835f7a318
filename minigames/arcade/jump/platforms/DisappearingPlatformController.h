#pragma once
#include "minigames/arcade/jump/platforms/PlatformController.h"

// Carries once, then it fades.
class DisappearingPlatformController : public PlatformController
{
public:
    // Set by the template.
    float _disappearingDuration = 0.1f;

    void InitializePlatform(Callback<> onDisappearingFinished) { _onDisappearingFinished = std::move(onDisappearingFinished); }
    void Push(Body& pet) override;

protected:
    void InitializeVariables() override;
    void ResetPlatform() override;

private:
    TweenSlot _disappearTween{this};
    Callback<> _onDisappearingFinished;
};

extern const Template DisappearingPlatformTemplate;
