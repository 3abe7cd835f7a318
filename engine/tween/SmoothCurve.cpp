/*
 * Lays a cubic curve through the points and follows it by length. The constructor adds up short
 * straight steps along the curve; At finds the wanted length among these sums and turns it back
 * into a place for PointAt.
 */
#include "engine/tween/SmoothCurve.h"

#include <algorithm>

namespace
{
constexpr int SamplesPerPoint = 24;

// From b to c; its neighbours a and d tell in which direction it passes them.
Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t)
{
    // The piece that begins at c leaves it in the direction in which this one arrives, so the two
    // meet without a corner.
    const Vector3 leaving = (c - a) / 2;
    const Vector3 arriving = (d - b) / 2;
    const Vector3 way = c - b;
    return b + (leaving + (way * 3 - leaving * 2 - arriving + (leaving + arriving - way * 2) * t) * t) * t;
}
} // namespace

SmoothCurve::SmoothCurve(std::vector<Vector3> points) : _points(std::move(points)), _lengths{0}
{
    // A single point gives no samples; the total stays 0 and At returns that point without calling
    // PointAt.
    const int samples = static_cast<int>(_points.size() - 1) * SamplesPerPoint;
    for (int i = 1; i <= samples; ++i)
    {
        const float step = Distance(PointAt((i - 1.0f) / SamplesPerPoint), PointAt(static_cast<float>(i) / SamplesPerPoint));
        _lengths.push_back(_lengths.back() + step);
    }
}

Vector3 SmoothCurve::At(float t) const
{
    if (t <= 0)
        return _points.front();
    if (t >= 1 || _lengths.back() == 0)
        return _points.back();

    const float length = t * _lengths.back();
    // With lengths 0, 1, 3 and t = 0.5, the length 1.5 lies a quarter into the second step, which
    // gives sample place 1.25. Leaving out the last entry keeps next inside the list.
    const auto next = std::upper_bound(_lengths.begin(), _lengths.end() - 1, length);
    const float before = *(next - 1);
    const auto sample = static_cast<float>(next - _lengths.begin() - 1);
    return PointAt((sample + (length - before) / (*next - before)) / SamplesPerPoint);
}

Vector3 SmoothCurve::PointAt(float place) const
{
    const int last = static_cast<int>(_points.size()) - 1;
    // The last point belongs to the piece before it: of four points, place 3 gives index 2 and t =
    // 1.
    const int index = std::min(static_cast<int>(place), last - 1);
    const Vector3 from = _points[index];
    const Vector3 to = _points[index + 1];
    // Beyond its ends the curve would go straight on.
    const Vector3 before = index > 0 ? _points[index - 1] : from * 2 - to;
    const Vector3 after = index + 1 < last ? _points[index + 2] : to * 2 - from;
    return Between(before, from, to, after, place - static_cast<float>(index));
}
