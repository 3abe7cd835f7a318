#include "foundation/device/GyroscopeController.h"

#include "engine/input/Input.h"

constexpr float TiltByKeys = 0.25f; // of a full tilt, as people hold a phone

void GyroscopeController::OnUpdate()
{
    if (!_isGyroscopeDetectionActive)
        return;

    const auto tilt = [](const char* towards, const char* away)
    { return static_cast<float>(Input::IsHeld(towards) - Input::IsHeld(away)); };
    _gyroscopeGravity = Vector2(tilt("Right", "Left"), tilt("Up", "Down")).Normalized() * TiltByKeys;
}
