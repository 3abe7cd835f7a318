#pragma once
#include "engine/canvas/Canvas.h"

// Unused: these fit a scene to very long screens.

// Shows the same width on every screen.
class OrthographicCameraScaler : public Component
{
public:
    // Set by the scene.
    bool _scaleOnlyUltraWide = false;
    float _orthographicCameraScaleMultiplier = 1; // half of the width to show

protected:
    void OnCreate() override;
};

// Gives the canvas another reference resolution.
class UltraWideScreenScaler : public Component
{
public:
    // Set by the scene.
    Ref<Canvas> _canvasScaler;
    Vector2 _ultraWideReferenceResolution;

protected:
    void OnStart() override;
};
