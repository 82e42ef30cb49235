/*
 * Tells whether two shapes are within a distance of each other, and where a ray meets one. A
 * radius of 0 marks a plain box; with any other, the distance tests take the core as a line along
 * its own y. IsWithin and MeetRay pick the method by that radius, and each method works in the
 * frame of one of the shapes, where a box is square to the axes.
 */
#include "engine/physics/RoundBox.h"

namespace {
// Dot products undo the rotation only because the frame's axes have length 1 and stand square to
// each other.
Vector3 ToLocalDirection(const Matrix& frame, Vector3 v) {
    return {Dot(v, frame.x), Dot(v, frame.y), Dot(v, frame.z)};
}
Vector3 ToLocal(const Matrix& frame, Vector3 point) {
    return ToLocalDirection(frame, point - frame.at);
}

// The way to this point from the nearest one of a box around the origin.
Vector3 FromBox(Vector3 point, Vector3 half) {
    return {point.x - std::clamp(point.x, -half.x, half.x),
            point.y - std::clamp(point.y, -half.y, half.y),
            point.z - std::clamp(point.z, -half.z, half.z)};
}

// The distance falls and then grows along the capsule's core, so halving finds the nearest point.
bool IsCapsuleWithin(const RoundBox& capsule, const RoundBox& box, float distance) {
    const Vector3 middle = ToLocal(box.frame, capsule.frame.at);
    const Vector3 along = ToLocalDirection(box.frame, capsule.frame.y) * capsule.half.y;
    const float limit = distance * distance;
    float low = -1, high = 1;
    for (const float end : {low, high}) {
        const Vector3 gap = FromBox(middle + along * end, box.half);
        if (gap.LengthSquared() <= limit) return true;
        // The sign of this product tells whether the gap grows or shrinks towards the upper end.
        // If it grows from the lower end, or still shrinks at the upper one, no point between is
        // nearer. A sphere's core has no length, so its first end settles it.
        if (Dot(gap, along) * end <= 0) return false;  // the end itself is nearest
    }
    // Sixteen halvings narrow a core 2 units long down to about 0.00003 units.
    for (int i = 0; i < 16; ++i) {
        const float t = (low + high) / 2;
        const Vector3 gap = FromBox(middle + along * t, box.half);
        if (gap.LengthSquared() <= limit) return true;
        (Dot(gap, along) > 0 ? high : low) = t;
    }
    return false;
}

// Two boxes are apart when a gap shows along an axis of either, or along a direction across an edge
// of each. All is reckoned within the first box.
bool AreBoxesWithin(const RoundBox& a, const RoundBox& b, float distance) {
    const Vector3 away = ToLocal(a.frame, b.frame.at);
    const Vector3 axes[] = {ToLocalDirection(a.frame, b.frame.x),
                            ToLocalDirection(a.frame, b.frame.y),
                            ToLocalDirection(a.frame, b.frame.z)};
    // How far both boxes reach together along each axis of the first. With half sizes of 1 and the
    // second turned by 45 degrees about y, that is 1.41 + 1 = 2.41 along x, so centres 2.5 apart
    // in x show a gap.
    const Vector3 reach =
        Abs(axes[0]) * b.half.x + Abs(axes[1]) * b.half.y + Abs(axes[2]) * b.half.z + a.half;
    if (std::abs(away.x) > reach.x + distance || std::abs(away.y) > reach.y + distance ||
        std::abs(away.z) > reach.z + distance)
        return false;

    const float halfs[] = {b.half.x, b.half.y, b.half.z};
    for (int i = 0; i < 3; ++i)
        if (std::abs(Dot(away, axes[i])) > halfs[i] + Dot(Abs(axes[i]), a.half) + distance)
            return false;
    const auto runsAlong = [](Vector3 axis) {
        return std::max({std::abs(axis.x), std::abs(axis.y), std::abs(axis.z)}) > 0.99999f;
    };
    // If two axes run along those of the first box, so does the third, and the edges give no new
    // directions to test.
    if (runsAlong(axes[0]) && runsAlong(axes[1])) return true;

    for (int i = 0; i < 3; ++i) {
        const Vector3 axis = axes[i], next = axes[(i + 1) % 3], last = axes[(i + 2) % 3];
        const float halfNext = halfs[(i + 1) % 3], halfLast = halfs[(i + 2) % 3];
        // These are the cross products of the first box's x, y and z with the axis.
        for (const Vector3 across : {Vector3{0, -axis.z, axis.y}, Vector3{axis.z, 0, -axis.x},
                                     Vector3{-axis.y, axis.x, 0}}) {
            const float length = across.LengthSquared();
            if (length < 1e-4f) continue;  // the edges run side by side
            // The axis itself adds nothing here, since it is at right angles to the direction.
            const float most = Dot(Abs(across), a.half) + std::abs(Dot(across, next)) * halfNext +
                               std::abs(Dot(across, last)) * halfLast;
            // The direction is not of length 1. Both other terms carry its length, so the distance
            // has to as well.
            if (std::abs(Dot(away, across)) > most + distance * std::sqrt(length)) return false;
        }
    }
    return true;
}

std::optional<float> MeetBox(Vector3 from, Vector3 direction, float length, Vector3 half) {
    float enter = 0, leave = length;
    const float starts[] = {from.x, from.y, from.z},
                ways[] = {direction.x, direction.y, direction.z}, ends[] = {half.x, half.y, half.z};
    for (int i = 0; i < 3; ++i) {
        // Such a ray runs along these two faces: it misses unless it starts between them, and
        // dividing by its way would give useless numbers.
        if (std::abs(ways[i]) < 1e-8f) {
            if (std::abs(starts[i]) > ends[i]) return {};
            continue;
        }
        // Each pair of faces bounds a stretch of the ray, and the box is where all stretches
        // overlap. From x = -3 along +x with a half size of 1, it enters at 2 and leaves at 4.
        const float a = (-ends[i] - starts[i]) / ways[i], b = (ends[i] - starts[i]) / ways[i];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    if (enter > leave) return {};
    return enter;
}
}  // namespace

Bounds RoundBox::Around() const {
    const Vector3 reach = Abs(frame.x) * half.x + Abs(frame.y) * half.y + Abs(frame.z) * half.z +
                          Vector3::one * radius;
    return {frame.at - reach, frame.at + reach};
}

bool RoundBox::IsWithin(const RoundBox& other, float distance) const {
    // The capsule is tested as a bare core, so its radius goes into the distance, as does that of
    // the other shape.
    if (radius > 0) return IsCapsuleWithin(*this, other, radius + other.radius + distance);
    if (other.radius > 0) return IsCapsuleWithin(other, *this, other.radius + distance);
    return AreBoxesWithin(*this, other, distance);
}

std::optional<float> RoundBox::MeetRay(Vector3 from, Vector3 direction, float length) const {
    const Vector3 start = ToLocal(frame, from), way = ToLocalDirection(frame, direction);
    // A start inside or on the surface is no hit; otherwise the shape around the origin would
    // answer with distance 0.
    if (FromBox(start, half).LengthSquared() <= radius * radius) return {};
    if (radius == 0) return MeetBox(start, way, length, half);
    // No surface is nearer than the distance, so that far is always safe to go.
    float gone = 0;
    // From 5 units before the middle of a sphere of radius 1, the first step goes 4 and the second
    // finds the surface there. The direction must have length 1, or the steps would be wrong. A
    // ray that is not there after 64 steps counts as a miss.
    for (int i = 0; i < 64 && gone <= length; ++i) {
        const float gap = FromBox(start + way * gone, half).Length() - radius;
        if (gap < 1e-3f) return gone;
        gone += gap;
    }
    return {};
}

bool RoundBox::IsFinite() const {
    // One infinite or undefined term is enough to spoil the sum, since opposite infinities add up
    // to NaN.
    const Vector3 sum = frame.at + half + frame.x + frame.y;
    return std::isfinite(sum.x + sum.y + sum.z + radius);
}
