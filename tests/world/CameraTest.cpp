/*
 * Drives the hero along z and checks where the camera stands and who may steer. DriveTo moves the
 * hero by hand and then gives the camera a second to settle, so positions are compared at rest.
 * The later tests let new views, looks, stuns and shakes overlap, and check that each gives back
 * only what it took itself.
 */
#include "combat/FightWorld.h"
#include "engine/picture/Camera.h"
#include "world/FlyShootModel.h"
#include "world/SetCameraView.h"

namespace {
void DriveTo(FightWorld& world, float z) {
    Object& hero = world.hero->object;
    const float step = z > hero.Position().z ? 0.6f : -0.6f;
    // A step is no longer than the distance left, so the hero cannot overshoot and swing back and
    // forth. He may stop up to 0.6 short: from 0 towards 80, 133 steps take him to 79.8. The
    // checks on the camera's place allow for this.
    while (std::abs(z - hero.Position().z) > 0.6f) {
        hero.SetZ(hero.Position().z + step);
        world.Frames();
    }
    world.Seconds(1);
}
}  // namespace

TEST(Camera, StandsStillAtADoorUntilTheHeroIsBackAtItsPlace) {
    FightWorld world;
    CameraMgr& camera = *CameraMgr::self;
    struct Case {
        float outside, inside;  // where the hero drives
        size_t corner;          // of the view, at the door
        float door;
    };
    // Corner 0 is the view's edge at the lower z and corner 1 the one at the higher z, so each is
    // compared with the door on its side.
    for (const Case& each : {Case{80, 0, 1, 100}, Case{-80, 0, 0, -100}}) {
        camera.SetDoor(false, {0, 0, -100}, {0, 0, 100});
        DriveTo(world, each.outside);
        EXPECT_TRUE(camera.isLockScene);
        EXPECT_NEAR(camera.getCornersPos()[each.corner].z, each.door, 2);
        const Vector3 still = camera.object.Position();
        // A locked camera must not follow in height either.
        world.hero->object.SetY(30);
        world.Frames(3);
        EXPECT_EQ(camera.object.Position(), still);
        DriveTo(world, each.inside);
        EXPECT_FALSE(camera.isLockScene);
        EXPECT_NEAR(camera.object.Position().z, each.inside + camera.Oriwide, 1);
    }
}

TEST(Camera, FollowsAfterANewViewThatLeadsItAwayFromTheDoor) {
    FightWorld world;
    CameraMgr& camera = *CameraMgr::self;
    // The second door is far off, so only the one at -100 can stop the camera in this test.
    camera.SetDoor(false, {0, 0, -100}, {0, 0, 500});
    DriveTo(world, -80);
    EXPECT_TRUE(camera.isLockScene);
    // The view changes while the camera is locked at the door. If the lock outlasted this, the
    // camera would stay behind when the hero drives to 100 instead of standing 20 ahead of him.
    camera.SetCameraMove(false, 50, 20, 20, 0.2f);
    world.Seconds(0.5f);
    DriveTo(world, 100);
    EXPECT_NEAR(camera.object.Position().z, 120, 1);
}

TEST(Camera, HoldsAStretchOfRoadOnEachScreen) {
    for (const Vector2 screen : {Vector2{1280, 720}, Vector2{960, 720}, Vector2{1600, 720}}) {
        FightWorld world;
        Camera::screen = screen;
        CameraMgr& camera = *CameraMgr::self;
        camera.HoldStretch(-50, 90, 0.2f);
        // The hero drives to both ends of the stretch, and the view's edges must still lie at -50
        // and 90, whatever the shape of the screen.
        DriveTo(world, -40);
        DriveTo(world, 60);
        EXPECT_NEAR(camera.getCornersPos()[0].z, -50, 1);
        EXPECT_NEAR(camera.getCornersPos()[1].z, 90, 1);
    }
    Camera::screen = {1280, 720};
}

TEST(Camera, ANewViewDoesNotEndAStun) {
    FightWorld world;
    world.Hit(*world.hero, 1, HurtType::Stun, 3);
    world.Seconds(0.5f);
    CameraMgr::self->SetCameraMove(false, 50, 20, 20, 0.5f);
    // The stun began 2.8 s ago and lasts 3, while the new view was finished after about 1 s. If
    // the end of the view freed the hero, he would be driving by now.
    world.Seconds(2.3f);
    EXPECT_EQ(world.hero->curStateType, Player::StateEnum::Stun);
    EXPECT_TRUE(world.hero->IsDisControl());
    world.Seconds(0.5f);
    EXPECT_EQ(world.hero->curStateType, Player::StateEnum::Move);
    EXPECT_FALSE(world.hero->IsDisControl());
}

TEST(Camera, ALookBreaksOffANewViewAndGivesTheHeroBackOnce) {
    FightWorld world;
    CameraMgr::self->SetCameraMove(false, 50, 20, 20, 0.5f);
    world.Seconds(0.2f);
    // The caller takes the hold and MoveToTarget gives it back at its end, here after three parts
    // of 0.5 s. So the hero is still held after 1 s and free after 2. The view that was broken off
    // would have ended within the first second and must not free him.
    Data::self->controls.steering.Take(Hold::Look);
    CameraMgr::self->MoveToTarget({60, 20, 50}, {}, 0.5f, 0.5f, 0.5f, true, nullptr);
    world.Seconds(1);
    EXPECT_TRUE(world.hero->IsDisControl());
    world.Seconds(1);
    EXPECT_FALSE(world.hero->IsDisControl());
}

TEST(Camera, ComesBackFromALookAsItWas) {
    FightWorld world;
    CameraMgr& camera = *CameraMgr::self;
    const Vector3 place = camera.object.Position(), angles = camera.object.EulerAngles();
    int calls = 0;
    Data::self->controls.steering.Take(Hold::Look);
    // One that stays there is looked away from again.
    camera.MoveToTarget({60, 20, 50}, {10, 230, 0}, -1, 0.1f, 0, true, nullptr);
    world.Seconds(0.2f);
    // This look starts from where the first one stands. The way back must still lead to the place
    // and angles from before both.
    camera.MoveToTarget({60, 20, 90}, {10, 250, 0}, 0.5f, 0.5f, 0.5f, true, [&] { ++calls; });
    world.Seconds(0.7f);
    EXPECT_NEAR(camera.object.Position().z, 90, 0.1f);
    EXPECT_NEAR(camera.object.EulerAngles().y, 250, 0.1f);
    world.Seconds(2);
    EXPECT_LT(Distance(camera.object.Position(), place), 0.5f);
    EXPECT_LT(Distance(camera.object.EulerAngles(), angles), 0.1f);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(world.hero->IsDisControl());
}

TEST(Camera, RestsInAPauseEvenAmidAShake) {
    FightWorld world;
    const CameraMgr& camera = *CameraMgr::self;
    CameraMgr::self->shakeScreen(ShakeType::shakeType1);
    world.Frames(3);
    const Vector3 shaken = camera.object.Position();
    world.Frames();
    // This shows that the shake is still running, without which the check in the pause would prove
    // nothing.
    EXPECT_NE(camera.object.Position(), shaken);
    Clock::timeScale = 0;
    world.Frames();
    const Vector3 still = camera.object.Position();
    world.Frames();
    EXPECT_EQ(camera.object.Position(), still);
}

TEST(Camera, HandsItsShakeOverToTheSkyWithoutMovingTheEyeThere) {
    FightWorld world;
    const Ref<FlyShootModel> stage = world.Place("World/SkyStage")->Get<FlyShootModel>();
    const Vector3 place = stage->thisCamera->object.Position();
    CameraMgr::self->shakeScreen(ShakeType::shakeType2);
    world.Frames(2);
    // The change comes two frames into the shake. The stage's camera has its own place and must be
    // back there exactly once the shake is over.
    stage->SetChangeFlyBackGround();
    world.Seconds(1);
    EXPECT_EQ(stage->thisCamera->object.Position(), place);
}

TEST(Camera, GivesTheHeroBackThoughTheTriggerOfItsLookIsGone) {
    FightWorld world;
    const Ref<Object> trigger = world.Add("Trigger");
    trigger->Hide();
    ColliderCameraLook& look = *trigger->Add<ColliderCameraLook>();
    look.target = trigger;
    look.delayTm = 0.5f;
    trigger->Show();
    look.OnTriggerEnter(world.hero->object);
    // The trigger disappears before its delay of 0.5 s is over. The look must still run to its
    // end, or the hero would never be able to steer again.
    trigger->Hide();
    EXPECT_TRUE(world.hero->IsDisControl());
    world.Seconds(3);
    EXPECT_FALSE(world.hero->IsDisControl());
}
