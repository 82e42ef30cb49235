/*
 * Tests movement along paths at three levels: a controller that carries its own object from marker
 * to marker, a flyer that is led through a chain of such paths, and a tracker that chases a target
 * without one. PathWorld builds the path and counts its callbacks, while Flyer stands in for an
 * enemy. Most expected places follow from a path's speed of 5 a second when nothing else is set.
 */
#include "LevelWorld.h"
#include "combat/ObjectBase.h"
#include "world/MathUtils.h"
#include "world/MovePathControl.h"
#include "world/MoveTracker.h"
#include "world/PathController.h"
#include "world/PathPointItem.h"

namespace {
// A path between markers, in a world that runs.
class PathWorld : public LevelWorld {
  public:
    PathWorld() {
        data.pathPool = Add<Pool>("PathPool")->Get<Pool>();
        path = Object::Make("Path");
        // Kept hidden until Start, so that tests can add markers and change settings first.
        path->Hide();
        path->Add<PathInterpolator>();
        controller = path->Add<PathController>();
        controller->AutoClose = false;
        controller->SplineRoot = Object::Make("Markers", path);
    }
    // Markers are reached in the order they are added. The place is local to the path, and the
    // returned item can be given a hold or a speed before the path starts.
    PathPointItem& Mark(Vector3 place) {
        const Ref<Object> marker = Object::Make("Marker", controller->SplineRoot);
        marker->SetLocalPosition(place);
        return *marker->Add<PathPointItem>();
    }
    void Start() {
        path->Show();
        controller->SetStartPathMove();
        controller->SetOnEndCallback([this] { ++ends; });
        controller->SetOnPointCallBack([this](const PathPointItem&) { ++points; });
    }

    Ref<Object> path;
    Ref<PathController> controller;
    int ends = 0, points = 0;
};

// Nothing ends an attack here: the state stays as a marker set it until the test changes it, and
// that decides how long a Stop_AniTime hold lasts.
class Flyer : public ObjectBase {
  public:
    void SetPathState(const ChangeAnimaType& change) override { state = change.enemyState; }
    int GetCurStateType() override { return static_cast<int>(state); }
    StateEnum state = StateEnum::None;
};
BIND(Flyer, ObjectBase) {}
}  // namespace

TEST(PathTest, APathIsWalkedAtItsSpeedAndEndsOnce) {
    for (const PathEnum kind : {PathEnum::Path_Line, PathEnum::Path_Curve}) {
        PathWorld world;
        world.controller->pathEnum = kind;
        world.path->SetZ(10);
        world.Mark({});
        world.Mark({0, 0, 10});
        world.Start();
        world.Seconds(1);
        // One second at speed 5 leads from 10 to 15. The curve is allowed to be less even on its
        // way, hence its wider tolerance.
        EXPECT_NEAR(world.path->Position().z, 15, kind == PathEnum::Path_Line ? 0.2 : 1);
        world.Seconds(2);
        EXPECT_FLOAT_EQ(world.path->Position().z, 20);
        EXPECT_EQ(world.ends, 1);
    }
}

TEST(PathTest, ATimeTableReachesEachMarkerInTurn) {
    PathWorld world;
    for (const float z : {0.f, 2.f, 20.f}) world.Mark({0, 0, z});
    world.controller->BeMoveTime = true;
    world.Start();
    // Each stretch gets the same 5 seconds whatever its length: 2 in the first, 18 in the second.
    world.Seconds(5);
    EXPECT_NEAR(world.path->Position().z, 2, 0.2);
    world.Seconds(5.1f);
    EXPECT_FLOAT_EQ(world.path->Position().z, 20);
    EXPECT_EQ(world.ends, 1);
}

TEST(PathTest, MarkersHoldAndSpeedUpWhoArrives) {
    PathWorld world;
    world.Mark({}).BeChangeAni = true;  // the first says nothing
    PathPointItem& pause = world.Mark({0, 0, 5});
    pause.stopTimeT = StopTimeType::Stop_Time;
    pause.StopTime = 2;
    pause.BeChangeSpeed = pause.BeChangeAni = true;
    pause.Speed = 10;
    PathPointItem& forGood = world.Mark({0, 0, 15});
    forGood.stopTimeT = StopTimeType::Stop_Time;
    forGood.StopTime = PathPointItem::forGood;
    world.Mark({0, 0, 30});
    world.Start();
    // The path reaches 5 after 1 second and holds until 3, so it still stands there at 2.8.
    world.Seconds(2.8f);
    EXPECT_NEAR(world.path->Position().z, 5, 0.2);
    // This is half a second after the hold ended, and at the marker's new speed of 10 that makes 5
    // more.
    world.Seconds(0.7f);
    EXPECT_NEAR(world.path->Position().z, 10, 0.5);
    world.Seconds(5);
    EXPECT_FLOAT_EQ(world.path->Position().z, 15);
    // Only the second marker reports: the first is passed over although its BeChangeAni is set,
    // and the third does not set it. The third also holds for good, so the end is not reached.
    EXPECT_EQ(world.points, 1);
    EXPECT_EQ(world.ends, 0);
}

TEST(PathTest, ALoopOfMarkersInOnePlaceDoesNotStopTheGame) {
    for (const PathEnum kind : {PathEnum::Path_Line, PathEnum::Path_Curve}) {
        PathWorld world;
        world.controller->pathEnum = kind;
        world.controller->WrapMode = eWrapMode::LOOP;
        world.controller->AutoClose = true;
        world.path->SetZ(7);
        // The whole loop has no length, so no step along it uses up the distance of a frame. A
        // walk that waited for that would not return, and dividing by the length would spoil the
        // position.
        for (int i = 0; i < 3; ++i) world.Mark({});
        world.Start();
        world.Seconds(0.2f);
        EXPECT_FLOAT_EQ(world.path->Position().z, 7);
    }
}

TEST(PathTest, SegmentsEaseInAndOut) {
    // Each row is t, k1, k2 and the eased value. The curve is symmetrical: the results for 0.1 and
    // 0.9 add up to 1. With k1 = 0 and k2 = 1 no stretch is left for easing at either end, and 0.5
    // stays 0.5.
    const float cases[][4] = {{0.1f, 0.25f, 0.75f, 0.037145f},
                              {0.25f, 0.25f, 0.75f, 0.194492f},
                              {0.5f, 0.25f, 0.75f, 0.5f},
                              {0.9f, 0.25f, 0.75f, 0.962855f},
                              {1, 0.25f, 0.75f, 1},
                              {0.5f, 0, 1, 0.5f},
                              {1, 0, 1, 1}};
    for (const auto& [t, k1, k2, eased] : cases)
        EXPECT_NEAR(MathUtils::Ease(t, k1, k2), eased, 1e-5) << t << " " << k1;
}

TEST(PathTest, AFlyerFollowsItsChainAndLeavesAtTheEnd) {
    PathWorld world;
    world.Mark({});
    PathPointItem& act = world.Mark({0, 0, 5});
    act.BeChangeAni = true;
    act.changeAnimaType.enemyState = ObjectBase::StateEnum::Attack;
    act.stopTimeT = StopTimeType::Stop_AniTime;
    world.Mark({0, 10, 5});
    const Ref<Object> object = world.Add<Flyer, MovePathControl>();
    object->SetPosition({0, 3, 100});
    Flyer& flyer = *object->Get<Flyer>();
    AddMovePath link;
    link.movePath = world.path;
    // The same path serves twice, because its marker places are added to where the flyer is when
    // each link begins.
    object->Get<MovePathControl>()->SetInit({link, link});
    world.Seconds(3);
    EXPECT_NEAR(object->Position().z, 105, 0.2) << "waits until the attack is over";
    EXPECT_NEAR(object->Position().y, 3, 0.2);
    flyer.state = ObjectBase::StateEnum::Move;
    // The climb of 10 takes 2 seconds and the first 5 of the second path one more, so after 4 the
    // flyer already waits in the second attack, at height 13 and z 110.
    world.Seconds(4);
    EXPECT_NEAR(object->Position().y, 13, 0.3);
    EXPECT_NEAR(object->Position().z, 110, 0.5) << "the second path begins where the first ended";
    flyer.state = ObjectBase::StateEnum::Move;
    world.Seconds(3);
    EXPECT_FALSE(object->IsActive());
}

TEST(PathTest, AFallenFlyerGivesItsPathBack) {
    PathWorld world;
    world.Mark({});
    world.Mark({0, 0, 50});
    const Ref<Object> object = world.Add<Flyer, MovePathControl>();
    AddMovePath link;
    link.movePath = world.path;
    link.moveSpeed = 4;
    object->Get<MovePathControl>()->SetInit({{}, link});  // the first has no path
    world.Seconds(1);
    // The link's speed is added to the path's, so one second gives 5 + 4 = 9. The empty link
    // before it takes no time.
    EXPECT_NEAR(object->Position().z, 9, 0.5);
    object->Get<Flyer>()->isDead = true;
    world.Seconds(1);
    EXPECT_NEAR(object->Position().z, 9, 0.5);
    // The search passes over hidden objects, so finding none means that no path is still in use.
    EXPECT_FALSE(world.data.pathPool->GetInChildren<PathController>());
}

TEST(PathTest, ATrackerHomesOnItsTargetAndFliesOnOnceItHasPassed) {
    PathWorld world;
    const Ref<Object> object = world.Add<Flyer, MovePathControl>();
    const Ref<Object> target = world.Add<Flyer>();
    target->SetPosition({0, 10, 20});
    const auto tracker = std::make_shared<MoveTracker>(MovePathInformation());
    tracker->SetInit(*object, *target);
    object->Get<MovePathControl>()->movePathCon = tracker;
    world.Seconds(0.5f);
    // The target lies at y 10 and z 20, so flying straight at it keeps y at half of z.
    EXPECT_NEAR(object->Position().y, object->Position().z / 2, 0.1);
    target->SetPosition({0, -50, 10});  // behind it now
    world.Seconds(0.5f);
    EXPECT_NEAR(object->Position().y, object->Position().z / 2, 0.1);
    // One second covers 30 in a straight line, well past the target's first place about 22 away.
    EXPECT_NEAR(object->Position().Length(), 30, 1);
    // Passing the target does not end the flight, but the target's death does.
    EXPECT_FALSE(tracker->BeCheckMoveEnd());
    target->Get<Flyer>()->isDead = true;
    EXPECT_TRUE(tracker->BeCheckMoveEnd());
}
