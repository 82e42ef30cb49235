/*
 * Checks state that lasts beyond one moment of play: a win that waits for the hero, flags and
 * holds that a scene change must wipe, and the short lock after a click.
 */
#include "core/TimeScale.h"
#include "world/LevelWorld.h"

TEST(LevelState, TheWinIsShownToAHeroWhoStands) {
    LevelWorld world;
    world.hero->isDead = true;  // by the last enemy's last blow
    world.data.GameWin();
    world.Seconds(3);
    EXPECT_FALSE(world.data.BeBtnDisable());
    world.hero->isDead = false;
    // The win raised earlier was kept waiting, so two frames are enough once the hero stands.
    world.Frames(2);
    EXPECT_TRUE(world.data.BeBtnDisable());
}

TEST(LevelState, NothingOfABrokenOffLevelReachesTheNext) {
    LevelWorld world;
    Data& data = world.data;
    data.objectPool->SetSpawn(Resources::Template("Enemy/HammerWolf"), {0, 0, 40});
    EXPECT_EQ(data.curAttakEnemyNum, 1);
    // Pointers to members let one loop set the flags before the load and another check the same
    // ones afterwards.
    bool Data::*const flags[] = {
        &Data::isGameWin,       &Data::isGameOver,       &Data::isAttackMode,
        &Data::IsPlayerInSkill, &Data::BeBossComeCamera, &Data::BeRabbitComeCamera,
        &Data::isOnBoard,       &Data::beFlyModel,       &Data::isNonShowHpTF};
    for (bool Data::*const flag : flags) data.*flag = true;
    data.controls.Take(Hold::Boss);
    const SceneLoad load = Scenes::Load("Clear");
    while (!load.IsDone()) world.Frames();
    for (bool Data::*const flag : flags) EXPECT_FALSE(data.*flag);
    EXPECT_FALSE(data.BeBtnDisable() || data.controls.steering.IsAny());
    EXPECT_EQ(data.curAttakEnemyNum, 0);
    EXPECT_TRUE(data.curGroundEnemyBionts.IsEmpty());
}

TEST(LevelState, ClicksAreHeldForHalfASecondAlsoInAPause) {
    GameWorld world;
    TimeScale::SetPause(true);
    for (int click = 0; click < 2; ++click) {
        EXPECT_TRUE(Data::self->beCanClick());
        world.Seconds(0.4f);
        // The refused click does not renew the lock: the next one is accepted 0.6 seconds after
        // the first, though only 0.2 after this one.
        EXPECT_FALSE(Data::self->beCanClick());
        world.Seconds(0.2f);
    }
    TimeScale::SetPause(false);
}
