/*
 * Works out world poses from local ones when asked and keeps them until something changes. The
 * local setters and Attach call Changed, which marks this transform and all below it stale; World
 * then rebuilds what is stale, parents first. Setters in world terms convert into the parent's
 * space and end in the local setters, so they need no marking of their own.
 */
#include "engine/Transform.h"

#include <algorithm>

#include "engine/Log.h"
#include "engine/Object.h"
#include "engine/World.h"

const Matrix& Transform::World() const {
    if (!isWorldStale) return world;
    world = Matrix::Pose(localPosition, localRotation, localScale);
    worldRotation = localRotation;
    if (parent) {
        // This call also freshens parent->worldRotation, which the next line reads directly, so
        // the order matters.
        world = parent->World() * world;
        worldRotation = parent->worldRotation * localRotation;
    }
    isWorldStale = false;
    return world;
}

// What is stale has only stale things below it, so the walk can stop there.
void Transform::Changed() {
    if (isWorldStale) return;
    isWorldStale = true;
    // Further changes before the next read neither count nor reach the watcher: moving twice
    // without a read adds 1.
    ++poseChanges;
    if (watcher) watcher->OnMoved();
    for (Object* child : children) static_cast<Transform*>(child)->Changed();
}

uint32_t Transform::PoseChanges() const {
    // Clears the stale mark, so that the next change counts again. Without it, someone comparing
    // counts could miss a later move.
    World();
    return poseChanges;
}

Vector3 Transform::Position() const {
    return World().at;
}

Quaternion Transform::Rotation() const {
    World();
    return worldRotation;
}

Vector3 Transform::EulerAngles() const {
    return Rotation().EulerAngles();
}

Vector3 Transform::Scale() const {
    Vector3 scale = localScale;
    for (const Transform* each = parent; each; each = each->parent)
        scale = scale * each->localScale;
    return scale;
}

void Transform::SetPosition(Vector3 position) {
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
    // World rotation is parent times local, so the parent's inverse goes on the left.
    SetLocalRotation(parent ? parent->Rotation().Inverse() * rotation : rotation);
}

void Transform::SetPose(Vector3 position, Quaternion rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

void Transform::SetLocalPosition(Vector3 position) {
    if (position == localPosition) return;
    localPosition = position;
    Changed();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    if (rotation == localRotation) return;
    localRotation = rotation.Normalized();
    Changed();
}

void Transform::SetLocalScale(Vector3 scale) {
    if (scale == localScale) return;
    localScale = scale;
    Changed();
}

void Transform::SetX(float x) {
    SetPosition({x, Position().y, Position().z});
}
void Transform::SetY(float y) {
    SetPosition({Position().x, y, Position().z});
}
void Transform::SetZ(float z) {
    SetPosition({Position().x, Position().y, z});
}
void Transform::SetLocalX(float x) {
    SetLocalPosition({x, localPosition.y, localPosition.z});
}
void Transform::SetLocalY(float y) {
    SetLocalPosition({localPosition.x, y, localPosition.z});
}
void Transform::SetLocalZ(float z) {
    SetLocalPosition({localPosition.x, localPosition.y, z});
}

void Transform::Rotate(Vector3 degrees) {
    // On the right side the turn is about the axes as they are turned now; on the left it would be
    // about the parent's.
    SetLocalRotation(localRotation * Quaternion::Euler(degrees));
}

void Transform::LookAt(Vector3 point, Vector3 up) {
    SetRotation(Quaternion::LookRotation(point - Position(), up));
}

// Only objects are transforms.
Ref<Object> Transform::Parent() const {
    return static_cast<Object*>(parent);
}

Ref<Object> Transform::Root() const {
    const Transform* top = this;
    while (top->parent) top = top->parent;
    return static_cast<Object*>(const_cast<Transform*>(top));
}

Ref<Object> Transform::Child(int place) const {
    if (place < 0 || place >= ChildCount())
        throw Error("child " + std::to_string(place) + " of " + std::to_string(ChildCount()));
    return children[static_cast<size_t>(place)];
}

std::vector<Ref<Object>> Transform::Children() const {
    return {children.begin(), children.end()};
}

int Transform::PlaceAmongSiblings() const {
    // Roots are in no parent's list, so World has to tell their place.
    if (!parent) return World::PlaceOfRoot(*static_cast<const Object*>(this));
    const auto& siblings = parent->children;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

bool Transform::IsBelow(const Transform& other) const {
    const Transform* each = this;
    while (each && each != &other) each = each->parent;
    return each != nullptr;
}

// The new parent must not be this transform or one below it, or the walks along the parents would
// never end.
void Transform::Attach(Transform* newParent, bool keepWorldPose) {
    if (keepWorldPose) return AttachInPlace(newParent);
    if (parent) std::erase(parent->children, static_cast<Object*>(this));
    parent = newParent;
    if (parent) parent->children.push_back(static_cast<Object*>(this));
    // Needed although the local pose stays: a fresh transform below a stale parent would break the
    // rule by which Changed stops early.
    Changed();
}

void Transform::AttachInPlace(Transform* newParent) {
    // Read before Attach, while the old parent still counts.
    const Vector3 position = Position(), scale = Scale();
    const Quaternion rotation = Rotation();
    Attach(newParent, false);
    SetPose(position, rotation);
    // A world scale of 6 below a parent of scale 2 becomes a local 3. Where the parent's scale is
    // 0 no local scale could restore it, so the wanted number is kept undivided.
    const Vector3 above = parent ? parent->Scale() : Vector3::one;
    const auto undo = [](float wanted, float by) { return by != 0 ? wanted / by : wanted; };
    SetLocalScale({undo(scale.x, above.x), undo(scale.y, above.y), undo(scale.z, above.z)});
}

// The child is taken out first, so the place counts among the others: of a, b, c, moving a to 1
// gives b, a, c. A place beyond the end means last.
void Transform::MoveChild(Transform& child, size_t place) {
    std::erase(children, static_cast<Object*>(&child));
    place = std::min(place, children.size());
    children.insert(children.begin() + static_cast<std::ptrdiff_t>(place),
                    static_cast<Object*>(&child));
}
