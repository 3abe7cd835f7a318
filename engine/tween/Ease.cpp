#include "engine/tween/Ease.h"

#include <cmath>
#include <numbers>

#include "engine/core/Vector.h"

namespace
{
// The curve that accelerates; the other two directions follow from it.
float EaseIn(Ease::Kind kind, float t, float overshoot)
{
    switch (kind)
    {
    case Ease::InSine:
        return 1 - std::cos(t * std::numbers::pi_v<float> / 2);
    case Ease::InQuad:
        return t * t;
    case Ease::InCubic:
        return t * t * t;
    case Ease::InQuart:
        return t * t * t * t;
    case Ease::InQuint:
        return t * t * t * t * t;
    case Ease::InExpo:
        return std::exp2(10 * (t - 1));
    case Ease::InCirc:
        return 1 - std::sqrt(1 - t * t);
    case Ease::InBack:
        return t * t * ((overshoot + 1) * t - overshoot);
    default:
        return t;
    }
}
} // namespace

float Ease::operator()(float t) const
{
    if (_curve)
        return _curve(t);
    if (_kind == Linear || t <= 0 || t >= 1)
        return Clamp01(t);

    // After Linear the kinds stand in threes: in, out, in-out.
    const int place = (_kind - InSine) % 3;
    const Kind in = static_cast<Kind>(_kind - place);
    if (place == 0)
        return EaseIn(in, t, _overshoot);
    if (place == 1)
        return 1 - EaseIn(in, 1 - t, _overshoot);

    // Each half goes only half the way, so it has to swing further for the same overshoot.
    const float overshoot = _overshoot * 1.525f;
    return t < 0.5f ? EaseIn(in, 2 * t, overshoot) / 2 : 1 - EaseIn(in, 2 - 2 * t, overshoot) / 2;
}
