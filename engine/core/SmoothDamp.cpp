#include "engine/core/SmoothDamp.h"

#include <algorithm>

namespace
{
float Length(float v)
{
    return std::abs(v);
}
float Length(Vector2 v)
{
    return v.Length();
}
float Dot(float a, float b)
{
    return a * b;
}
float Dot(Vector2 a, Vector2 b)
{
    return a.x * b.x + a.y * b.y;
}

// A critically damped spring, with a polynomial in place of the exponential function.
template <class T>
T Damp(T position, T target, T& velocity, float smoothTime, float deltaTime, float maxSpeed)
{
    if (deltaTime <= 0)
        return position;

    smoothTime = std::max(0.0001f, smoothTime);
    const float stiffness = 2 / smoothTime;
    const float a = stiffness * deltaTime;
    const float decay = 1 / (1 + a + 0.48f * a * a + 0.235f * a * a * a);

    T distance = position - target;
    const float longest = maxSpeed * smoothTime;
    if (maxSpeed > 0 && Length(distance) > longest)
        distance = distance * (longest / Length(distance));
    const T goal = position - distance;

    const T step = (velocity + distance * stiffness) * deltaTime;
    velocity = (velocity - step * stiffness) * decay;
    const T next = goal + (distance + step) * decay;

    const bool isPastTarget = Dot(target - position, next - target) > 0;
    if (!isPastTarget)
        return next;
    velocity = T{};
    return target;
}
} // namespace

float SmoothDamp(float position, float target, float& velocity, float smoothTime, float deltaTime, float maxSpeed)
{
    return Damp(position, target, velocity, smoothTime, deltaTime, maxSpeed);
}

Vector2 SmoothDamp(Vector2 position, Vector2 target, Vector2& velocity, float smoothTime, float deltaTime,
                   float maxSpeed)
{
    return Damp(position, target, velocity, smoothTime, deltaTime, maxSpeed);
}
