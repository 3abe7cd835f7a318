#include <cmath>
#include <utility>

#include "foundation/util/CommonUtil.h"

int CommonUtil::RoundCrystalCountToInt(float crystalCount)
{
    const float whole = std::floor(crystalCount);
    const bool goesUp = crystalCount >= 0 && crystalCount - whole > 0.5f;
    return static_cast<int>(whole) + (goesUp ? 1 : 0);
}

float CommonUtil::PrecisionRoundFloat(float floatToPrecise, int precision)
{
    const float power = static_cast<float>(std::pow(10.0, precision));
    return std::nearbyint(floatToPrecise * power) / power; // a tie goes to the even number
}

Vector2 CommonUtil::PrecisionRoundVector(Vector2 vectorToPrecise, int precision)
{
    return {PrecisionRoundFloat(vectorToPrecise.x, precision), PrecisionRoundFloat(vectorToPrecise.y, precision)};
}

int CommonUtil::CalculateFibonacci(int iterations)
{
    if (iterations < 3)
        return 0;

    int64_t previous = 1;
    int64_t current = 1;
    for (int i = 3; i < iterations && current < INT32_MAX; ++i)
        previous = std::exchange(current, previous + current);
    return static_cast<int>(std::min<int64_t>(current, INT32_MAX));
}

int CommonUtil::CalculateFibonacciWithAddValue(int iterations, int addValue)
{
    return static_cast<int>(std::min<int64_t>(int64_t{addValue} + CalculateFibonacci(iterations), INT32_MAX));
}

Vector3 CommonUtil::GetComplementaryAngle(float angle, Vector3 referenceEulerAngles)
{
    return {0, -std::fmod(referenceEulerAngles.y, angle), 0};
}
