#pragma once
#include <vector>

#include "engine/core/Color.h"
#include "engine/core/Matrix.h"
#include "engine/core/Rect.h"
#include "engine/scene/Component.h"

// Looks at the world from its object's place, without perspective.
class Camera : public Component
{
public:
    Color Background = Color::Black(); // of the lowest camera; the others draw over what is there
    int Depth = 0; // a higher one draws later
    // Within a sorting layer and order, what lies further along this axis is drawn first;
    // {0, 0} keeps the hierarchy's order.
    Vector2 SortAxis;

    Camera();
    ~Camera() override;

    // Half of the height that it shows, in world units.
    float Size() const;
    void SetSize(float size) { _area = {0, 2 * size}; }
    // At least this much of the world, whatever the shape of the screen: for a board that has to be in
    // sight whole. With {10.8f, 19.2f} sprites are as large as on a canvas that fits both ways.
    void SetArea(Vector2 area) { _area = area; }
    float Aspect() const; // width / height of the screen
    Rect WorldRect() const; // while the camera is upright

    // Screen places are pixels of the render resolution, y up.
    Vector2 ScreenToWorld(Vector2 screen) const;
    Vector2 WorldToScreen(Vector2 world) const;
    Matrix ToScreen() const; // from the world

    static Ref<Camera> Main(); // the first active one
    static std::vector<Ref<Camera>> AllActive(); // by depth

private:
    Vector2 _area{0, 10};
};
