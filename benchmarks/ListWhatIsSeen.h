#pragma once
#include "engine/render/Renderer.h"

// As a frame is drawn, but for the graphics driver.
inline void ListWhatIsSeen()
{
    static DrawList lists[2];
    static int current = 0;
    current = 1 - current;
    Renderer::FillList(lists[current]);
    lists[current].LooksLike(lists[1 - current]);
}
