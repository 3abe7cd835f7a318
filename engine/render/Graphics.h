#pragma once
#include "engine/core/Vector.h"
#include "engine/render/Png.h"

class DrawList;

// OpenGL ES 2, or desktop OpenGL 2.1: one shader for everything that is drawn.
class Graphics
{
public:
    // With the window's context current. False, with an error in the console, when it can't draw.
    static bool Start();
    static void Stop();
    static bool IsReady();
    // Whether textures of any size can have smaller versions of themselves.
    static bool HasSmallerVersions();

    // To the window. A list of another size than the window is stretched to it.
    static void Draw(const DrawList& list, Vector2 windowSize);
    // The same as a picture.
    static Picture TakePicture(const DrawList& list);
};
