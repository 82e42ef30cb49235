/*
 * Keeps the list of placed colliders and of bodies up to date and runs one physics step for each
 * frame in which time passes. A step first closes the gaps that removals left, then refreshes
 * shapes, links to bodies and solids, lets Bullet or MoveFreely move the bodies, and hands the
 * final places to the contacts. Colliders of one object share one Placed. Slots and bodies are
 * found by index, so a removal only empties an entry, and the indexes hold until the next step
 * begins.
 */
#include "engine/physics/Space.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace {
const bool isInFrame = World::At(World::Turn::Physics, [] {
    if (Clock::deltaTime > 0) Space::Get().Step(Clock::deltaTime);
});

SolidBody::Pose PoseOf(const Object& object) {
    return {object.Position(), object.Rotation()};
}

RoundBox Within(const RoundBox& shape, const Object& object) {
    const Quaternion back = object.Rotation().Inverse();
    const Matrix& frame = shape.frame;
    // Sizes stay as they are, only the place and the turn are taken back. For an unturned object
    // at (10, 0, 0) a shape at (10, 1, 0) comes out at (0, 1, 0).
    return {{back * frame.x, back * frame.y, back * frame.z, back * (frame.at - object.Position())},
            shape.half,
            shape.radius};
}

// Far from the origin a place within the object comes back a little different each time.
bool AreAlike(const std::vector<RoundBox>& a, const std::vector<RoundBox>& b) {
    // Squared, as it is compared with a squared length. Without this leeway rounding alone would
    // have RefreshSolids build a body anew again and again.
    constexpr float most = 0.01f * 0.01f;
    const auto isNear = [](Vector3 u, Vector3 v) { return (u - v).LengthSquared() < most; };
    // Lists of different length are unlike as well. The z axis follows from x and y and needs no
    // test of its own.
    return std::equal(a.begin(), a.end(), b.begin(), b.end(),
                      [&](const RoundBox& p, const RoundBox& q) {
                          return isNear(p.half, q.half) && std::abs(p.radius - q.radius) < 0.01f &&
                                 isNear(p.frame.at, q.frame.at) && isNear(p.frame.x, q.frame.x) &&
                                 isNear(p.frame.y, q.frame.y);
                      });
}
}  // namespace

Space& Space::Get() {
    // The space is never destroyed: objects may outlive every static.
    static Space& space = *new Space;
    return space;
}

void Space::Add(Collider& collider) {
    for (Component* component : collider.object.Components())
        if (const auto* other = As<Collider>(component); other && other->placed)
            collider.placed = other->placed;
    if (!collider.placed) {
        // Numbers only grow and new slots go to the end, so the list stays sorted by number, which
        // Find relies on.
        ++numbers;
        placed.push_back(
            {numbers, Bounds::Nowhere(), std::make_unique<Placed>(collider.object, numbers)});
        // The Placed lies on the heap, so this pointer holds when the list of slots grows or
        // closes up.
        collider.placed = placed.back().placed.get();
        collider.placed->place = placed.size() - 1;
    }
    collider.placed->parts.push_back({&collider});
    collider.placed->OnMoved();
}

void Space::Remove(Collider& collider) {
    Placed& from = *collider.placed;
    collider.placed = nullptr;
    std::erase_if(from.parts, [&](const Placed::Part& part) { return part.collider == &collider; });
    if (!from.parts.empty()) return from.OnMoved();
    // That list holds bare pointers, and this Placed is destroyed a few lines on.
    std::erase(movedSinceRefresh, &from);
    if (!from.body) contacts.StillChanged();
    PlacedSlot& slot = placed[from.place];
    // The slot stays as a hole until FillHoles. Bounds that are nowhere meet nothing, which keeps
    // VisitNear from reaching into the empty slot.
    slot.bounds = Bounds::Nowhere();
    slot.placed.reset();
}

void Space::Add(Body& body) {
    body.placeInSpace = static_cast<int>(bodies.size());
    bodies.push_back({.body = &body});
}

void Space::Remove(Body& body) {
    // Overwriting the entry also destroys its SolidBody, which takes it out of Bullet's world.
    bodies[static_cast<size_t>(body.placeInSpace)] = {.body = nullptr};
    body.placeInSpace = -1;
}

const Placed* Space::Find(uint32_t number) const {
    const auto found = std::lower_bound(
        placed.begin(), placed.end(), number,
        [](const PlacedSlot& slot, uint32_t wanted) { return slot.number < wanted; });
    // With the numbers 1, 2 and 5 a search for 3 ends at 5 and gives none. A hole still has its
    // number but gives null too.
    return found != placed.end() && found->number == number ? found->placed.get() : nullptr;
}

int Space::AwakeCount() const {
    return static_cast<int>(std::ranges::count_if(
        bodies, [](const Moving& each) { return each.solid && each.solid->IsAwake(); }));
}

void Space::FillHoles() {
    // The steps that follow use each.body without a check, so the empty entries have to go first.
    // Erasing keeps the order, and so the slots stay sorted.
    std::erase_if(bodies, [](const Moving& each) { return !each.body; });
    for (size_t i = 0; i < bodies.size(); ++i) bodies[i].body->placeInSpace = static_cast<int>(i);
    std::erase_if(placed, [](const PlacedSlot& slot) { return !slot.placed; });
    for (size_t i = 0; i < placed.size(); ++i) placed[i].placed->place = i;
}

void Space::RefreshMoved() {
    for (Placed* each : movedSinceRefresh) {
        // Asked before and after the refresh: the contacts hear of a change unless there was a
        // body both times. The refresh must not add to the list that is being walked here.
        const bool hadBody = static_cast<bool>(each->body);
        placed[each->place].bounds = each->RefreshShapes();
        if (!each->body || !hadBody) contacts.StillChanged();
    }
    movedSinceRefresh.clear();
}

void Space::RefreshFields() {
    for (const auto& [number, bounds, each] : placed) {
        // Comes before RefreshSolids, which decides by the linked body what falls and what stands.
        if (!areBodiesLinked) each->LinkBody();
        const bool heardContacts = each->hearsContacts;
        each->RefreshFields();
        if (each->hearsContacts != heardContacts) contacts.StillChanged();
    }
    if (!areBodiesLinked) contacts.StillChanged();
    areBodiesLinked = true;
}

void Space::RefreshSolids() {
    for (Moving& each : bodies) each.newParts.clear();
    for (const auto& [number, bounds, each] : placed) {
        for (Placed::Part& part : each->parts) RefreshSolid(*each, part);
        // Only after all parts have been seen, since each of them reads it to know whether its
        // scenery has to follow.
        each->hasMoved = false;
    }
    for (Moving& each : bodies) {
        if (AreAlike(each.parts, each.newParts)) continue;
        each.parts = each.newParts;
        // The old body leaves before World() is asked, so if it was the last object, the new one
        // begins in a fresh world.
        each.solid.reset();
        if (each.parts.empty()) continue;
        each.solid = std::make_unique<SolidBody>(solids.World(), each.parts, each.isScenery,
                                                 PoseOf(each.body->object));
        // The solid was just made at this pose, so MoveBodies need not take it for a move by game
        // code.
        each.poseChanges = each.body->object.PoseChanges();
    }
}

// Whoever is driven by a Body that falls is stopped; what else is solid on "Scene" stops it.
void Space::RefreshSolid(Placed& each, Placed::Part& part) {
    static const int sceneLayer = Layers::Number("Scene");
    const bool isSolid = !part.isTrigger && !part.bounds.IsNowhere();
    const bool isScenery = each.object.layer == sceneLayer;
    const Body* const body = each.body.Get();
    // The place is an index into the bodies, so a body that is not in the space must not get past
    // this.
    const bool isFalling = body && body->placeInSpace >= 0 && !body->isKinematic;
    if (isSolid && isFalling) {
        Moving& moving = bodies[static_cast<size_t>(body->placeInSpace)];
        moving.newParts.push_back(Within(part.shape, body->object));
        moving.isScenery = isScenery;
    }
    // A kinematic barrel on "Scene" is scenery. Once it falls, its scenery goes in the same pass
    // that collects its parts, or it would collide with its own double.
    if (!isSolid || isFalling || !isScenery)
        part.scenery.reset();
    else if (!part.scenery)
        part.scenery = std::make_unique<SolidScenery>(solids.World(), part.shape);
    else if (each.hasMoved)
        part.scenery->MoveTo(part.shape);
}

void Space::MoveBodies(float seconds) {
    for (Moving& each : bodies) {
        Body& body = *each.body;
        // One bad coordinate spoils the squared length, so this catches all three before Bullet
        // gets to see them.
        if (!std::isfinite(body.velocity.LengthSquared())) {
            Log::Error("the speed of " + body.object.Path() + " is no number");
            body.velocity = {};
        }
        if (body.isKinematic) body.velocity = {};
        if (!each.solid) continue;
        // The count was noted after the last step had written its own results, so a difference
        // means that someone else moved the object.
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
    // After gravity, so that a body locked in height does not gather a fall.
    body.velocity = body.WithoutLocked(body.velocity);
    if (body.velocity != Vector3::zero) body.object.Move(body.velocity * seconds);
}

void Space::Step(float seconds) {
    FillHoles();
    RefreshMoved();
    RefreshFields();
    RefreshSolids();
    MoveBodies(seconds);
    // Once more, because the bodies have moved since, and the contacts are to be found where they
    // stand now.
    RefreshMoved();
    contacts.Step(placed);
}
