#pragma once
#include "engine/scene/Template.h"
#include "foundation/ui/kit/Area.h"

class MinigameCrystalBarUI;
class MinigameGoldBarUI;
class MinigameScoreBarUI;

// The bars of a game. `top` is an area of 1080 units' width at the upper edge; the banner lies over its first 150.
namespace ui
{
Ref<MinigameScoreBarUI> ScoreBar(const Area& top);
Ref<MinigameCrystalBarUI> CrystalBar(const Area& top);
// Half as wide, their upper left corner at x, y.
Ref<MinigameScoreBarUI> SmallScoreBar(const Area& top, float x, float y);
Ref<MinigameCrystalBarUI> SmallCrystalBar(const Area& top, float x, float y);
Ref<MinigameGoldBarUI> GoldBar(const Area& top); // in the banner's place; hidden until something is sold for gold
} // namespace ui

extern const Template CollectedCrystalTemplate; // one that flies into its bar
