#pragma once
#include "engine/scene/SceneObject.h"

namespace ui
{
// What start-up looks like: the whole picture with its camera. Anything added to the scene before it
// lies behind.
void Splash(SceneObject& scene);
} // namespace ui
