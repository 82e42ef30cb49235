/*
 * Checks what decides or outlives a level: the win by cages, the state left behind when a scene is
 * loaded, and the pause between clicks. The tests set fields of Data or ChapterMgr directly, let
 * time run and read the flags again.
 */
#include "combat/FightWorld.h"
#include "core/TimeScale.h"
#include "world/Cage.h"
#include "world/ChapterMgr.h"

TEST(LevelState, TheLastCageWinsForAHeroWhoStands) {
    FightWorld world;
    Data& data = *Data::self;
    ChapterMgr::ChapterContrl& chapter = ChapterMgr::self->chaptersCtrl[data.selectChapterI];
    chapter.chapterType = ChapterTargetType::SmashCage;
    // A single cage is enough, so the blow below meets the goal.
    chapter.smashCageNum = 1;
    const Ref<Cage> cage = FightWorld::Place("World/WolfCage", 10)->Get<Cage>();
    cage->object.Show();
    world.Seconds(5);  // until it stands
    FightWorld::Hit(*cage, 9999);
    world.Seconds(3);
    ASSERT_EQ(ChapterMgr::self->CurSmashCageNum, 1);
    // The goal is already reached, but the win has to wait for as long as the hero is dead. It
    // comes within two frames once he stands again.
    world.hero->isDead = true;
    world.Seconds(5);
    EXPECT_FALSE(data.isGameWin);
    world.hero->isDead = false;
    world.Frames(2);
    EXPECT_TRUE(data.isGameWin);
}

TEST(LevelState, NothingOfABrokenOffLevelReachesTheNext) {
    FightWorld world;
    Data& data = *Data::self;
    world.Call("Enemy/HammerWolf", 40);
    EXPECT_EQ(data.curAttakEnemyNum, 1);
    // Pointers to members let the same list set the flags before the load and check them after it.
    bool Data::*const flags[] = {&Data::isGameWin,        &Data::isGameOver,
                                 &Data::isAttackMode,     &Data::IsPlayerInSkill,
                                 &Data::BeBossComeCamera, &Data::BeRabbitComeCamera,
                                 &Data::isOnBoard,        &Data::beFlyModel};
    for (bool Data::*const flag : flags) data.*flag = true;
    const SceneLoad load = Scenes::Load("Clear");
    while (!load.IsDone()) world.Frames();
    for (bool Data::*const flag : flags) EXPECT_FALSE(data.*flag);
    EXPECT_EQ(data.curAttakEnemyNum, 0);
    EXPECT_TRUE(data.curGroundEnemyBionts.IsEmpty());
}

TEST(LevelState, ClicksAreHeldForHalfASecondAlsoInAPause) {
    GameWorld world;
    TimeScale::SetPause(true);
    // An accepted click starts the half second. The refused one at 0.4 s must not extend it, or
    // the next round at 0.6 s would fail.
    for (int click = 0; click < 2; ++click) {
        EXPECT_TRUE(Data::self->beCanClick());
        world.Seconds(0.4f);
        EXPECT_FALSE(Data::self->beCanClick());
        world.Seconds(0.2f);
    }
    TimeScale::SetPause(false);
}
