#pragma once
#include "foundation/ui/kit/Area.h"
#include "minigames/arcade/dunk/court/MinigameDunkPowerupTypes.h"

// Which power-up helps, and for how much longer.
class MinigameDunkActivePowerupUI : public Component
{
public:
    // Set by the scene.
    Ref<Image> _activePowerupIconImage;
    Ref<Image> _activePowerupRemainingTimeCircleImage;

    void ShowActivePowerupUI(MinigameDunkPowerupTypes powerupType, float seconds, Callback<> onTimeUp);
    void HideActivePowerupUI(); // the time stops

private:
    Tween _show;
    Tween _remainingTime;
};

namespace ui
{
Ref<MinigameDunkActivePowerupUI> DunkActivePowerup(const Area& top);
} // namespace ui
