#pragma once
#include "engine/canvas/Canvas.h"

namespace ui
{
// What start-up looks like: the whole picture with its camera. Anything added to the scene before it
// lies behind.
Ref<::Canvas> Splash(SceneObject& scene);
} // namespace ui
