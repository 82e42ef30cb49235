#include "engine/picture/Way.h"

namespace {
constexpr float longestWay = 20;  // in a step: a thousand units a second

// A figure that turns over, or a camera that looks elsewhere, would show a side that nobody has.
bool IsTurnedOver(const Matrix& a, const Matrix& b) {
    return Dot(a.x, b.x) < 0 || Dot(a.y, b.y) < 0 || Dot(a.z, b.z) < 0;
}

// Straight from axis to axis, at the right length: wheels don't shrink as they turn.
Vector3 AxisBetween(Vector3 a, Vector3 b, float share) {
    const Vector3 mixed = a + (b - a) * share;
    const float length = mixed.Length();
    const float wanted = a.Length() * (1 - share) + b.Length() * share;
    return length > 1e-6f ? mixed * (wanted / length) : b;
}
}  // namespace

void Way::TakeStep(const Object& object) {
    const uint32_t changes = object.PoseChanges();
    const Object* const newParent = object.Parent().Get();
    const bool isSame = isKnown && spawnNumber == object.SpawnNumber() && parent == newParent;
    if (isSame && changes == poseChanges && !isMoving) return;  // as most of the scenery
    const Matrix& place = object.World();
    before = isSame ? now : place;
    now = place;
    isMoving = isSame && changes != poseChanges &&
               (now.at - before.at).LengthSquared() < longestWay * longestWay &&
               !IsTurnedOver(before, now);
    isKnown = true;
    parent = newParent;
    poseChanges = changes;
    spawnNumber = object.SpawnNumber();
}

Matrix Way::At(const Object& object, float share) const {
    if (!isMoving || share >= 1 || spawnNumber != object.SpawnNumber()) return object.World();
    return {AxisBetween(before.x, now.x, share), AxisBetween(before.y, now.y, share),
            AxisBetween(before.z, now.z, share), before.at + (now.at - before.at) * share};
}
