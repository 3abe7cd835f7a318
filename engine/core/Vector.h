#pragma once
#include <cmath>

struct Vector2
{
    float x = 0;
    float y = 0;

    Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
    Vector2 operator*(float f) const { return {x * f, y * f}; }
    Vector2 operator/(float f) const { return {x / f, y / f}; }
    Vector2 operator/(Vector2 o) const { return {x / o.x, y / o.y}; }
    Vector2 operator-() const { return {-x, -y}; }
    Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    bool operator==(const Vector2&) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    Vector2 Normalized() const { return Length() > 0 ? *this / Length() : Vector2{}; }
};

struct Vector3
{
    float x = 0;
    float y = 0;
    float z = 0;

    Vector3() = default;
    Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    Vector2 XY() const { return {x, y}; }
    Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    bool operator==(const Vector3&) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
};

inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }

inline float Clamp01(float t) { return t < 0 ? 0 : t > 1 ? 1 : t; }

// Not clamped, so that eases may overshoot.
inline float Lerp(float a, float b, float t) { return a + (b - a) * t; }
inline Vector2 Lerp(Vector2 a, Vector2 b, float t) { return a + (b - a) * t; }
inline Vector3 Lerp(Vector3 a, Vector3 b, float t) { return a + (b - a) * t; }
