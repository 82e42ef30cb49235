// Places, turns and colours. The world is left-handed: x right, y up, z forward; positive yaw
// turns +z towards +x, positive pitch looks down. Angles that game code sees are in degrees.
#pragma once

#include <algorithm>
#include <cmath>

constexpr float Pi = 3.14159265358979f;
constexpr float DegreesToRadians = Pi / 180;

struct Vector2 {
    float x = 0, y = 0;

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator*(float k) const { return {x * k, y * k}; }
    constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vector2&) const = default;
    float Length() const { return std::hypot(x, y); }
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    static const Vector3 zero, one, right, up, forward;

    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator*(float k) const { return {x * k, y * k, z * k}; }
    constexpr Vector3 operator*(Vector3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vector3 operator/(float k) const { return {x / k, y / k, z / k}; }
    constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    constexpr Vector3& operator*=(float k) { return *this = *this * k; }
    constexpr bool operator==(const Vector3&) const = default;

    constexpr float LengthSquared() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(LengthSquared()); }
    // A vector without a length stays as it is.
    Vector3 Normalized() const;
};

inline constexpr Vector3 Vector3::zero{0, 0, 0}, Vector3::one{1, 1, 1}, Vector3::right{1, 0, 0},
    Vector3::up{0, 1, 0}, Vector3::forward{0, 0, 1};

constexpr Vector3 operator*(float k, Vector3 v) {
    return v * k;
}
constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}

// Each coordinate by itself: for boxes and their corners.
constexpr Vector2 Min(Vector2 a, Vector2 b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y)};
}
constexpr Vector2 Max(Vector2 a, Vector2 b) {
    return {std::max(a.x, b.x), std::max(a.y, b.y)};
}
constexpr Vector3 Min(Vector3 a, Vector3 b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)};
}
constexpr Vector3 Max(Vector3 a, Vector3 b) {
    return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
}
inline Vector3 Abs(Vector3 v) {
    return {std::abs(v.x), std::abs(v.y), std::abs(v.z)};
}

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    constexpr Vector4 operator+(Vector4 o) const { return {x + o.x, y + o.y, z + o.z, w + o.w}; }
    constexpr Vector4 operator*(float k) const { return {x * k, y * k, z * k, w * k}; }
    constexpr bool operator==(const Vector4&) const = default;
};

constexpr float Dot(Vector4 a, Vector4 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    // Degrees about x (pitch), y (yaw) and z (roll): first roll, then pitch, then yaw.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    // The rotation whose forward axis points along `forward`; none for a vector without a length.
    static Quaternion LookRotation(Vector3 forward, Vector3 up = Vector3::up);
    static Quaternion FromTo(Vector3 from, Vector3 to);

    Vector3 EulerAngles() const;  // each from 0 to below 360
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const {  // here, because every moving part asks for it each frame
        const float length = std::sqrt(x * x + y * y + z * z + w * w);
        if (length < 1e-6f) return {};
        const float k = 1 / length;
        return {x * k, y * k, z * k, w * k};
    }
    constexpr bool operator==(const Quaternion&) const = default;

    constexpr Quaternion operator*(Quaternion o) const {
        return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
                w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
    }
    constexpr Vector3 operator*(Vector3 v) const {
        const Vector3 axis{x, y, z};
        const Vector3 t = 2 * Cross(axis, v);
        return v + w * t + Cross(axis, t);
    }
};

struct Colour {
    float r = 1, g = 1, b = 1, a = 1;
    constexpr Colour operator*(Colour o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const Colour&) const = default;
};

// Three axes and a place: column vectors, so that `m * point` moves a point out of m's space.
struct Matrix {
    Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, at;

    static Matrix Pose(Vector3 at, Quaternion turn, Vector3 scale);
    constexpr Vector3 Direction(Vector3 v) const { return x * v.x + y * v.y + z * v.z; }
    constexpr Vector3 operator*(Vector3 p) const { return Direction(p) + at; }
    constexpr Matrix operator*(const Matrix& m) const {
        return {Direction(m.x), Direction(m.y), Direction(m.z), *this * m.at};
    }
    Matrix Inverse() const;  // an axis without a length comes back as one without a length
};

// What game code asks for every frame.
float Clamp(float value, float low, float high);
float Clamp01(float value);
float Lerp(float a, float b, float t);  // t is held between 0 and 1, as in all of these
Vector3 Lerp(Vector3 a, Vector3 b, float t);
Colour Lerp(Colour a, Colour b, float t);
Vector3 Slerp(Vector3 a, Vector3 b, float t);  // turns the direction and blends the length
Quaternion Slerp(Quaternion a, Quaternion b, float t);
float LerpAngle(float a, float b, float t);         // degrees, the short way
Vector3 SlerpEuler(Vector3 a, Vector3 b, float t);  // Euler degrees, as rotations
float MoveTowards(float from, float to, float most);
Vector3 MoveTowards(Vector3 from, Vector3 to, float most);
Quaternion RotateTowards(Quaternion from, Quaternion to, float mostDegrees);
float Angle(Vector3 a, Vector3 b);        // degrees, 0 to 180
float Angle(Quaternion a, Quaternion b);  // degrees, 0 to 180
bool Approximately(float a, float b);
bool Approximately(Vector3 a, Vector3 b);
