#pragma once
#include "engine/scene/Component.h"

// The short vibrations that games ask for by name.
enum class HapticPresetTypes
{
    LightImpact = 4,
    RigidImpact = 7,
    SoftImpact = 8
};

// Makes the phone vibrate, unless the player has switched that off.
class VibrationController : public Component
{
public:
    // Strengths and sharpnesses (frequencies) run from 0 to 1.
    void VibrateConstant(float amplitude, float frequency, float duration);
    void VibrateEmphasis(float amplitude, float frequency); // a single tap
    void VibratePreset(HapticPresetTypes presetType);
    void VibrateDefault();

    // Moves and clears of the puzzles ask for vibrations here; they stay calm for now.
    void VibratePresetInGame(HapticPresetTypes) {}

    // Follows the player's setting.
    void SetHapticStatus(bool status) { _isHapticActive = status; }

private:
    bool _isHapticActive = true;
};
