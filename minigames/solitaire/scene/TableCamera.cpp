#include "minigames/solitaire/scene/TableCamera.h"

#include "engine/render/Screen.h"

void TableCamera::OnCreate()
{
    FitView();
    Screen::Resized().Subscribe(this, [this] { FitView(); });
}
