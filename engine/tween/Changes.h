#pragma once
#include <cstdint>

// What a tween changes on its target. Of two that change the same, only the later one goes on.
enum class Changes : uint16_t
{
    Nothing = 0, // that others would change too
    PlaceX = 1,
    PlaceY = 2,
    Place = 7,
    ScaleX = 8,
    ScaleY = 16,
    Scale = 56,
    Turn = 64,
    Size = 128,

    // Of one component, not of its whole object.
    Alpha = 256,
    Color = 256 | 512,
    Glow = 1024,
    Fill = 2048,
    Volume = 4096
};
