#pragma once
#include "foundation/types/MinigameTypes.h"
#include "foundation/ui/kit/Area.h"

class MinigameGoldBarUI;
class MinigamePowerUpUI;
class PausableGame;

namespace ui
{
// The two buttons, side by side. `bottom` is an area of 1080 units' width and 400 units' height at the lower edge.
Ref<MinigamePowerUpUI> PowerUpButtons(const Area& bottom, MinigameTypes minigame, Ref<PausableGame> game,
                                      Ref<MinigameGoldBarUI> goldBar);
} // namespace ui
