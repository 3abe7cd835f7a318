#pragma once
#include "foundation/ui/GameLayers.h"
#include "foundation/ui/WholeScreenImage.h"

namespace ui
{
// The picture behind everything, as large as the screen wherever the camera looks.
inline Ref<::Image> ArcadeGround(SceneObject& scene, const Ref<Camera>& camera, Sprite sprite)
{
    const auto canvas = ui::Canvas(scene, "Ground", camera, GameLayers::Board, -20);
    canvas->FitTo = ::Canvas::Fit::Both;
    const auto picture = WholeScreenImage(canvas, sprite);
    picture->TakesTouches = false;
    return picture;
}
} // namespace ui
