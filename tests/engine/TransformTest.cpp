/*
 * Pins down the conventions for turning, blending and placing objects by small cases with known
 * answers. Vectors are mostly compared through ExpectNear, which allows for rounding. The last
 * test moves a child about within a turned parent, with an even scale and two mirrored ones, and
 * goes through local and world places in both directions.
 */
#include "engine/Transform.h"

#include "engine/TestWorld.h"

namespace {
// The distance takes the three coordinates together, so their joint error must stay below 0.001.
// Angles are compared as plain numbers too: 360 is not near 0 here.
void ExpectNear(Vector3 found, Vector3 wanted, const char* what) {
    EXPECT_LT(Distance(found, wanted), 1e-3f)
        << what << ": " << found.x << " " << found.y << " " << found.z;
}
}  // namespace

TEST(Turning, IsLeftHandedAndReadsBackFromZeroTo360) {
    const Vector3 zero;
    ExpectNear(Quaternion::Euler({0, 90, 0}) * Vector3::forward, Vector3::right, "yaw");
    ExpectNear(Quaternion::Euler({90, 0, 0}) * Vector3::forward, -Vector3::up, "pitch");
    ExpectNear(Quaternion::Euler({0, 0, 90}) * Vector3::right, Vector3::up, "roll");
    // A camera that looks along -x has the run direction on its right.
    ExpectNear(Quaternion::LookRotation({-1, 0, 0}) * Vector3::right, Vector3::forward, "camera");
    // At a pitch of 90 or 270 yaw and roll turn about the same axis, so many triples mean the same
    // turn. Reading back must give the one with no roll.
    for (const Vector3 degrees : {Vector3{10, 200, 300}, {350, 0.5f, 0}, {270, 40, 0}, {90, 40, 0}})
        ExpectNear(Quaternion::Euler(degrees).EulerAngles(), degrees, "read back");
    ExpectNear(Quaternion::Euler({0, -90, 360}).EulerAngles(), {0, 270, 0}, "read back");

    // The awkward ways are among these: straight up and down, where the usual up gives no side,
    // and straight back, where the turn from forward has no single axis. Lengths other than 1 must
    // not matter.
    for (const Vector3 way : {Vector3{3, 4, 5}, {0, 9, 0}, {0, -1, 0}, {-2, 0, 0}, {0, 0, -1}}) {
        ExpectNear(Quaternion::LookRotation(way) * Vector3::forward, way.Normalized(), "look");
        ExpectNear(Quaternion::FromTo(Vector3::forward, way) * Vector3::forward, way.Normalized(),
                   "from to");
    }
    // A way of no length points nowhere, so the result is no turn at all.
    EXPECT_EQ(Quaternion::LookRotation(zero), Quaternion());
}

TEST(Turning, BlendsTheShortWay) {
    // From 350 to 30 is 40 degrees by way of 360, not 320 back, so half way is 10. LerpAngle goes
    // the same way but doesn't wrap: a quarter gives 360, not 0.
    ExpectNear(SlerpEuler({0, 350, 0}, {0, 30, 0}, 0.5f), {0, 10, 0}, "Euler degrees");
    EXPECT_NEAR(LerpAngle(350, 30, 0.25f), 360, 1e-3f);
    // Direction and length are blended separately: half way between lengths 2 and 4 is 3.
    ExpectNear(Slerp(Vector3{2, 0, 0}, {0, 0, 4}, 0.5f), Vector3{1, 0, 1}.Normalized() * 3, "ways");
    const Quaternion from, to = Quaternion::Euler({0, 100, 0});
    EXPECT_NEAR(Angle(from, to), 100, 1e-3f);
    EXPECT_NEAR(Angle(from, RotateTowards(from, to, 30)), 30, 1e-2f);
    // A step larger than the 100 degrees left ends exactly at the goal and not beyond it.
    EXPECT_EQ(RotateTowards(from, to, 200), to);
    EXPECT_NEAR(Angle(Vector3::up, Vector3{0, -1, 0}), 180, 1e-3f);
    EXPECT_EQ(MoveTowards(5, -5, 3), 2);
    ExpectNear(MoveTowards(Vector3{}, Vector3{0, 0, 9}, 4), {0, 0, 4}, "towards");
}

// Path followers are mirrored along z, most figures along x.
TEST(Places, HoldInTheWorldAndWithinTheirParents) {
    TestWorld world;
    Ref<Object> parent = world.Add("Parent"), child = world.Add("Child", parent);
    for (const Vector3 scale : {Vector3{2, 2, 2}, {-1, 1, 1}, {1, 1, -3}}) {
        parent->SetPose({10, 20, 30}, Quaternion::Euler({0, 90, 0}));
        parent->SetLocalScale(scale);
        child->SetLocalPosition({1, 2, 3});
        // The parent's yaw of 90 turns the child's (1, 2, 3) into (3, 2, -1), which is why the x
        // and z scales change places. With the scale (1, 1, -3) this gives (10 - 9, 20 + 2, 30 -
        // 1), or (1, 22, 29).
        ExpectNear(child->Position(),
                   Vector3{10, 20, 30} + Vector3{3, 2, -1} * Vector3{scale.z, scale.y, scale.x},
                   "in the world");
        child->SetPosition({4, 5, 6});
        ExpectNear(child->Position(), {4, 5, 6}, "put in the world");
        ExpectNear(parent->ToWorld(child->LocalPosition()), {4, 5, 6}, "out of the parent");
        ExpectNear(parent->ToLocal({4, 5, 6}), child->LocalPosition(), "into the parent");
        child->SetZ(60);
        ExpectNear(child->Position(), {4, 5, 60}, "one coordinate");
        child->LookAt({4, 5, 0});
        ExpectNear(child->Forward(), {0, 0, -1}, "look at");
        // The child looks along -z, so 10 forward takes z from 60 to 50. The parent's scale must
        // not stretch this step.
        child->MoveOwn({0, 0, 10});
        ExpectNear(child->Position(), {4, 5, 50}, "along its own axes");
        ExpectNear(parent->Forward(), Vector3::right, "a mirror does not turn");
    }
}
