#pragma once
#include "engine/core/Vector.h"

// An axis-parallel rectangle, y up.
struct Rect
{
    Vector2 min;
    Vector2 max;

    static Rect FromCentre(Vector2 centre, Vector2 size) { return {centre - size / 2, centre + size / 2}; }

    Vector2 Size() const { return max - min; }
    Vector2 Centre() const { return (min + max) / 2; }
    bool Contains(Vector2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    bool Overlaps(const Rect& other) const
    {
        return min.x < other.max.x && other.min.x < max.x && min.y < other.max.y && other.min.y < max.y;
    }
    bool operator==(const Rect&) const = default;
};
