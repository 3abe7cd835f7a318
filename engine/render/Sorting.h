#pragma once
#include <initializer_list>
#include <string>

#include "engine/core/Rect.h"
#include "engine/scene/Component.h"

class Camera;

// The game's sorting layers, from bottom to top.
class SortingLayers
{
public:
    static void Define(std::initializer_list<std::string> names);
    static int Find(const std::string& name); // an unknown name is an error and the lowest layer
};

// Everything below this object is sorted among itself and counts as one element at its own place.
class SortingGroup : public Component
{
public:
    int SortingLayer = 0;
    int Order = 0;

    // The only camera that shows this group; without one every camera does.
    virtual Ref<Camera> ShownBy() const;
    // Drawn on top of all cameras, its world places being pixels of the screen.
    virtual bool CoversWindow() const { return false; }
};

// Changes how everything below an object is drawn: its alpha, or the rectangle it is clipped to.
// Each modifier is handed a new scope; alphas are multiplied and clip rectangles intersected.
struct DrawScope
{
    float alpha = 1;
    bool isClipped = false;
    Rect clip; // in the world
};
class DrawModifier
{
public:
    virtual ~DrawModifier() = default;
    virtual void Modify(DrawScope& scope) const = 0;
};
