/*
 * Turns off the Visual found on its object at start, if any.
 */
#include "foundation/view/HideTilemapColliderOnPlay.h"

#include "engine/scene/SceneObject.h"

void HideTilemapColliderOnPlay::OnStart()
{
    if (auto tilemapRenderer = Object().Find<Visual>())
        tilemapRenderer->SetEnabled(false);
}
