/*
 * Does the arithmetic behind turns, poses and blends, each function answering from its arguments
 * alone. Angles come and go in degrees and are radians only around the trigonometric calls.
 * LookRotation builds axes for FromAxes, while SlerpEuler, RotateTowards and the vector Slerp all
 * rest on the quaternion Slerp.
 */
#include "engine/Maths.h"

#include <algorithm>

namespace {
constexpr float tiny = 1e-6f;

float Degrees(float radians) {
    const float degrees = std::fmod(radians / DegreesToRadians, 360.f);
    const float turned = degrees < 0 ? degrees + 360 : degrees;
    // A tiny negative angle plus 360 rounds to exactly 360 in a float, which has to come out as 0.
    return turned >= 360 ? 0 : turned;
}

// Needs unit axes, square to each other. Each branch divides by s, four times a component that is
// surely not small. A half turn about y has a trace of -1 and takes the y branch: s is 4 and the
// result (0, 1, 0, 0).
Quaternion FromAxes(Vector3 x, Vector3 y, Vector3 z) {
    const float trace = x.x + y.y + z.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(y.z - z.y) / s, (z.x - x.z) / s, (x.y - y.x) / s, s / 4};
    }
    if (x.x > y.y && x.x > z.z) {
        const float s = std::sqrt(1 + x.x - y.y - z.z) * 2;
        return {s / 4, (y.x + x.y) / s, (z.x + x.z) / s, (y.z - z.y) / s};
    }
    if (y.y > z.z) {
        const float s = std::sqrt(1 + y.y - x.x - z.z) * 2;
        return {(y.x + x.y) / s, s / 4, (z.y + y.z) / s, (z.x - x.z) / s};
    }
    const float s = std::sqrt(1 + z.z - x.x - y.y) * 2;
    return {(z.x + x.z) / s, (z.y + y.z) / s, s / 4, (x.y - y.x) / s};
}

// Needs a unit vector. It is crossed with an axis it doesn't lie along, so the product always has
// a length to normalize.
Vector3 AnyAcross(Vector3 v) {
    return (std::abs(v.x) < 0.7f ? Cross(Vector3::right, v) : Cross(Vector3::up, v)).Normalized();
}
}  // namespace

Vector3 Vector3::Normalized() const {
    const float length = Length();
    return length > tiny ? *this / length : *this;
}

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    const float half = degrees * DegreesToRadians / 2;
    const Vector3 v = axis.Normalized() * std::sin(half);
    return {v.x, v.y, v.z, std::cos(half)};
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    const Vector3 half = degrees * (DegreesToRadians / 2);
    const Quaternion yaw{0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion pitch{std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion roll{0, 0, std::sin(half.z), std::cos(half.z)};
    return yaw * pitch * roll;
}

Vector3 Quaternion::EulerAngles() const {
    const Vector3 forward = *this * Vector3::forward, right = *this * Vector3::right;
    // Pitch stays within 90 degrees of level: Euler(100, 0, 0) comes back as (80, 180, 180), the
    // same turn.
    const float pitch = Degrees(std::atan2(-forward.y, std::hypot(forward.x, forward.z)));
    // Looking straight up or down, yaw and roll turn about one axis: all of it counts as yaw.
    if (std::abs(forward.y) > 0.99999f) return {pitch, Degrees(std::atan2(-right.z, right.x)), 0};
    const Vector3 up = *this * Vector3::up;
    return {pitch, Degrees(std::atan2(forward.x, forward.z)), Degrees(std::atan2(right.y, up.y))};
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    if (forward.LengthSquared() < tiny * tiny) return {};
    const Vector3 z = forward.Normalized();
    Vector3 x = Cross(up, z);
    // When forward runs along up, their product vanishes and gives no sideways axis, so one is
    // picked.
    x = x.LengthSquared() < tiny ? AnyAcross(z) : x.Normalized();
    return FromAxes(x, Cross(z, x), z);
}

Quaternion Quaternion::FromTo(Vector3 from, Vector3 to) {
    const Vector3 a = from.Normalized(), b = to.Normalized();
    const float cosine = Dot(a, b);
    // For opposite directions both the cross product and 1 + cosine vanish, so a half turn about
    // an axis across them is used.
    if (cosine < -0.99999f) return AngleAxis(180, AnyAcross(a));
    const Vector3 axis = Cross(a, b);
    // This halves the angle without trigonometry: at 90 degrees the axis has length 1 and w is 1,
    // which normalizes to 0.707 each, the sine and cosine of 45.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.Normalized();
}

Matrix Matrix::Pose(Vector3 at, Quaternion turn, Vector3 scale) {
    return {turn * Vector3{scale.x, 0, 0}, turn * Vector3{0, scale.y, 0},
            turn * Vector3{0, 0, scale.z}, at};
}

Matrix Matrix::Inverse() const {
    const float volume = Dot(x, Cross(y, z));
    // A flattened matrix has no inverse; k = 0 makes the whole result zeros instead of infinities.
    const float k = std::abs(volume) > 1e-20f ? 1 / volume : 0;
    const Vector3 a = Cross(y, z) * k, b = Cross(z, x) * k, c = Cross(x, y) * k;
    return {
        {a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {-Dot(a, at), -Dot(b, at), -Dot(c, at)}};
}

float Clamp(float value, float low, float high) {
    return std::min(std::max(value, low), high);
}
float Clamp01(float value) {
    return Clamp(value, 0, 1);
}
float Lerp(float a, float b, float t) {
    return a + (b - a) * Clamp01(t);
}
Vector3 Lerp(Vector3 a, Vector3 b, float t) {
    return a + (b - a) * Clamp01(t);
}

Colour Lerp(Colour a, Colour b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

Vector3 Slerp(Vector3 a, Vector3 b, float t) {
    const float from = a.Length(), to = b.Length();
    if (from < tiny || to < tiny) return Lerp(a, b, t);
    const Quaternion turn = Slerp(Quaternion{}, Quaternion::FromTo(a, b), t);
    return turn * (a / from) * Lerp(from, to, t);
}

Quaternion Slerp(Quaternion a, Quaternion b, float t) {
    t = Clamp01(t);
    float cosine = a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    // b and -b are the same rotation; taking the nearer one makes the blend go the short way.
    if (cosine < 0) {
        b = {-b.x, -b.y, -b.z, -b.w};
        cosine = -cosine;
    }
    float ka = 1 - t, kb = t;
    // Closer together than this, sine nears zero, so the plain weights stay and Normalized mends
    // the length.
    if (cosine < 0.9995f) {
        const float angle = std::acos(cosine), sine = std::sin(angle);
        ka = std::sin(ka * angle) / sine;
        kb = std::sin(kb * angle) / sine;
    }
    return Quaternion{a.x * ka + b.x * kb, a.y * ka + b.y * kb, a.z * ka + b.z * kb,
                      a.w * ka + b.w * kb}
        .Normalized();
}

float LerpAngle(float a, float b, float t) {
    // The remainder lies between -180 and 180: from 350 to 10 it is 20, so halfway gives 360. The
    // sum is not wrapped.
    return a + std::remainder(b - a, 360.f) * Clamp01(t);
}

Vector3 SlerpEuler(Vector3 a, Vector3 b, float t) {
    return Slerp(Quaternion::Euler(a), Quaternion::Euler(b), t).EulerAngles();
}

float MoveTowards(float from, float to, float most) {
    return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}

Vector3 MoveTowards(Vector3 from, Vector3 to, float most) {
    const float distance = Distance(from, to);
    return distance <= most || distance < tiny ? to : from + (to - from) * (most / distance);
}

Quaternion RotateTowards(Quaternion from, Quaternion to, float mostDegrees) {
    const float angle = Angle(from, to);
    return angle <= mostDegrees || angle < tiny ? to : Slerp(from, to, mostDegrees / angle);
}

float Angle(Vector3 a, Vector3 b) {
    // The lengths of a and b cancel out in atan2, which also stays accurate near 0 and 180, where
    // an arc cosine loses digits.
    return std::atan2(Cross(a, b).Length(), Dot(a, b)) / DegreesToRadians;
}

float Angle(Quaternion a, Quaternion b) {
    const Quaternion turn = a.Inverse() * b;
    const float sine = Vector3{turn.x, turn.y, turn.z}.Length();
    return 2 * std::atan2(sine, std::abs(turn.w)) / DegreesToRadians;
}

bool Approximately(float a, float b) {
    // The margin is 1e-6 for values up to 1 and grows with them beyond: 0.001 at 1000.
    return std::abs(a - b) <= std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 1e-6f);
}

bool Approximately(Vector3 a, Vector3 b) {
    return (a - b).LengthSquared() < 1e-10f;
}
