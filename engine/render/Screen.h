#pragma once
#include "engine/core/Event.h"
#include "engine/core/Rect.h"

// The render resolution. Screen size, safe area, touches (y up) and cameras all use its pixels;
// it is stretched to the window and keeps its share of the native size when that is resized.
class Screen
{
public:
    static int Width();
    static int Height();
    static Vector2 Size();
    static Vector2 NativeSize();
    static Rect SafeArea();

    static void SetResolution(int width, int height);
    static Event<>& Resized();

    // For the window.
    static void SetNative(Vector2 size, Rect safeArea);
};
