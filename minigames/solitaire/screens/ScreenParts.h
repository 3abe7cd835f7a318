#pragma once
#include "engine/ui/UiBuilder.h"

// What the templates of the screens have in common.
namespace solitaire
{
template <class Screen>
Ref<Screen> AddScreen(SceneObject& parent, const std::string& name)
{
    SceneObject& object = ui::Box(parent, ui::Fill(), name)->Object();
    const auto screen = object.Add<Screen>();
    screen->_canvasGroup = object.Add<UiGroup>();
    return screen;
}

// Darkens the table and takes the touches that miss the panel.
void AddCover(ui::Parent screen, Callback<> onClick = {});

std::string ScreenPicture(const std::string& name);
} // namespace solitaire
