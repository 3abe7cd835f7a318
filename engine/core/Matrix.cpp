/*
 * Builds, combines, inverts and takes apart transforms held as three axes and an origin. FromPlace
 * turns about z, then x, then y, after scaling along the object's own axes. Angles and Scale read
 * the values back by the same order, so a change to one of the three needs the others changed too.
 */
#include "engine/core/Matrix.h"

#include <algorithm>

namespace
{
constexpr float DegreesPerRadian = 57.29577951308232f;

float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }

Vector3 Cross(Vector3 a, Vector3 b)
{
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}

struct Turn
{
    float sine;
    float cosine;

    explicit Turn(float degrees)
    {
        // The common angles are exact, so that upright things stay on whole pixels.
        const float rest = std::fmod(degrees, 360.0f);
        // The remainder keeps its sign, so both -90 and 270 have to be named; 450 arrives here as
        // 90.
        if (rest == 0)
            sine = 0, cosine = 1;
        else if (rest == 90 || rest == -270)
            sine = 1, cosine = 0;
        else if (rest == 180 || rest == -180)
            sine = 0, cosine = -1;
        else if (rest == 270 || rest == -90)
            sine = -1, cosine = 0;
        else
            sine = std::sin(rest / DegreesPerRadian), cosine = std::cos(rest / DegreesPerRadian);
    }
};
} // namespace

Matrix Matrix::FromPlace(Vector3 position, Vector3 angles, Vector3 scale)
{
    const Turn z(angles.z);
    Matrix m;
    m.axisX = {z.cosine, z.sine, 0};
    m.axisY = {-z.sine, z.cosine, 0};
    // Flat objects skip the tilt, and with it its rounding errors.
    if (angles.x != 0 || angles.y != 0)
    {
        const Turn x(angles.x);
        const Turn y(angles.y);
        const auto tilt = [&](Vector3 v)
        {
            const Vector3 aboutX{v.x, v.y * x.cosine - v.z * x.sine, v.y * x.sine + v.z * x.cosine};
            return Vector3{aboutX.x * y.cosine + aboutX.z * y.sine, aboutX.y, aboutX.z * y.cosine - aboutX.x * y.sine};
        };
        m.axisX = tilt(m.axisX);
        m.axisY = tilt(m.axisY);
        m.axisZ = tilt(m.axisZ);
    }
    // Scaling the turned axes is the same as scaling the object before it turns.
    m.axisX = m.axisX * scale.x;
    m.axisY = m.axisY * scale.y;
    m.axisZ = m.axisZ * scale.z;
    m.origin = position;
    return m;
}

Matrix Matrix::operator*(const Matrix& inner) const
{
    // The right-hand matrix acts first. Its axes are directions and take no offset, its origin is
    // a point and does.
    return {ApplyDirection(inner.axisX), ApplyDirection(inner.axisY), ApplyDirection(inner.axisZ), Apply(inner.origin)};
}

Matrix Matrix::Inverse() const
{
    // An axis scaled to zero counts as a unit one, so that an object flattened along it can still
    // be inverted.
    const auto solid = [](Vector3 axis, Vector3 fallback) { return axis == Vector3{} ? fallback : axis; };
    const Vector3 x = solid(axisX, {1, 0, 0});
    const Vector3 y = solid(axisY, {0, 1, 0});
    const Vector3 z = solid(axisZ, {0, 0, 1});

    Vector3 rowX = Cross(y, z);
    Vector3 rowY = Cross(z, x);
    Vector3 rowZ = Cross(x, y);
    const float determinant = Dot(x, rowX);
    // Axes that lie in one plane have no inverse, and the default matrix is returned.
    if (determinant == 0)
        return {};
    rowX = rowX / determinant;
    rowY = rowY / determinant;
    rowZ = rowZ / determinant;

    Matrix m;
    // The cross products are the rows of the inverse, while the matrix stores columns, so they are
    // transposed here.
    m.axisX = {rowX.x, rowY.x, rowZ.x};
    m.axisY = {rowX.y, rowY.y, rowZ.y};
    m.axisZ = {rowX.z, rowY.z, rowZ.z};
    // Needs the finished axes: the old origin is taken through them and negated, so that it lands
    // on zero.
    m.origin = m.ApplyDirection(origin) * -1;
    return m;
}

Matrix Matrix::WithoutDepth() const
{
    return {axisX.XY(), axisY.XY(), {0, 0, 1}, origin.XY()};
}

Vector3 Matrix::Angles() const
{
    const Vector3 scale = Scale();
    const Vector3 x = axisX / (scale.x != 0 ? scale.x : 1);
    const Vector3 y = axisY / (scale.y != 0 ? scale.y : 1);
    const Vector3 z = axisZ / (scale.z != 0 ? scale.z : 1);
    // Columns of Ry * Rx * Rz.
    const float aboutX = std::asin(std::clamp(-z.y, -1.0f, 1.0f));
    // With x at 90 or -90 degrees, y and z turn about the same line. The whole turn is given to y.
    if (std::fabs(z.y) > 0.99999f)
        return {aboutX * DegreesPerRadian, std::atan2(-x.z, x.x) * DegreesPerRadian, 0};
    return {aboutX * DegreesPerRadian, std::atan2(z.x, z.z) * DegreesPerRadian,
            std::atan2(x.y, y.y) * DegreesPerRadian};
}

Vector3 Matrix::Scale() const
{
    // A mirrored matrix doesn't tell which axis was flipped, so x takes the sign. A scale of (1,
    // -1, 1) comes back as (-1, 1, 1), and Angles makes up for it with a half turn about z.
    const float mirrored = Dot(axisX, Cross(axisY, axisZ)) < 0 ? -1.0f : 1.0f;
    return {axisX.Length() * mirrored, axisY.Length(), axisZ.Length()};
}
