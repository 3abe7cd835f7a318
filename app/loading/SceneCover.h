#pragma once

class SceneLoadingController;

namespace ui
{
// Gives the controller what it covers the screen with. It lies above everything, takes the touches
// and stays across scene loads.
void AddSceneCover(SceneLoadingController& controller);
} // namespace ui
