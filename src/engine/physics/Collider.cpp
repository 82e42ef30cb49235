/*
 * Gives boxes and capsules one common shape in the world: a box with a radius around it, worked
 * out afresh from the object's transform on each call.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/RoundBox.h"
#include "engine/physics/Space.h"

BIND(Collider, Component) {
    FIELDS(isTrigger, centre);
}
BIND(BoxCollider, Collider) {
    FIELD(size);
}
BIND_ENUM(CapsuleCollider::Axis, X, Y, Z)
BIND(CapsuleCollider, Collider) {
    FIELDS(radius, height, axis);
}

void Collider::OnShow() {
    Space::Get().Add(*this);
}
void Collider::OnHide() {
    Space::Get().Remove(*this);
}

namespace {
// Sizes never turn negative when a model is mirrored.
Vector3 Size(const Object& object) {
    return Abs(object.Scale());
}
}  // namespace

RoundBox BoxCollider::WorldShape() const {
    return {RoundBox::Frame(object.ToWorld(centre), object.Rotation()), size * 0.5f * Size(object)};
}

RoundBox CapsuleCollider::WorldShape() const {
    const Vector3 scale = Size(object);
    Matrix frame = RoundBox::Frame(object.ToWorld(centre), object.Rotation());
    float along = scale.y, across = std::max(scale.x, scale.z);
    if (axis == Axis::X) {
        // A capsule's core runs along the frame's y, so the chosen axis is put there; turning z
        // round keeps the frame from being mirrored.
        frame = {frame.y, frame.x, -frame.z, frame.at};
        along = scale.x;
        across = std::max(scale.y, scale.z);
    } else if (axis == Axis::Z) {
        frame = {-frame.x, frame.z, frame.y, frame.at};
        along = scale.z;
        across = std::max(scale.x, scale.y);
    }
    // Never 0, for RoundBox takes a radius of 0 as a plain box.
    const float thickness = std::max(radius * across, 1e-4f);
    // Radius 0.5 and height 2 at scale 1 leave a half core of 0.5.
    return {frame, {0, std::max(height / 2 * along - thickness, 0.f), 0}, thickness};
}
