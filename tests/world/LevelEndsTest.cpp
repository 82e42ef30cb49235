/*
 * Checks when a level counts as won: by the distance flown, where that is the chapter's target, or
 * by the hero touching the win point.
 */
#include "world/LevelEnds.h"

#include "LevelWorld.h"
#include "world/FlyShootModel.h"

TEST(LevelEndsTest, TheFlownDistanceWinsWhereItIsTheTarget) {
    struct Case {
        ChapterTargetType target;
        int distance;
        bool isFast;
        float seconds;  // in which it is flown
        bool isWon;
    };
    using enum ChapterTargetType;
    // The flight covers 5 a second, or 15 when accelerated, so 20 takes 4 seconds and 30 takes 2.
    for (const Case& each : {Case{FlyDistance, 20, false, 4, true},
                             {FlyDistance, 30, true, 2, true},
                             {FlyDistance, 0, false, 0.02f, true},
                             {Reach_End, 0, false, 4, false}}) {
        SCOPED_TRACE(testing::Message() << int(each.target) << " " << each.distance);
        LevelWorld world(each.target);
        world.chapter.targetDis = each.distance;
        FlyShootModel::self = world.Add<FlyShootModel>("FlyShootModel")->Get<FlyShootModel>();
        FlyShootModel::self->isAccelerate = each.isFast;
        FlyShootModel::self->endAccelerateTm = Clock::time + 10;
        const ReachEndFlyMode& counter = *world.Add<ReachEndFlyMode>()->Get<ReachEndFlyMode>();
        // For the case of 0.02 seconds this is below zero, so the first check comes before any
        // flying.
        world.Seconds(each.seconds - 0.2f);
        EXPECT_FALSE(world.data.isGameWin);
        world.Seconds(0.3f);
        EXPECT_EQ(world.data.isGameWin, each.isWon);
        EXPECT_GT(counter.curDis, 0);
        // With another target the distance is still counted, but no win follows and one error is
        // logged.
        EXPECT_EQ(world.errors.size(), each.target == FlyDistance ? 0 : 1);
    }
}

TEST(LevelEndsTest, InASceneThatRunsOnItsOwnTheWinIsOnlyLogged) {
    LevelWorld world;
    world.data.isDirectStart = true;
    world.Add<WinPoint>()->Get<WinPoint>()->OnTriggerEnter(world.hero->object);
    EXPECT_TRUE(world.data.isGameWin);
    EXPECT_EQ(world.lines.back(), "胜利了");
    world.Seconds(3);
    // The win flag is set, yet three seconds later no win screen has disabled the buttons.
    EXPECT_FALSE(world.data.BeBtnDisable());
}
