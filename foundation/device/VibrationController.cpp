#include "foundation/device/VibrationController.h"

#include "engine/app/Device.h"

void VibrationController::VibrateConstant(float amplitude, float frequency, float duration)
{
    if (_isHapticActive)
        Device::Vibrate(amplitude, frequency, duration);
}

void VibrationController::VibrateEmphasis(float amplitude, float frequency)
{
    VibrateConstant(amplitude, frequency, 0);
}

void VibrationController::VibratePreset(HapticPresetTypes presetType)
{
    switch (presetType)
    {
    case HapticPresetTypes::LightImpact: return VibrateEmphasis(0.4f, 0.5f);
    case HapticPresetTypes::RigidImpact: return VibrateEmphasis(0.8f, 1);
    case HapticPresetTypes::SoftImpact: return VibrateEmphasis(0.6f, 0.1f);
    }
}

void VibrationController::VibrateDefault()
{
    VibrateEmphasis(0.3f, 0.5f);
}
