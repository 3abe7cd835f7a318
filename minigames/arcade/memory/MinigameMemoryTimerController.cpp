#include "minigames/arcade/memory/MinigameMemoryTimerController.h"

#include "engine/core/SmoothDamp.h"
#include "engine/core/Time.h"

void MinigameMemoryTimerController::SetTimerTime(float timerTime)
{
    _timerTime = _remainingTime = _lerpedTime = timerTime;
    _timerSpeed = 1;
    _referenceVelocity = 0;
    _timerBar->SetShare(timerTime > 0 ? 1 : 0);
}

void MinigameMemoryTimerController::OnUpdate()
{
    if (!_timerStatus || Time::Delta() <= 0)
        return;

    constexpr float smoothTime = 0.075f;
    _remainingTime -= Time::Delta() * _timerSpeed;
    _lerpedTime = SmoothDamp(_lerpedTime, _remainingTime, _referenceVelocity, smoothTime, Time::Delta());
    _timerBar->SetShare(_lerpedTime / _timerTime);
    if (_lerpedTime > 0)
        return;

    _timerStatus = false;
    SetTimerTime(0);
    OnTimerFinished.Raise();
}
