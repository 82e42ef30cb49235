#include "engine/physics/Space.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace {
const bool isInFrame = World::At(World::Turn::Physics, [] {
    if (Clock::deltaTime > 0) Space::Get().Step(Clock::deltaTime);
});

constexpr Bounds nowhere{Vector3::one, -Vector3::one};

SolidBody::Pose PoseOf(const Object& object) {
    return {object.Position(), object.Rotation()};
}

Shape Within(const Shape& shape, const Object& object) {
    const Quaternion back = object.Rotation().Inverse();
    const Matrix& frame = shape.frame;
    return {{back * frame.x, back * frame.y, back * frame.z, back * (frame.at - object.Position())},
            shape.half,
            shape.radius};
}

// Far from the origin a place within the object comes back a little different each time.
bool AreAlike(const std::vector<Shape>& a, const std::vector<Shape>& b) {
    constexpr float most = 0.01f * 0.01f;
    const auto isNear = [](Vector3 u, Vector3 v) { return (u - v).LengthSquared() < most; };
    return std::equal(a.begin(), a.end(), b.begin(), b.end(), [&](const Shape& p, const Shape& q) {
        return isNear(p.half, q.half) && std::abs(p.radius - q.radius) < 0.01f &&
               isNear(p.frame.at, q.frame.at) && isNear(p.frame.x, q.frame.x) &&
               isNear(p.frame.y, q.frame.y);
    });
}
}  // namespace

Space& Space::Get() {
    // Never destroyed: objects may outlive every static.
    static Space& space = *new Space;
    return space;
}

void Space::Add(Collider& collider) {
    uint32_t number = 0;
    for (const Ref<Collider>& other : collider.object.GetAll<Collider>())
        if (other->placeInSpace >= 0)
            number = colliders[static_cast<size_t>(other->placeInSpace)].contactNumber;
    collider.placeInSpace = static_cast<int>(colliders.size());
    colliders.push_back({.collider = &collider,
                         .object = &collider.object,
                         .body = nullptr,
                         .contactNumber = number ? number : ++contactNumbers});
}

void Space::Remove(Collider& collider) {
    Placed& placed = colliders[static_cast<size_t>(collider.placeInSpace)];
    placed.collider = nullptr;
    placed.scenery.reset();
    collider.placeInSpace = -1;
}

void Space::Add(Body& body) {
    body.placeInSpace = static_cast<int>(bodies.size());
    bodies.push_back({.body = &body});
}

void Space::Remove(Body& body) {
    bodies[static_cast<size_t>(body.placeInSpace)] = {.body = nullptr};
    body.placeInSpace = -1;
}

void Space::FillHoles() {
    std::erase_if(bodies, [](const Moving& each) { return !each.body; });
    std::erase_if(colliders, [](const Placed& each) { return !each.collider; });
    for (size_t i = 0; i < bodies.size(); ++i) bodies[i].body->placeInSpace = static_cast<int>(i);
    for (size_t i = 0; i < colliders.size(); ++i)
        colliders[i].collider->placeInSpace = static_cast<int>(i);
}

void Space::Refresh() {
    for (Placed& each : colliders)
        if (each.collider) Refresh(each);
    areBodiesLinked = true;
}

void Space::Refresh(Placed& each) {
    if (!each.isSeen || !areBodiesLinked) each.body = each.object->GetInParents<Body>();
    each.layer = each.object->layer;
    each.isTrigger = each.collider->isTrigger;
    const uint32_t poseChanges = each.object->PoseChanges();
    if (each.isSeen && poseChanges == each.poseChanges) return;
    each.isSeen = true;
    each.poseChanges = poseChanges;
    each.shape = each.collider->WorldShape();
    // A place that is no number meets nothing.
    each.bounds = each.shape.IsFinite() ? each.shape.Around() : nowhere;
    each.hasMoved = true;
}

// Whoever is driven by a Body that falls is stopped; what else is solid on "Scene" stops it.
void Space::RefreshSolids() {
    static const int sceneLayer = Layers::Number("Scene");
    for (Moving& each : bodies) each.newParts.clear();
    for (Placed& each : colliders) {
        const bool isSolid = !each.isTrigger && each.IsSomewhere();
        const Body* const body = each.body.Get();
        const bool isFalling = body && body->placeInSpace >= 0 && !body->isKinematic;
        if (isSolid && isFalling) {
            Moving& moving = bodies[static_cast<size_t>(body->placeInSpace)];
            moving.newParts.push_back(Within(each.shape, body->object));
            moving.isScenery = each.layer == sceneLayer;
        }
        if (!isSolid || isFalling || each.layer != sceneLayer)
            each.scenery.reset();
        else if (!each.scenery)
            each.scenery = std::make_unique<SolidScenery>(solids.World(), each.shape);
        else if (each.hasMoved)
            each.scenery->MoveTo(each.shape);
        each.hasMoved = false;
    }
    for (Moving& each : bodies) {
        if (AreAlike(each.parts, each.newParts)) continue;
        each.parts = each.newParts;
        each.solid.reset();
        if (each.parts.empty()) continue;
        each.solid = std::make_unique<SolidBody>(solids.World(), each.parts, each.isScenery,
                                                 PoseOf(each.body->object));
        each.poseChanges = each.body->object.PoseChanges();
    }
}

void Space::MoveBodies(float seconds) {
    for (Moving& each : bodies) {
        Body& body = *each.body;
        if (!std::isfinite(body.velocity.LengthSquared())) {
            Log::Error("the speed of " + body.object.Path() + " is no number");
            body.velocity = {};
        }
        if (body.isKinematic) body.velocity = {};
        if (!each.solid) continue;
        if (body.object.PoseChanges() != each.poseChanges) each.solid->MoveTo(PoseOf(body.object));
        each.solid->BeforeStep(body, seconds);
    }
    solids.Step(seconds);
    for (Moving& each : bodies) {
        if (each.solid)
            each.solid->AfterStep(*each.body);
        else if (!each.body->isKinematic)
            MoveFreely(*each.body, seconds);
        each.poseChanges = each.body->object.PoseChanges();
    }
}

void Space::MoveFreely(Body& body, float seconds) {
    if (body.useGravity) body.velocity.y -= Physics::gravity * seconds;
    body.velocity = body.WithoutLocked(body.velocity);
    if (body.velocity != Vector3::zero) body.object.Move(body.velocity * seconds);
}

bool Space::IsThere(const Object& object, uint32_t contactNumber) const {
    for (Component* component : object.Components()) {
        const Collider* const collider = As<Collider>(component);
        if (collider && collider->placeInSpace >= 0)
            return colliders[static_cast<size_t>(collider->placeInSpace)].contactNumber ==
                   contactNumber;
    }
    return false;
}

void Space::Step(float seconds) {
    FillHoles();
    Refresh();
    RefreshSolids();
    MoveBodies(seconds);
    Refresh();
    contacts.Step(colliders);
}
