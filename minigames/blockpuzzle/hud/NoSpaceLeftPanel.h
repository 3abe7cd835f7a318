#pragma once
#include "minigames/frame/hud/NoMoreMovesPanelUI.h"

namespace ui
{
// Says why a block puzzle is lost, with a picture on a glow of this color.
Ref<NoMoreMovesPanelUI> NoSpaceLeftPanel(Parent hud, const std::string& picture, Color glow);
} // namespace ui
