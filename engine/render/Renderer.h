#pragma once
#include <vector>

#include "engine/core/Matrix.h"
#include "engine/core/Rect.h"
#include "engine/render/DrawList.h"
#include "engine/render/Png.h"
#include "engine/render/Visual.h"

class SortingGroup;

// A visual at its place in the drawing order. For this moment only: nothing here is kept.
struct DrawnVisual
{
    Visual* visual = nullptr;
    Matrix toScreen; // from the visual's own space to pixels of the screen, y up
    float alpha = 1; // of everything above it
    float restingScale = 0; // pixels to a unit of its canvas, before anything on it is scaled
    bool isClipped = false;
    Rect clip; // pixels of the screen

    // Within its bounds and its clip rectangle; it may be transparent there.
    bool Contains(Vector2 screen) const;
};

// Finds everything that is to be seen, sorts it and hands it to the graphics.
class Renderer
{
public:
    // As things stand now, from back to front.
    static const std::vector<DrawnVisual>& VisualsInOrder();
    // The place of an object's frontmost visual, its children's included, among those that
    // VisualsInOrder found last; -1 when it has none.
    static int DrawOrder(const SceneObject& object);

    // Draws to the window what has changed since the last time. Answers whether anything has.
    static bool DrawFrame();
    static void FillList(DrawList& list);
    // What is to be seen now. Empty, with an error in the console, without graphics.
    static Picture TakePicture();
    // The next frame is drawn, whatever it looks like: the window has lost what it showed.
    static void DrawAnew();

private:
    struct Place;
    static void Visit(SceneObject& object, const Place& parent);
    static Place PlaceOf(const SceneObject& object, const Place& parent);
    static void EnterGroup(const SortingGroup& group, Place& place);
    static void AddVisuals(SceneObject& object, const Place& place);
};
