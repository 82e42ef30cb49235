/*
 * Blends rotations as unit quaternions and shapes the pace within a segment. GetSquadIntermediate
 * derives a helper rotation for a marker from its neighbours, and GetQuatSquad mixes the direct
 * blend of two markers with the blend of their helpers.
 */
#include "world/MathUtils.h"

namespace {
// The long way round stays the long way: the path has chosen each marker's sign.
Quaternion Blend(Quaternion p, Quaternion q, float t) {
    constexpr float nearly = 1e-5f;
    const float cosine = p.x * q.x + p.y * q.y + p.z * q.z + p.w * q.w;
    float ofP = 1 - t, ofQ = t;
    if (1 + cosine <= nearly) {  // opposite: by way of a rotation between them
        ofP = std::sin((1 - t) * Pi / 2);
        ofQ = std::sin(t * Pi / 2);
        // This is at right angles to p, as the products cancel out in pairs. Between exact
        // opposites the sine of the other branch would be 0 and divide by zero.
        q = {-p.y, p.x, -p.w, p.z};
    } else if (1 - cosine > nearly) {
        const float angle = std::acos(cosine);
        ofP = std::sin((1 - t) * angle) / std::sin(angle);
        ofQ = std::sin(t * angle) / std::sin(angle);
    }
    return {ofP * p.x + ofQ * q.x, ofP * p.y + ofQ * q.y, ofP * p.z + ofQ * q.z,
            ofP * p.w + ofQ * q.w};
}

constexpr float tooSmall = 1e-4f;

Vector3 Logarithm(Quaternion q) {
    const Vector3 axis{q.x, q.y, q.z};
    // Rounding can push w past 1, where acos gives NaN.
    if (std::abs(q.w) >= 1) return axis;
    const float angle = std::acos(q.w), sine = std::sin(angle);
    return std::abs(sine) > tooSmall ? axis * (angle / sine) : axis;
}

Quaternion Exponential(Vector3 v) {
    const float angle = v.Length(), sine = std::sin(angle);
    const Vector3 axis = std::abs(sine) > tooSmall ? v * (sine / angle) : v;
    return {axis.x, axis.y, axis.z, std::cos(angle)};
}
}  // namespace

// The parts are divided by whole so that they join up and end at 1. With k1 = 0.25 and k2 = 0.75,
// whole is about 0.818, and t of 0.25, 0.5 and 0.75 give about 0.19, 0.5 and 0.81. With k1 = 0 and
// k2 = 1 a t from 0 to 1 comes back unchanged, and no division by k1 or 1 - k2 is reached.
float MathUtils::Ease(float t, float k1, float k2) {
    if (t >= 1) return 1;
    constexpr float turn = 2 / Pi;
    const float whole = k1 * turn + k2 - k1 + (1 - k2) * turn;
    if (t < k1) return k1 * turn * (std::sin(t / k1 * Pi / 2 - Pi / 2) + 1) / whole;
    if (t < k2) return (k1 * turn + t - k1) / whole;
    const float out = (1 - k2) * turn * std::sin((t - k2) / (1 - k2) * Pi / 2);
    return (k1 * turn + k2 - k1 + out) / whole;
}

Quaternion MathUtils::GetQuatSquad(float t, Quaternion q0, Quaternion q1, Quaternion a0,
                                   Quaternion a1) {
    // The helpers' weight is 0 at both ends, which leaves q0 and q1 alone there, and 0.5 in the
    // middle.
    return Blend(Blend(q0, q1, t), Blend(a0, a1, t), 2 * t * (1 - t));
}

Quaternion MathUtils::GetSquadIntermediate(Quaternion before, Quaternion at, Quaternion after) {
    const Quaternion back = at.Inverse();
    return at * Exponential((Logarithm(back * before) + Logarithm(back * after)) * -0.25f);
}
