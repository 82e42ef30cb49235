/*
 * Wraps a Bullet world in which bodies and scenery are single objects that enter it when made and
 * leave it when destroyed. A body goes through a step in three calls: MoveTo if game code has
 * moved it, BeforeStep to hand over its velocity, and AfterStep to bring velocity and place back
 * once Solids::Step has run. Gravity is added to the velocity by hand, as the world itself has
 * none. Bodies and scenery keep a reference to their SolidWorld, so it has to outlive them.
 */
#include "engine/physics/Solids.h"

#include "engine/physics/Body.h"
#include "engine/physics/Neighbours.h"
#include "engine/physics/Physics.h"

namespace {
// Who is stopped by whom. Bodies that are scenery themselves, such as barrels, stop each other.
enum Group { Fighter = 1, LooseScenery = 2, FixedScenery = 4 };

// A longer jump is no movement but a new place, reached whatever stands in between.
constexpr float longestMove = 12;

btVector3 ToBullet(Vector3 v) {
    return {v.x, v.y, v.z};
}
Vector3 FromBullet(const btVector3& v) {
    return {v.x(), v.y(), v.z()};
}
Quaternion FromBullet(const btQuaternion& q) {
    return {q.x(), q.y(), q.z(), q.w()};
}
btQuaternion ToBullet(Quaternion q) {
    return {q.x, q.y, q.z, q.w};
}
btTransform ToBullet(const Matrix& m) {
    // Bullet takes the matrix row by row while the axes are its columns, so each row gathers one
    // coordinate of all three.
    const btMatrix3x3 axes(m.x.x, m.y.x, m.z.x, m.x.y, m.y.y, m.z.y, m.x.z, m.y.z, m.z.z);
    return btTransform(axes, ToBullet(m.at));
}
btTransform ToBullet(const SolidBody::Pose& pose) {
    return btTransform(ToBullet(pose.rotation), ToBullet(pose.position));
}

std::unique_ptr<btConvexShape> MakeShape(const RoundBox& shape) {
    // Bullet's capsule stands along y and its height counts only the distance between the centres
    // of its round ends, so the radius is not added. A sphere becomes a capsule of height 0.
    if (shape.radius > 0) return std::make_unique<btCapsuleShape>(shape.radius, shape.half.y * 2);
    const Vector3 half = shape.half;
    return std::make_unique<btBoxShape>(
        btVector3(std::max(half.x, 1e-3f), std::max(half.y, 1e-3f), std::max(half.z, 1e-3f)));
}

// The first thing that a moving shape runs into; what it slides along does not count.
struct FirstObstacle : btCollisionWorld::ConvexResultCallback {
    btVector3 direction;

    FirstObstacle(const btVector3& direction, int mask) : direction(direction) {
        // Bullet wants both sides to agree, and loose and fixed scenery both accept Fighter, so
        // this group serves for sweeps of either kind of body.
        m_collisionFilterGroup = Fighter;
        m_collisionFilterMask = mask;
    }
    btScalar addSingleResult(btCollisionWorld::LocalConvexResult& hit,
                             bool isNormalOfWorld) override {
        const btVector3 normal =
            isNormalOfWorld
                ? hit.m_hitNormalLocal
                : hit.m_hitCollisionObject->getWorldTransform().getBasis() * hit.m_hitNormalLocal;
        // Head on gives -1, sliding along gives 0. Moving by (1, 0, 0) over a floor with the
        // normal (0, 1, 0) is passed over, and so is a surface met at less than about 17 degrees.
        // The closest fraction then stays as it was, so that a wall farther on can still be found.
        if (normal.dot(direction) > -0.3f) return 1;
        return m_closestHitFraction = hit.m_hitFraction;
    }
};
}  // namespace

class SolidWorld {
  public:
    btDefaultCollisionConfiguration configuration{SmallPools()};
    btCollisionDispatcher dispatcher{&configuration};
    Neighbours broadphase{Fighter};
    btSequentialImpulseConstraintSolver solver;
    // Keeps pointers to the members above, so it is declared after them and destroyed before them.
    btDiscreteDynamicsWorld bullet{&dispatcher, &broadphase, &solver, &configuration};

    SolidWorld() {
        bullet.setGravity({0, 0, 0});  // each body has its own switch
        // Bullet then refreshes the bounds of active objects only; SolidScenery::MoveTo has to do
        // it for its own.
        bullet.setForceUpdateAllAabbs(false);
        // Bodies that game code drives into a wall come out of it at once, and without a bounce.
        btContactSolverInfo& info = bullet.getSolverInfo();
        // Four fifths of an overlap are put right in each step. With the threshold at 0 every
        // overlap is corrected apart from the velocity, so the push leaves no speed behind.
        info.m_erp = info.m_erp2 = 0.8f;
        info.m_splitImpulsePenetrationThreshold = 0;
    }

    // Bullet would put megabytes aside; when these run out it goes on without them.
    static btDefaultCollisionConstructionInfo SmallPools() {
        btDefaultCollisionConstructionInfo info;
        info.m_defaultMaxPersistentManifoldPoolSize = 256;
        info.m_defaultMaxCollisionAlgorithmPoolSize = 256;
        return info;
    }

    // Bodies at rest sleep; when scenery changes, the ground may have gone from under them.
    void WakeAll() {
        btAlignedObjectArray<btRigidBody*>& bodies = bullet.getNonStaticRigidBodies();
        for (int i = 0; i < bodies.size(); ++i) bodies[i]->activate();
    }
};

struct SolidScenery::Inside {
    SolidWorld& world;
    RoundBox form;
    std::unique_ptr<btConvexShape> shape;
    btCollisionObject object;

    void Add() {
        // Frees the former shape, so an object that is already in the world has to go through
        // Remove first.
        shape = MakeShape(form);
        object.setCollisionShape(shape.get());
        object.setWorldTransform(ToBullet(form.frame));
        object.setFriction(1);
        // Asleep from the start, so that it costs no refresh of its bounds in each step.
        object.setActivationState(ISLAND_SLEEPING);
        world.bullet.addCollisionObject(&object, FixedScenery, Fighter | LooseScenery);
        world.WakeAll();
    }
    void Remove() {
        world.bullet.removeCollisionObject(&object);
        world.WakeAll();
    }
};

SolidScenery::SolidScenery(SolidWorld& world, const RoundBox& shape)
    : inside(new Inside{world, shape, nullptr, {}}) {
    inside->Add();
}
SolidScenery::~SolidScenery() {
    // Bullet holds a bare pointer to the object, which has to be gone from the world before its
    // memory is.
    inside->Remove();
}

void SolidScenery::MoveTo(const RoundBox& shape) {
    const bool isSameSize = shape.half == inside->form.half && shape.radius == inside->form.radius;
    inside->form = shape;
    if (isSameSize) {
        inside->object.setWorldTransform(ToBullet(shape.frame));
        inside->world.bullet.updateSingleAabb(&inside->object);
        inside->world.WakeAll();
    } else {
        // Bullet's shape has its size built in, so another size needs a new shape and a new entry
        // in the world.
        inside->Remove();
        inside->Add();
    }
}

// The rigid body uses the shapes by pointer, so it is declared after them and destroyed first.
// Either offset or firstPart stays the identity: the rigid body's place times firstPart is where
// the first shape stands, for one part as for many.
struct SolidBody::Inside {
    SolidWorld& world;
    std::vector<std::unique_ptr<btConvexShape>> shapes{};
    std::unique_ptr<btCompoundShape> compound{};
    // A single shape stands for itself, away from the object's own place by this.
    btTransform offset = btTransform::getIdentity();
    btTransform firstPart = btTransform::getIdentity();  // within the body
    std::unique_ptr<btRigidBody> rigid{};
    float radius = 0;  // of the first shape: how far it moves in a step without being stopped late
    int mask = 0;
};

SolidBody::SolidBody(SolidWorld& world, const std::vector<RoundBox>& parts, bool isScenery,
                     const Pose& pose)
    : inside(new Inside{.world = world}) {
    for (const RoundBox& part : parts) inside->shapes.push_back(MakeShape(part));
    // The first part is read without a check, so the list must not be empty.
    btCollisionShape* shape = inside->shapes[0].get();
    if (parts.size() == 1) {
        inside->offset = ToBullet(parts[0].frame);
    } else {
        inside->compound = std::make_unique<btCompoundShape>(true, static_cast<int>(parts.size()));
        for (size_t i = 0; i < parts.size(); ++i)
            inside->compound->addChildShape(ToBullet(parts[i].frame), inside->shapes[i].get());
        shape = inside->compound.get();
        inside->firstPart = ToBullet(parts[0].frame);
    }
    const RoundBox& first = parts[0];
    inside->radius =
        first.radius > 0 ? first.radius : std::min({first.half.x, first.half.y, first.half.z});
    btVector3 inertia;
    shape->calculateLocalInertia(1, inertia);
    btRigidBody::btRigidBodyConstructionInfo info(1, nullptr, shape, inertia);
    // A lone shape puts the rigid body at its own centre, a compound at the object's origin.
    // AfterStep takes the same offset off again.
    info.m_startWorldTransform = ToBullet(pose) * inside->offset;
    info.m_friction = 0.6f;
    inside->rigid = std::make_unique<btRigidBody>(info);
    const int group = isScenery ? LooseScenery : Fighter;
    // Fighters leave out their own group and so pass through each other.
    inside->mask = isScenery ? Fighter | LooseScenery | FixedScenery : LooseScenery | FixedScenery;
    world.bullet.addRigidBody(inside->rigid.get(), group, inside->mask);
}

SolidBody::~SolidBody() {
    inside->world.bullet.removeRigidBody(inside->rigid.get());
}

void SolidBody::MoveTo(const Pose& pose) {
    btRigidBody& rigid = *inside->rigid;
    btTransform to = ToBullet(pose) * inside->offset;
    const btTransform from = rigid.getWorldTransform();
    const btVector3 way = to.getOrigin() - from.getOrigin();
    const float length = way.length();
    // A move no longer than the radius cannot carry the shape clean through a wall, and the solver
    // pushes it back out. The test also keeps a length of 0 away from the division below.
    if (length > inside->radius && length < longestMove) {
        FirstObstacle obstacle(way / length, inside->mask & ~Fighter);
        // The sweep begins with the new turn already made, so only the way is tested, and only for
        // the first shape.
        const btTransform turned(to.getBasis(), from.getOrigin());
        inside->world.bullet.convexSweepTest(inside->shapes[0].get(), turned * inside->firstPart,
                                             to * inside->firstPart, obstacle);
        // A little way in, so that it is pushed out along the surface and slides on.
        if (obstacle.hasHit()) {
            // With a radius of 0.4, a way of 2 and a hit at 0.5, free is 0.5 + 0.1 = 0.6: the body
            // stops 1.2 along, 0.2 deeper than where it touched.
            const float free = obstacle.m_closestHitFraction + inside->radius / 2 / length;
            to.setOrigin(from.getOrigin() + way * std::min(1.f, free));
        }
    }
    rigid.setWorldTransform(to);
    rigid.setInterpolationWorldTransform(to);
    rigid.activate();
}

void SolidBody::BeforeStep(const Body& body, float seconds) {
    btRigidBody& rigid = *inside->rigid;
    // AfterStep left both velocities equal, so a difference means that game code has set a new
    // one. Without one a sleeping body returns below before gravity is added, and stays at rest.
    if (body.velocity != FromBullet(rigid.getLinearVelocity())) rigid.activate();
    if (!rigid.isActive()) return;
    // Filtering the velocity alone would still let a contact push the body along a locked axis;
    // the factor scales those pushes too.
    rigid.setLinearFactor(ToBullet(body.WithoutLocked(Vector3::one)));
    rigid.setAngularFactor(body.isUpright ? 0.f : 1.f);
    const float fall = body.useGravity ? Physics::gravity * seconds : 0;
    rigid.setLinearVelocity(ToBullet(body.WithoutLocked(body.velocity - Vector3{0, fall, 0})));
}

void SolidBody::AfterStep(Body& body) const {
    const btRigidBody& rigid = *inside->rigid;
    // Copied even when the body has just gone to sleep, or the next BeforeStep would see a
    // difference and wake it.
    body.velocity = FromBullet(rigid.getLinearVelocity());
    if (!rigid.isActive()) return;
    const btTransform pose = rigid.getWorldTransform() * inside->offset.inverse();
    const Vector3 position = FromBullet(pose.getOrigin());
    // An upright body that moved less than 0.0001 leaves its object untouched.
    if ((position - body.object.Position()).LengthSquared() < 1e-8f && body.isUpright) return;
    if (body.isUpright)
        body.object.SetPosition(position);
    else
        body.object.SetPose(position, FromBullet(pose.getRotation()));
}

bool SolidBody::IsAwake() const {
    return inside->rigid->isActive();
}

Solids::Solids() = default;
Solids::~Solids() = default;

SolidWorld& Solids::World() {
    // Every living SolidBody and SolidScenery keeps an object in the world, so a count of 0 means
    // that nobody refers to the old one any more.
    if (!world || world->bullet.getNumCollisionObjects() == 0)
        world = std::make_unique<SolidWorld>();
    return *world;
}

void Solids::Step(float seconds) {
    // With 0 substeps Bullet takes one step of just this length and carries no rest over into the
    // next.
    if (world) world->bullet.stepSimulation(seconds, 0);
}
