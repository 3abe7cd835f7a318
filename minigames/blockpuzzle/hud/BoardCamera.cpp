/*
 * Fits the camera and the canvases that follow it to the window, anew at each update. WidthInUnits
 * chooses the visible width by the screen's shape, and Fit gives it to both, so that their units
 * stay equal.
 */
#include "minigames/blockpuzzle/hud/BoardCamera.h"

#include <algorithm>

namespace
{
constexpr float TargetAspectRatio = 0.565f;
constexpr Vector2 Phone{1080, 1920};
constexpr float LargestOrthographicSize = 12.2f;
} // namespace

bool BoardCamera::IsScreenWide() const { return _camera->Aspect() > TargetAspectRatio; }

void BoardCamera::Follow(Ref<Canvas> canvas)
{
    canvas->FitTo = Canvas::Fit::Both;
    _canvases.push_back(canvas);
    // At once, so that the new canvas doesn't keep its old reference until the next update.
    Fit();
}

float BoardCamera::WidthInUnits() const
{
    // 1425.6 units with the default multiplier.
    if (IsScreenWide())
        return Phone.x * _sight.wideScreenMultiplier;
    // With the default sight, an aspect of 0.43 gives 1049 units; 0.45 would give 1098 and is held
    // at 1080, 0.4 would give 976 and is raised to 1020.
    const float largestWidth = 2 * LargestOrthographicSize * _camera->Aspect();
    return std::clamp(largestWidth / _sight.boardWidth * Phone.x, _sight.neededWidth, Phone.x);
}

// The banner's own canvas is as wide as a phone's on every screen.
float BoardCamera::BannerHeight() const
{
    constexpr float height = 150;
    const float aspect = _camera->Aspect();
    // Divides the scale of the banner's canvas by that of the canvases here. At an aspect of 0.6
    // and the default sight, the 150 become about 186.
    return height * std::min(aspect / Phone.x, 1 / Phone.y) / std::min(aspect / WidthInUnits(), 1 / Phone.y);
}

void BoardCamera::Fit()
{
    const float width = WidthInUnits();
    _camera->SetArea(Vector2{width, Phone.y} * (_sight.boardWidth / Phone.x));
    for (const auto& canvas : _canvases)
        canvas->Reference = {width, Phone.y};
}

Ref<Camera> ui::BoardCamera(SceneObject& scene, Color background, const BoardSight& sight)
{
    SceneObject& object = scene.AddChild("Camera");
    const auto board = object.Add<::BoardCamera>();
    board->_camera = object.Add<Camera>();
    board->_camera->Background = background;
    board->_sight = sight;
    return board->_camera;
}
