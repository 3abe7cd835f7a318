/*
 * Holds a colour as four floats, opaque white by default, and makes it from bytes or a hex number.
 * Tinting and blending treat alpha like the other channels.
 */
#pragma once
#include <cstdint>

#include "engine/core/Vector.h"

// Straight (not premultiplied) red, green, blue and alpha, 0 to 1.
struct Color
{
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    static constexpr Color FromBytes(int r, int g, int b, int a = 255)
    {
        return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f};
    }

    // 0x2B2A4C, as designers write it.
    static constexpr Color FromHex(uint32_t rgb, float alpha = 1)
    {
        // 0x2B2A4C splits into 43, 42 and 76, so red is 43 / 255, about 0.17. Bits above the
        // lowest 24 are ignored.
        return {((rgb >> 16) & 255) / 255.0f, ((rgb >> 8) & 255) / 255.0f, (rgb & 255) / 255.0f, alpha};
    }

    static constexpr Color White() { return {1, 1, 1, 1}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    // White leaves the other colour as it is.
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const Color&) const = default;
};

inline Color Lerp(const Color& a, const Color& b, float t)
{
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}
