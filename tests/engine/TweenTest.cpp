/*
 * Starts tweens on one object in a test world and compares its place, turn, scale or colour after
 * set stretches of time. Each test gets a fresh fixture: a world, an object with a Lamp and a
 * count of finished tweens. A test starts a tween, chains its options on the handle that comes
 * back, then moves the time on with world.Seconds or world.Frames. The shared count shows whether
 * a tween ended by itself or was stopped.
 */
#include "engine/animation/Tween.h"

#include "engine/TestWorld.h"
#include "engine/picture/Graphic.h"

namespace {
// Adds nothing to Graphic; it gives the colour case a component whose colour can be read back.
class Lamp : public Graphic {};
BIND(Lamp, Component) {}

class Tweens : public testing::Test {
  public:
    Tweens() { object = world.Add<Lamp>("Thing"); }
    // The function holds the fixture's address, so it counts on the same field whoever calls it,
    // and it must not be called once the fixture is gone.
    std::function<void()> CountUp() {
        return [this] { ++calls; };
    }
    // Stands before object, so that it exists when the constructor adds the object and goes only
    // after the reference to it.
    TestWorld world;
    Ref<Object> object;
    int calls = 0;
};
}  // namespace

TEST_F(Tweens, EveryTargetReachesItsEndInTime) {
    const Ref<Object> parent = world.Add("Parent");
    const Ref<Graphic> lamp = object->Get<Graphic>();
    // A parent at x = 10 tells world from local places: a move to world x 20 ends at local x 10
    // and has local x 5 at half time.
    parent->SetPosition({10, 0, 0});
    object->SetParent(parent);
    float number = 0;
    Vector2 place{4, 4};
    struct Case {
        const char* name;
        std::function<Tween()> start;
        std::function<float()> read;
        // What read gives after 0.5 and after 1 second.
        float half, end;  // on a straight ease
    };
    const Case cases[] = {
        {"world",
         [&] {
             return Tween::MoveTo(object, {20, 0, 0}, 1);
         },
         [&] { return object->LocalPosition().x; }, 5, 10},
        {"local",
         [&] {
             return Tween::LocalMoveTo(object, {0, 0, 8}, 1);
         },
         [&] { return object->Position().z; }, 4, 8},
        {"axis", [&] { return Tween::MoveYTo(object, 6, 1); }, [&] { return object->Position().y; },
         3, 6},
        {"scale", [&] { return Tween::ScaleTo(object, 3, 1); },
         [&] { return object->LocalScale().y; }, 2, 3},
        {"short turn",
         [&] {
             // From 0 to 300 the short way is 60 degrees backwards: at half time the angle is -30,
             // which reads as 330.
             return Tween::TurnTo(object, {0, 300, 0}, 1);
         },
         [&] { return object->EulerAngles().y; }, 330, 300},
        {"full turns",
         [&] {
             // With full turns nothing is shortened: half of 540 is 270, and the end reads as 540
             // - 360 = 180.
             return Tween::LocalTurnTo(object, {0, 540, 0}, 1, Turning::Full);
         },
         [&] { return object->EulerAngles().y; }, 270, 180},
        {"colour",
         [&] {
             return Tween::ColourTo(lamp, {0, 1, 1, 1}, 1);
         },
         [&] { return lamp->colour.r; }, 0.5f, 0},
        {"number", [&] { return Tween::Count(object, 5, 7, 1, [&](float n) { number = n; }); },
         [&] { return number; }, 6, 7},
        {"any value",
         [&] {
             return Tween::To<Vector2>(
                 object, [&] { return place; }, [&](Vector2 to) { place = to; }, {0, 4}, 1);
         },
         [&] { return place.x; }, 2, 0},
    };
    for (const Case& each : cases) {
        // Every case counts on a start at place 0, turn 0 and scale 1, and the case before it has
        // left the object elsewhere.
        object->SetLocalPosition({});
        object->SetLocalRotation({});
        object->SetLocalScale(Vector3::one);
        calls = 0;
        const Tween tween = each.start().Ease(Ease::Linear).OnDone(CountUp());
        world.Seconds(0.5f);
        EXPECT_NEAR(each.read(), each.half, 0.01f) << each.name;
        EXPECT_TRUE(tween.IsRunning());
        world.Seconds(0.5f);
        EXPECT_NEAR(each.read(), each.end, 1e-3f) << each.name;
        EXPECT_EQ(calls, 1) << each.name;
        EXPECT_FALSE(tween.IsRunning());
    }
}

TEST_F(Tweens, EasesEndWhereTheyShould) {
    // Runs up to the last ease by number, so an ease that is added behind InOutBounce needs a new
    // bound here.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const auto ease = static_cast<Ease>(i);
        EXPECT_EQ(Eased(ease, 0), 0);
        EXPECT_EQ(Eased(ease, 1), 1);
        // Just inside both ends the value must still be close to 0 and 1, so that nothing jumps on
        // the first or last frame. The line for 0.5 looks for a jump where two halves of an ease
        // meet.
        EXPECT_NEAR(Eased(ease, 0.0001f), 0, 0.02f) << i;
        EXPECT_NEAR(Eased(ease, 0.9999f), 1, 0.02f) << i;
        EXPECT_NEAR(Eased(ease, 0.49999f), Eased(ease, 0.50001f), 1e-2f) << i;
    }
    // 1 - (1 - 0.5) * (1 - 0.5) = 0.75.
    EXPECT_FLOAT_EQ(Eased(Ease::OutQuad, 0.5f), 0.75f);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
    // No ease is given, so half of the time brings 0.75 of the way: x = 3 of 4.
    Tween::MoveXTo(object, 4, 1);
    world.Seconds(0.5f);
    EXPECT_NEAR(object->Position().x, 3, 1e-3f) << "out-quadratic unless told otherwise";
    // This curve returns to 0, so the tween passes its target at half time and ends at its start:
    // the curve's last value decides, not the target.
    Tween::MoveYTo(object, 4, 1).Ease(Curve{{0, 0}, {0.5f, 1}, {1, 0}});
    world.Seconds(0.5f);
    EXPECT_NEAR(object->Position().y, 4, 1e-3f);
    world.Seconds(0.5f);
    EXPECT_NEAR(object->Position().y, 0, 1e-3f);
}

TEST_F(Tweens, StartIsReadAfterTheDelayAndAxesRunSideBySide) {
    // The delay ends at 0.5 s, after x was set to 8. From there 8 to 10 is half done at 1 s, which
    // gives 9; a start read at once would give 5. The z tween isn't disturbed by SetX.
    Tween::MoveXTo(object, 10, 1).Delay(0.5f).Ease(Ease::Linear);
    Tween::MoveZTo(object, 10, 1).Ease(Ease::Linear);
    world.Seconds(0.4f);
    object->SetX(8);
    world.Seconds(0.6f);
    EXPECT_NEAR(object->Position().x, 9, 1e-3f);
    EXPECT_NEAR(object->Position().z, 10, 1e-3f);
}

TEST_F(Tweens, Loops) {
    // Time adds up over the calls: at(1.5f) and then at(0.5f) reads x at 2 seconds.
    const auto at = [&](float seconds) {
        world.Seconds(seconds);
        return object->Position().x;
    };
    // Two passes in all, not two more: 1.5 s is the middle of the second one, and the callback
    // comes once, after the last.
    Tween::MoveXTo(object, 10, 1).Loop(2).Ease(Ease::Linear).OnDone(CountUp());
    EXPECT_NEAR(at(1.5f), 5, 0.01f);
    EXPECT_EQ(calls, 0);
    EXPECT_NEAR(at(0.5f), 10, 1e-3f);
    EXPECT_EQ(calls, 1);
    object->SetX(0);
    // The second pass runs backwards: after 1.2 s x has gone up to 10 and back to 8, and it ends
    // at 0.
    Tween::MoveXTo(object, 10, 1).Loop(2, LoopType::Yoyo).Ease(Ease::Linear).OnDone(CountUp());
    EXPECT_NEAR(at(1.2f), 8, 0.01f);
    EXPECT_NEAR(at(0.8f), 0, 1e-3f);
    EXPECT_EQ(calls, 2);
    const Tween endless = Tween::MoveXTo(object, 10, 1).Loop();
    world.Seconds(20);
    EXPECT_TRUE(endless.IsRunning());
}

TEST_F(Tweens, TimeIsGameTimeUnlessReal) {
    Tween::MoveXTo(object, 10, 1);
    Tween::MoveYTo(object, 10, 1).RealTime();
    Clock::timeScale = 0;
    world.Seconds(1);
    // The scale is shared by everything that runs later, so it is put back. The x tween goes on
    // from here too, which is why only z is read below.
    Clock::timeScale = 1;
    EXPECT_EQ(object->Position(), Vector3(0, 10, 0));
    Tween slow = Tween::MoveZTo(object, 10, 1);
    world.Seconds(0.5f);
    slow.Pause();
    const float z = object->Position().z;
    world.Seconds(1);
    EXPECT_EQ(object->Position().z, z);
    // Half of the second was used before the pause, so another half must bring it to its end.
    slow.Resume();
    world.Seconds(0.5f);
    EXPECT_NEAR(object->Position().z, 10, 1e-3f);
}

TEST_F(Tweens, NoTimeEndsAtOnceAndCallsBack) {
    // All three have no length in time, the second by a speed of 0 and the third in spite of its
    // endless loop. They act in the order of their start: x becomes 3, the path puts the object at
    // (0, 9, 0), then z becomes 3.
    Tween::MoveXTo(object, 3, 0).OnDone(CountUp());
    Tween::Along(object, {{0, 9, 0}}, 0).AtSpeed().OnDone(CountUp());
    Tween::MoveZTo(object, 3, 0).Loop().OnDone(CountUp());
    world.Frames();
    EXPECT_EQ(calls, 3);
    EXPECT_EQ(object->Position(), Vector3(0, 9, 3));
}

TEST_F(Tweens, PathsAreWalkedAtAnEvenPace) {
    std::vector<int> reached;
    const std::vector<Vector3> points{{0, 0, 0}, {0, 0, 10}, {30, 0, 10}};
    // With AtSpeed the 20 is units a second. The path is 10 + 30 = 40 long, so after one second 20
    // are walked: 10 along z and 10 along x.
    Tween::Along(object, points, 20).AtSpeed().Ease(Ease::Linear).OnPoint([&](int next) {
        reached.push_back(next);
    });
    world.Frames();
    EXPECT_EQ(reached, (std::vector<int>{0, 1})) << "the first point lies under the object";
    world.Seconds(0.98f);
    EXPECT_NEAR(object->Position().x, 10, 0.01f);
    EXPECT_EQ(reached.back(), 2);
    world.Seconds(1);
    EXPECT_EQ(object->Position(), points[2]);
    // The callback gets the number of the point ahead, so the last call carries 3, one past the
    // last index.
    EXPECT_EQ(reached, (std::vector<int>{0, 1, 2, 3}));

    object->SetPosition({});
    // The closed path returns to the start, so that point's neighbours both lie at x = 10. For a
    // Catmull-Rom curve this puts the middle of the first stretch at x = -(10 + 10) / 16 = -1.25.
    const Tween round =
        Tween::Along(object, {{0, 0, 10}, {10, 0, 10}, {10, 0, 0}}, 1, PathType::CatmullRom, true)
            .Ease(Ease::Linear);
    world.Seconds(0.125f);
    EXPECT_LT(object->Position().x, -0.5f) << "it swings out before the corner";
    world.Seconds(0.875f);
    EXPECT_NEAR(object->Position().Length(), 0, 1e-3f);
}

TEST_F(Tweens, StoppingAndEndingOfTargets) {
    Tween one = Tween::MoveXTo(object, 10, 1).OnDone(CountUp());
    Tween::MoveYTo(object, 10, 1).OnDone(CountUp());
    Tween::MoveZTo(object, 10, 1).Delay(5).OnDone(CountUp());
    world.Seconds(0.5f);
    one.Stop();
    EXPECT_NEAR(object->Position().x, 7.5f, 1e-3f);
    // With true the others jump to their ends, even the z tween that still waits for its delay,
    // but none of them calls back.
    Tween::StopAll(*object, true);
    EXPECT_EQ(object->Position().y, 10);
    EXPECT_EQ(object->Position().z, 10);
    world.Seconds(1);
    EXPECT_EQ(calls, 0);

    Tween::MoveXTo(object, 20, 1).OnDone(CountUp());
    object->Hide();
    world.Seconds(1);
    EXPECT_EQ(object->Position().x, 20) << "hidden things go on";
    EXPECT_EQ(calls, 1);
    Tween::MoveXTo(object, 10, 1).OnDone(CountUp());
    // A tween whose target is gone must end without a callback and without an error.
    object->DestroyNow();
    world.Seconds(1);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(Tweens, CallbacksMayStartStopAndFail) {
    // The callback stops everything, starts a new tween and then throws. The new one must outlive
    // both, or x would stay at 1, and the error must land in the world's list instead of leaving
    // Frames.
    Tween::MoveXTo(object, 1, 0.02f).OnDone([&] {
        Tween::StopAll(*object);
        Tween::MoveXTo(object, 5, 0.02f).OnDone(CountUp());
        throw Error("lost");
    });
    Tween::MoveYTo(object, 9, 1).OnDone(CountUp());
    world.Frames(2);
    EXPECT_EQ(object->Position().x, 5);
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(world.errors.size(), 1u);
}
