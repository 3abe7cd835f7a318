#include "minigames/blockpuzzle/hud/BoardCamera.h"

namespace
{
constexpr float TargetAspectRatio = 0.565f;
constexpr Vector2 Phone{1080, 1920};
} // namespace

bool BoardCamera::IsScreenWide() const { return _camera->Aspect() > TargetAspectRatio; }

void BoardCamera::Follow(Ref<Canvas> canvas)
{
    canvas->FitTo = Canvas::Fit::Both;
    _canvases.push_back(canvas);
    Fit();
}

void BoardCamera::Fit()
{
    const float width = Phone.x * (IsScreenWide() ? _wideScreenOrthographicSizeMultiplier : 1);
    _camera->SetArea(Vector2{width, Phone.y} * (_boardWidth / Phone.x));
    for (const auto& canvas : _canvases)
        canvas->Reference = {width, Phone.y};
}

Ref<Camera> ui::BoardCamera(SceneObject& scene, Color background, float boardWidth, float wideScreenMultiplier)
{
    SceneObject& object = scene.AddChild("Camera");
    const auto board = object.Add<::BoardCamera>();
    board->_camera = object.Add<Camera>();
    board->_camera->Background = background;
    board->_boardWidth = boardWidth;
    board->_wideScreenOrthographicSizeMultiplier = wideScreenMultiplier;
    return board->_camera;
}
