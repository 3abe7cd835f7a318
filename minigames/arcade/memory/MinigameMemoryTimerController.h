#pragma once
#include "engine/core/Event.h"
#include "foundation/ui/kit/ProgressBar.h"

// The clock of a round. Its bar follows softly, and the round ends when that is empty.
class MinigameMemoryTimerController : public Component
{
public:
    // Set by the scene.
    Ref<ProgressBar> _timerBar;

    Event<> OnTimerFinished;

    void SetTimerTime(float timerTime); // full, and at its usual speed
    void IncreaseRemainingTime(float timeAmount) { _remainingTime += timeAmount; }
    void SetTimerStatus(bool isRunning) { _timerStatus = isRunning; }
    void SetTimerSpeed(float timerSpeed) { _timerSpeed = timerSpeed; }

protected:
    void OnUpdate() override;

private:
    bool _timerStatus = false;
    float _timerTime = 0;
    float _remainingTime = 0;
    float _lerpedTime = 0;
    float _timerSpeed = 1;
    float _referenceVelocity = 0;
};
