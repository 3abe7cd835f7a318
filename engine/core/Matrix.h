#pragma once
#include "engine/core/Vector.h"

// An affine transformation in space: three axes and an origin. Drawing uses x and y only.
struct Matrix
{
    Vector3 axisX{1, 0, 0};
    Vector3 axisY{0, 1, 0};
    Vector3 axisZ{0, 0, 1};
    Vector3 origin;

    // Angles in degrees; the turn about z is the innermost, then x, then y.
    static Matrix FromPlace(Vector3 position, Vector3 angles, Vector3 scale);

    Vector3 Apply(Vector3 point) const { return origin + ApplyDirection(point); }
    Vector3 ApplyDirection(Vector3 v) const { return axisX * v.x + axisY * v.y + axisZ * v.z; }
    Matrix operator*(const Matrix& inner) const;
    // A flattened axis (scale 0) is treated as if it had length 1.
    Matrix Inverse() const;
    // As things are seen from the front: what is turned away is narrower there.
    Matrix WithoutDepth() const;
    // Whether it leaves things no width or no height: nobody can see or touch them.
    bool IsFlat() const { return axisX == Vector3{} || axisY == Vector3{}; }

    Vector3 Angles() const;
    Vector3 Scale() const;
    bool operator==(const Matrix&) const = default;
};
