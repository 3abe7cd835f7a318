#pragma once
#include "foundation/ui/kit/Area.h"

// Where eggs hatch: a hill under the stars, and a cushion on it.
namespace ui
{
// The whole of it, also beyond the safe area. Everything else stands on it.
Area NightScenery(Parent page);

// For the sceneries after the burst too.
Ref<::Image> Hill(const Area& scenery, Color tint);
Ref<::Image> Flowers(const Area& scenery);
Area Twinkles(const Area& scenery, Color color); // a group
Ref<::Image> TurningLight(const Area& scenery, float height, float width, Color color);
} // namespace ui
