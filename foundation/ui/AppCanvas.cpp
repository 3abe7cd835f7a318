#include "foundation/ui/AppCanvas.h"

#include "engine/scene/Scenes.h"

void AppCanvas::OnCreate()
{
    FollowMainCamera();
    Scenes::SceneLoaded().Subscribe(this, [this](const std::string&) { FollowMainCamera(); });
}

void AppCanvas::FollowMainCamera()
{
    if (const auto camera = Camera::Main())
        BoundCamera = camera;
}

Ref<AppCanvas> ui::AppCanvas(Parent parent, const std::string& name, const std::string& sortingLayer)
{
    const auto canvas = parent->AddChild(name).Add<::AppCanvas>();
    canvas->FitTo = Canvas::Fit::Both;
    canvas->SortingLayer = SortingLayers::Find(sortingLayer);
    return canvas;
}
