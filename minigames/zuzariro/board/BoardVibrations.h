#pragma once
#include <random>

#include "engine/scene/Component.h"
#include "foundation/device/VibrationController.h"
#include "minigames/zuzariro/rules/BoardEvents.h"

// How the phone feels when something begins on the board.
class BoardVibrations : public Component
{
public:
    void Feel(const BoardEvent& event);

protected:
    void OnCreate() override;

private:
    void Vibrate(HapticPresetTypes preset, int count = 1, float interval = 0);
    bool IsHeads() { return _coin() % 2 == 0; }

    Ref<VibrationController> _vibrationController;
    std::minstd_rand _coin; // the board's own chances stay untouched
};
