#pragma once
#include <vector>

#include "engine/scene/UiRect.h"

struct Margins
{
    float left = 0;
    float top = 0;
    float right = 0;
    float bottom = 0;

    Margins() = default;
    Margins(float all) : left(all), top(all), right(all), bottom(all) {}
    Margins(float left, float top, float right, float bottom) : left(left), top(top), right(right), bottom(bottom) {}
};

// Gives rectangles their places and sizes: once a frame, before drawing, or at once with LayOutNow.
// What lies further inside is arranged first, since sizes follow from it.
class Layout : public Component
{
public:
    Layout();
    ~Layout() override;

    void LayOutNow(); // with everything below it

    // For the frame loop.
    static void LayOutAll();

protected:
    virtual void Arrange() = 0;
    UiRect& Rectangle() const;

private:
    static void LayOutInside(const SceneObject* object);
};

// Arranges its active children in their order, whatever their scale.
class LayoutGroup : public Layout
{
public:
    Margins Padding;
    Vector2 Spacing;
    // Takes the size of what is inside: a row its width, a column and a grid their height. The
    // content of a scroll view needs it.
    bool FitsContent = true;

protected:
    std::vector<UiRect*> Elements() const;
};

// From top to bottom.
class VerticalLayout : public LayoutGroup
{
public:
    bool StretchesWidth = true; // else its elements keep their width and stand in the middle

protected:
    void Arrange() override;
};

// From left to right, in the middle of the height.
class HorizontalLayout : public LayoutGroup
{
protected:
    void Arrange() override;
};

// Rows of equal cells; the whole grid stands in the middle of the width.
class GridLayout : public LayoutGroup
{
public:
    Vector2 CellSize{100, 100};
    int Columns = 0; // 0: as many as fit

protected:
    void Arrange() override;
};
