#pragma once
#include "foundation/ui/kit/Area.h"

namespace ui
{
// The ground of a menu page, also beyond the safe area: "menu/ground_store".
void PageGround(const Area& page, const std::string& sprite);
} // namespace ui
