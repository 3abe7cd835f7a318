#pragma once
#include <vector>

#include "engine/core/Vector.h"

// A curve without corners through all of its points, followed at an even speed.
class SmoothCurve
{
public:
    explicit SmoothCurve(std::vector<Vector3> points); // at least one

    Vector3 At(float t) const; // 0 to 1

private:
    Vector3 PointAt(float place) const; // 2.5 lies between the third and the fourth point

    std::vector<Vector3> _points;
    std::vector<float> _lengths; // of the way to each of many places, evenly spread
};
