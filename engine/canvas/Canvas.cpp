#include "engine/canvas/Canvas.h"

#include <algorithm>

#include "engine/render/Screen.h"

Canvas::Canvas()
{
    if (!Object().Rectangle())
        Object().Add<UiRect>();
    Object().Rectangle()->SetRootSource(this);
    Object().SetWorldPlace(this);
}

Canvas::~Canvas()
{
    Object().SetWorldPlace(nullptr);
    if (UiRect* rectangle = Object().Rectangle())
        rectangle->SetRootSource(nullptr);
}

Matrix Canvas::WorldMatrix() const
{
    const float pixelsPerUnit = ScreenPixelsPerUnit();
    if (CoversWindow())
        return Matrix::FromPlace(Screen::Size() / 2, {}, {pixelsPerUnit, pixelsPerUnit, pixelsPerUnit});

    const SceneObject& camera = BoundCamera->Object();
    const float scale = pixelsPerUnit * 2 * BoundCamera->Size() / Screen::Height();
    return Matrix::FromPlace(camera.Position().XY(), camera.Angles(), {scale, scale, scale});
}

Vector2 Canvas::RootSize() const
{
    return Screen::Size() / ScreenPixelsPerUnit();
}

float Canvas::ScreenPixelsPerUnit() const
{
    const float byWidth = Screen::Width() / Reference.x;
    const float byHeight = Screen::Height() / Reference.y;
    switch (FitTo)
    {
    case Fit::Width:
        return byWidth;
    case Fit::Height:
        return byHeight;
    case Fit::Both:
        break;
    }
    return std::min(byWidth, byHeight);
}

Vector2 Canvas::ScreenToCanvas(Vector2 screen) const
{
    return (screen - Screen::Size() / 2) / ScreenPixelsPerUnit();
}

Vector2 Canvas::ScreenToWorld(Vector2 screen) const
{
    return WorldMatrix().Apply(ScreenToCanvas(screen)).XY();
}

Vector2 Canvas::WorldToScreen(Vector2 world) const
{
    return WorldMatrix().Inverse().Apply(world).XY() * ScreenPixelsPerUnit() + Screen::Size() / 2;
}

Vector2 Canvas::FromMainWorld(Vector2 world) const
{
    const auto camera = Camera::Main();
    return camera && camera != BoundCamera ? ScreenToWorld(camera->WorldToScreen(world)) : world;
}

void SafeArea::OnCreate()
{
    OnUpdate();
}

void SafeArea::OnUpdate()
{
    const Rect safe = Screen::SafeArea();
    const Vector2 screen = Screen::Size();
    UiRect& rectangle = *Object().Rectangle();
    rectangle.SetAnchors({safe.min.x / screen.x, safe.min.y / screen.y}, {safe.max.x / screen.x, safe.max.y / screen.y});
    rectangle.SetOffsets({}, {});
}
