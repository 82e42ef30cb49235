/*
 * Follows the entrance of a level from its camera to the start of play, with and without the offer
 * to skip it. Begin places a start point and sets the flags back as for a new level, so one test
 * can run two entrances in a row. The skip panel, the camera and the counter of the upper canvas
 * are shared, and each has to be left as play needs it.
 */
#include "world/StartPoint.h"

#include "LevelWorld.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"
#include "ui/hud/ControlShowNum.h"
#include "world/SkipCamera.h"

namespace {
class StartPointTest : public testing::Test {
  protected:
    // The entrance of a new level.
    StartPoint& Begin() {
        StartPoint& start = *LevelWorld::Place("World/StartPoint", 100)->Get<StartPoint>();
        world.data.curStartPoint = start;
        world.MoveHero(start.carTra->Position().z);
        world.hero->isComeEnd = world.level.GameStart = false;
        start.SetStartCome();
        return start;
    }
    // There may be no skip panel at all yet, so the pointer is tested first.
    static bool IsSkipOffered() { return SkipCamera::self && SkipCamera::self->object.IsActive(); }

    LevelWorld world;
    // Declared after world because members are initialised in that order, and the count is read
    // from the user interface.
    int needed = UiMgr::self->uiCanvas_UP->showNum;
};
}  // namespace

TEST_F(StartPointTest, OnlyTheFirstEntranceHasToBeWatched) {
    StartPoint& first = Begin();
    EXPECT_FALSE(IsSkipOffered());
    EXPECT_EQ(first.comeCamera->Get<Camera>()->fieldOfView, Camera::Main()->fieldOfView)
        << "the picture would jump when the game camera takes over";
    // The first entrance has to run to its end, as the offer to skip depends on one having been
    // seen.
    first.StartMove(0);
    world.Frames();
    EXPECT_FALSE(first.object.IsActive());

    const Ref<FollowC> pet = LevelWorld::Place("Pet/Leopard", 0)->Get<FollowC>();
    StartPoint& second = Begin();
    ASSERT_TRUE(IsSkipOffered());
    EXPECT_EQ(UiMgr::self->uiCanvas_UP->showNum, needed + 1);
    // Two taps and a closing on top must lower the counter once only, from needed + 1 back to
    // needed.
    for (int taps = 0; taps < 2; ++taps) SkipCamera::self->Skip();
    SkipCamera::self->ClosePanel();
    EXPECT_EQ(UiMgr::self->uiCanvas_UP->showNum, needed);
    EXPECT_EQ(world.hero->object.Position().z, second.endTra->Position().z);
    EXPECT_TRUE(world.level.GameStart);
    EXPECT_TRUE(pet->IsStandBy());
    pet->SetPlayerInSkill(true);  // it comes in no more
    EXPECT_FALSE(pet->IsStandBy()) << "its magnet and its shield would rest for the whole level";
    // What the loader had planned for an entrance in full length.
    world.level.SetFollowEndPoint();
    EXPECT_EQ(CameraMgr::self->lookTarget, &world.hero->object);
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST_F(StartPointTest, ThePetIsFirstSeenAboveThePicture) {
    const Ref<FollowC> pet = LevelWorld::Place("Pet/Leopard", 0)->Get<FollowC>();
    const Ref<Object> body = pet->object.FindPath("Model/Figure/Body");
    // The height at rest is taken before the entrance lifts the body.
    const float rest = body->LocalPosition().y;
    pet->SetBody(false);
    Begin();
    // Stops at the first frame that shows the body, since its height matters at that moment; the
    // limit of 200 keeps a failure from looping forever.
    for (int i = 0; i < 200 && !body->IsActive(); ++i) world.Frames();
    EXPECT_TRUE(body->IsActive());
    EXPECT_GT(body->LocalPosition().y, rest + 10);
}
