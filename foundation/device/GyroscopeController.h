#pragma once
#include "engine/core/Vector.h"
#include "engine/scene/Component.h"

struct Quaternion
{
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;
};

// How the phone is held. Without a gyroscope the arrow keys tilt it; then only gravity changes.
class GyroscopeController : public Component
{
public:
    bool _isGyroscopeDetectionActive = false;
    void SetGyroscopeDetectionStatus(bool isActive) { _isGyroscopeDetectionActive = isActive; }

    // The last readings. Gravity's x runs from -1 to 1 across a full sideways tilt.
    Quaternion GetGyroscopeAttitude() const { return {}; }
    Vector3 GetGyroscopeRotationRate() const { return {}; }
    Vector3 GetGyroscopeRotationRateUnbiased() const { return {}; }
    Vector3 GetGyroscopeUserAcceleration() const { return {}; }
    Vector3 GetGyroscopeGravity() const { return _gyroscopeGravity; }

protected:
    void OnUpdate() override;

private:
    Vector3 _gyroscopeGravity;
};
