#include "foundation/device/GyroscopeController.h"

#include "engine/input/Input.h"

void GyroscopeController::OnUpdate()
{
    if (!_isGyroscopeDetectionActive)
        return;

    const auto tilt = [](const char* towards, const char* away)
    { return static_cast<float>(Input::IsHeld(towards) - Input::IsHeld(away)); };
    _gyroscopeGravity = Vector2(tilt("Right", "Left"), tilt("Up", "Down")).Normalized();
}
