#pragma once
#include "engine/canvas/Canvas.h"
#include "engine/ui/UiBuilder.h"

// A canvas that stays while scenes come and go: each new scene's main camera shows it.
class AppCanvas : public Canvas
{
protected:
    void OnCreate() override;

private:
    void FollowMainCamera();
};

namespace ui
{
// On one of GameLayers. 1920 units of height stay in sight on wide screens too.
Ref<::AppCanvas> AppCanvas(Parent parent, const std::string& name, const std::string& sortingLayer);
} // namespace ui
