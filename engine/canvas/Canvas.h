#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Sorting.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/UiRect.h"

// The root rectangle of a UI. It lies in the world where its camera looks, so its elements have
// true world places; without a camera it covers the window, and its world is the screen's pixels.
// Its unit is a pixel of the reference resolution.
class Canvas : public SortingGroup, public WorldPlace, public RectSource
{
public:
    enum class Fit
    {
        Width,  // the reference width fills the screen
        Height,
        Both    // the smaller scale of the two
    };

    Vector2 Reference{1080, 1920};
    Fit FitTo = Fit::Width;
    Ref<Camera> BoundCamera;

    Canvas();
    ~Canvas() override;

    Matrix WorldMatrix() const override;
    Vector2 RootSize() const override; // in canvas units
    float ScreenPixelsPerUnit() const;
    Vector2 ScreenToCanvas(Vector2 screen) const; // from the centre

    Vector2 ScreenToWorld(Vector2 screen) const;
    Vector2 WorldToScreen(Vector2 world) const;
    // A place in the main camera's world, seen from this canvas's world.
    Vector2 FromMainWorld(Vector2 world) const;

    Ref<Camera> ShownBy() const override { return BoundCamera; }
    bool CoversWindow() const override { return !BoundCamera; }
};

// Keeps its rectangle inside the screen's safe area.
class SafeArea : public Component
{
protected:
    void OnCreate() override;
    void OnUpdate() override;
};
