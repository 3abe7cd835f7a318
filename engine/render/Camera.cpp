/*
 * Keeps a list of the cameras that exist and converts between world and screen. A camera enters
 * the list when constructed and leaves it when destroyed; Main and AllActive filter it anew at
 * each call. Size fits the wanted area to the screen's shape, and ToScreen builds on it for both
 * directions.
 */
#include "engine/render/Camera.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"

namespace
{
// In the order in which they were built. One can be asked for before its OnEnable has run.
std::vector<Camera*>& AllCameras()
{
    static std::vector<Camera*> cameras;
    return cameras;
}

bool IsActive(const Camera* camera)
{
    return !camera->IsDestroyed() && camera->IsActiveAndEnabled();
}
} // namespace

Camera::Camera()
{
    AllCameras().push_back(this);
}

Camera::~Camera()
{
    std::erase(AllCameras(), this);
}

float Camera::Size() const
{
    // The side that needs more height wins: an area of {10.8, 19.2} at aspect 0.5 needs 21.6, so
    // Size is 10.8. SetSize leaves the width 0, so there the height decides.
    return std::max(_area.y, _area.x / Aspect()) / 2;
}

float Camera::Aspect() const
{
    return Screen::Size().x / Screen::Size().y;
}

Rect Camera::WorldRect() const
{
    return Rect::FromCentre(Object().Position().XY(), {2 * Size() * Aspect(), 2 * Size()});
}

Vector2 Camera::ScreenToWorld(Vector2 screen) const
{
    return ToScreen().Inverse().Apply(screen).XY();
}

Vector2 Camera::WorldToScreen(Vector2 world) const
{
    return ToScreen().Apply(world).XY();
}

Matrix Camera::ToScreen() const
{
    const Vector2 screen = Screen::Size();
    const float scale = screen.y / (2 * Size());
    const Matrix pixels = Matrix::FromPlace(screen / 2, {}, {scale, scale, 1});
    // Read from the right: the camera's place goes to the origin, then is scaled and moved to
    // mid-screen. With 1000 pixels of height and Size 5, a unit is 100 pixels.
    return pixels * Matrix::FromPlace(Object().Position().XY(), {0, 0, Object().Angles().z}, {1, 1, 1}).Inverse();
}

Ref<Camera> Camera::Main()
{
    const auto found = std::find_if(AllCameras().begin(), AllCameras().end(), IsActive);
    return found == AllCameras().end() ? nullptr : *found;
}

std::vector<Ref<Camera>> Camera::AllActive()
{
    std::vector<Ref<Camera>> active;
    for (Camera* camera : AllCameras())
        if (IsActive(camera))
            active.push_back(camera);
    // Stable, so cameras of equal depth stay in the order in which they were built.
    std::stable_sort(active.begin(), active.end(), [](const auto& a, const auto& b) { return a->Depth < b->Depth; });
    return active;
}
