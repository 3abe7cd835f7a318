#pragma once
#include "foundation/ui/kit/Area.h"

// For the scenes in which people who develop try out screens: a list with a row of buttons for each subject.
namespace ui
{
using ScreenButton = std::pair<std::string, Callback<>>;

Area ScreenButtonsList(SceneObject& scene);
void ScreenButtonsRow(const Area& list, const std::string& title, const std::vector<ScreenButton>& buttons);
} // namespace ui
