#pragma once
#include "engine/ui/UiBuilder.h"

// What the templates of the screens have in common.
namespace solitaire
{
// Darkens the table and takes the touches that miss the panel.
void AddCover(ui::Parent screen, Callback<> onClick = {});

std::string ScreenPicture(const std::string& name);
} // namespace solitaire
