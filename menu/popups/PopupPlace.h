#pragma once
#include "engine/ui/UiBuilder.h"

namespace ui
{
// On a popup: x counts from the middle of its panel, y from the upper edge down, to the element's middle.
inline Place OnPopup(float x, float y, float width = 0, float height = 0)
{
    return {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {x, -y}, {width, height}};
}

// The paper of a popup whose upper edge lies this far above the middle of the screen.
inline Place PopupPaper(float width, float height, float upperEdge)
{
    return {{0.5f, 0.5f}, {0.5f, 0.5f}, {0.5f, 1}, {0, upperEdge}, {width, height}};
}
} // namespace ui
