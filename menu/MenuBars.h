#pragma once
#include "foundation/ui/kit/Area.h"

class MenuUI;

namespace ui
{
void MenuTopBar(const Area& screen, const Ref<MenuUI>& menu);
void MenuBottomBar(const Area& screen, const Ref<MenuUI>& menu);
} // namespace ui
