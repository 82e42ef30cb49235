/*
 * Works out what bounds a rounded box fills, whether two of them lie within a distance of each
 * other, and how far a ray goes before it meets one. The sums are done on the sharp core inside
 * the rounding and the radius is added or taken off, so a capsule counts as a line and a sphere as
 * a point. Pairs with a radius go through the search along a line, two plain boxes through the
 * test for a separating axis.
 */
#include "engine/physics/Shape.h"

namespace {
Vector3 Abs(Vector3 v) {
    return {std::abs(v.x), std::abs(v.y), std::abs(v.z)};
}

Vector3 ToLocalDirection(const Matrix& frame, Vector3 v) {
    return {Dot(v, frame.x), Dot(v, frame.y), Dot(v, frame.z)};
}
Vector3 ToLocal(const Matrix& frame, Vector3 point) {
    return ToLocalDirection(frame, point - frame.at);
}

// From the nearest point of a box around the origin.
Vector3 FromBox(Vector3 point, Vector3 half) {
    return {point.x - std::clamp(point.x, -half.x, half.x),
            point.y - std::clamp(point.y, -half.y, half.y),
            point.z - std::clamp(point.z, -half.z, half.z)};
}

// The distance falls and then grows along the capsule's core, so halving finds the nearest point.
bool IsCapsuleWithin(const Shape& capsule, const Shape& box, float distance) {
    const Vector3 middle = ToLocal(box.frame, capsule.frame.at);
    const Vector3 along = ToLocalDirection(box.frame, capsule.frame.y) * capsule.half.y;
    const float limit = distance * distance;
    float low = -1, high = 1;
    for (const float end : {low, high}) {
        const Vector3 gap = FromBox(middle + along * end, box.half);
        if (gap.LengthSquared() <= limit) return true;
        // Dot(gap, along) has the sign of the distance's slope. At end 1 a slope of 0 or less
        // means it still falls there, at -1 a slope of 0 or more that it already rises. A sphere
        // has an along of zero and so leaves at the first end.
        if (Dot(gap, along) * end <= 0) return false;  // the end itself is nearest
    }
    // Sixteen halvings narrow the span of 2 to about 0.00003 of the half height.
    for (int i = 0; i < 16; ++i) {
        const float t = (low + high) / 2;
        const Vector3 gap = FromBox(middle + along * t, box.half);
        if (gap.LengthSquared() <= limit) return true;
        (Dot(gap, along) > 0 ? high : low) = t;
    }
    return false;
}

// Two boxes are apart when an axis of either, or one across an edge of each, shows a gap.
bool AreBoxesWithin(const Shape& a, const Shape& b, float distance) {
    const Vector3 between = b.frame.at - a.frame.at;
    const Vector3 axesA[] = {a.frame.x, a.frame.y, a.frame.z};
    const Vector3 axesB[] = {b.frame.x, b.frame.y, b.frame.z};
    const auto reach = [](const Shape& box, Vector3 axis) {
        // Half the length of the box's shadow on the axis. With half sizes of 1 and an axis midway
        // between x and y that is 0.71 + 0.71 = 1.41. The axis needs length 1, or the gap could
        // not be compared with the distance.
        return Dot(Abs(ToLocalDirection(box.frame, axis)), box.half);
    };
    const auto isGap = [&](Vector3 axis) {
        return std::abs(Dot(between, axis)) > reach(a, axis) + reach(b, axis) + distance;
    };
    for (const Vector3 axis : axesA)
        if (isGap(axis)) return false;
    for (const Vector3 axis : axesB)
        if (isGap(axis)) return false;
    for (const Vector3 axisA : axesA)
        for (const Vector3 axisB : axesB) {
            const Vector3 across = Cross(axisA, axisB);
            // Edges less than about 0.6 degrees from parallel give no usable direction.
            if (across.LengthSquared() > 1e-4f && isGap(across.Normalized())) return false;
        }
    return true;
}

std::optional<float> MeetBox(Vector3 from, Vector3 direction, float length, Vector3 half) {
    float enter = 0, leave = length;
    const float starts[] = {from.x, from.y, from.z},
                ways[] = {direction.x, direction.y, direction.z}, ends[] = {half.x, half.y, half.z};
    for (int i = 0; i < 3; ++i) {
        if (std::abs(ways[i]) < 1e-8f) {
            if (std::abs(starts[i]) > ends[i]) return {};
            continue;
        }
        // Where the ray crosses the two faces of this axis. From x = -5 along +x with a half size
        // of 1 it enters at 4 and leaves at 6. A box behind the start gets a negative leave, below
        // the 0 that enter begins with.
        const float a = (-ends[i] - starts[i]) / ways[i], b = (ends[i] - starts[i]) / ways[i];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    if (enter > leave) return {};
    return enter;
}
}  // namespace

Bounds Shape::Around() const {
    const Vector3 reach = Abs(frame.x) * half.x + Abs(frame.y) * half.y + Abs(frame.z) * half.z +
                          Vector3::one * radius;
    return {frame.at - reach, frame.at + reach};
}

bool Shape::IsWithin(const Shape& other, float distance) const {
    // Two radii can be summed into the distance because the other's core is then tested as a box,
    // even when it has no width.
    if (radius > 0) return IsCapsuleWithin(*this, other, radius + other.radius + distance);
    if (other.radius > 0) return IsCapsuleWithin(other, *this, other.radius + distance);
    return AreBoxesWithin(*this, other, distance);
}

std::optional<float> Shape::MeetRay(Vector3 from, Vector3 direction, float length) const {
    const Vector3 start = ToLocal(frame, from), way = ToLocalDirection(frame, direction);
    if (FromBox(start, half).LengthSquared() <= radius * radius) return {};
    if (radius == 0) return MeetBox(start, way, length, half);
    // No surface is nearer than the distance, so that far is always safe to go.
    float gone = 0;
    for (int i = 0; i < 64 && gone <= length; ++i) {
        // Adding the gap to the way gone is right only for a direction of length 1.
        const float gap = FromBox(start + way * gone, half).Length() - radius;
        if (gap < 1e-3f) return gone;
        gone += gap;
    }
    return {};
}

bool Shape::IsFinite() const {
    // A NaN or an infinity in one term stays in the sum, and opposite infinities make NaN, so one
    // test does for them together.
    const Vector3 sum = frame.at + half + frame.x + frame.y;
    return std::isfinite(sum.x + sum.y + sum.z + radius);
}
