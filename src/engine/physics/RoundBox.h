// The one form that all colliders have in the world: a box with rounded edges. A plain box has no
// rounding, a capsule no width and depth, a sphere neither height.
#pragma once

#include <algorithm>
#include <optional>

#include "engine/Maths.h"

struct Bounds {
    Vector3 low, high;
    static Bounds Nowhere() { return {Vector3::one * 1e30f, Vector3::one * -1e30f}; }
    bool IsNowhere() const { return low.x > high.x; }
    Bounds With(const Bounds& o) const { return {Min(low, o.low), Max(high, o.high)}; }
    Bounds Grown(float by) const { return {low - Vector3::one * by, high + Vector3::one * by}; }
    bool Meets(const Bounds& o) const {
        return low.z <= o.high.z && o.low.z <= high.z && low.y <= o.high.y && o.low.y <= high.y &&
               low.x <= o.high.x && o.low.x <= high.x;
    }
};

struct RoundBox {
    Matrix frame;  // axes of length 1
    Vector3 half;
    float radius = 0;

    static RoundBox Sphere(Vector3 centre, float radius) {
        return {{.at = centre}, {}, std::max(radius, 1e-4f)};
    }
    static Matrix Frame(Vector3 at, Quaternion turn) {
        return Matrix::Pose(at, turn, Vector3::one);
    }

    Bounds Around() const;
    bool IsWithin(const RoundBox& other, float distance = 0) const;
    // How far a ray goes before it meets this; none when it misses or begins inside.
    std::optional<float> MeetRay(Vector3 from, Vector3 direction, float length) const;
    bool IsFinite() const;
};
