#include "foundation/view/TransparencySortModeHelper.h"

void TransparencySortModeHelper::UpdateCamera(TransparencySortMode sortMode, Vector3 sortAxis)
{
    // Without an axis of its own a camera keeps the order of the hierarchy.
    if (_camera)
        _camera->SortAxis = sortMode == TransparencySortMode::CustomAxis ? sortAxis.XY() : Vector2{};
}
