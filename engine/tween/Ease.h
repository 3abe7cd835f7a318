#pragma once
#include <functional>

// How a tween runs from 0 to 1. Without a named ease a tween takes OutQuad.
class Ease
{
public:
    enum Kind
    {
        Linear,
        InSine, OutSine, InOutSine,
        InQuad, OutQuad, InOutQuad,
        InCubic, OutCubic, InOutCubic,
        InQuart, OutQuart, InOutQuart,
        InQuint, OutQuint, InOutQuint,
        InExpo, OutExpo, InOutExpo,
        InCirc, OutCirc, InOutCirc,
        InBack, OutBack, InOutBack
    };

    Ease(Kind kind = OutQuad, float overshoot = 1.70158f) : _kind(kind), _overshoot(overshoot) {}
    explicit Ease(std::function<float(float)> curve) : _curve(std::move(curve)) {}

    float operator()(float t) const;

private:
    Kind _kind = Linear;
    float _overshoot = 0;
    std::function<float(float)> _curve;
};
