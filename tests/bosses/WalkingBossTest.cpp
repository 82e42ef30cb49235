/*
 * Fights the bosses that hold a place on the road, first all of them through two lives, then each
 * with its own moves. A boss arrives with steering locked and both sides unhurt, and the first
 * Idle opens the fight, which is why the tests wait for it before they interfere. To reach a
 * certain attack or state at once they set it by hand, and the place the boss returns to is read
 * from its own fields.
 */
#include "bosses/BOSSPig.h"
#include "bosses/BOSS_qev.h"
#include "bosses/BossFight.h"
#include "bosses/Boss_qiu.h"
#include "combat/Tornado.h"

TEST(WalkingBoss, FightsInItsSecondLifeAsInItsFirst) {
    struct Case {
        const char* boss;
        const char* attacks;  // in their order; none where chance decides
    };
    const Case cases[] = {
        {"Bosses/Boar", "001002001"}, {"Bosses/Ball", "012301230"}, {"Bosses/General", ""}};
    for (const Case& each : cases) {
        SCOPED_TRACE(each.boss);
        FightWorld world;
        // The second life runs in the same world, so a lock, a count or an attack order left over
        // from the first would be noticed.
        for (int life = 0; life < 2; ++life) {
            const Ref<Enemy> boss = world.Call(each.boss, 90);
            EXPECT_EQ(Data::self->curAttackBossNum, 1);
            const int hp = boss->curHp;
            world.Hit(*boss, 50);
            EXPECT_EQ(boss->curHp, hp);
            EXPECT_TRUE(Data::self->controls.steering.IsAny());
            const int heroHp = world.hero->curHp;
            world.Hit(*world.hero, 50);
            EXPECT_EQ(world.hero->curHp, heroHp) << "who can't get away yet";
            EXPECT_TRUE(Reaches(world, *boss, State::Idle));
            EXPECT_FALSE(Data::self->controls.steering.IsAny());
            const std::string order = each.attacks;
            // The boss is idle here, so the first digit is the attack it begins next: the boar
            // makes 0 twice, then 1, then 0 twice again, then 2.
            EXPECT_EQ(AttacksOf(world, *boss, order.size()), order);
            // The last attack seen may still be running and shield the boss. A killing blow would
            // then be lost, so this waits until the boss can be hurt.
            for (int i = 0; i < 1000 && boss->BeInvincible; ++i) world.Frames();
            world.Hit(*boss, boss->curHp);
            EXPECT_TRUE(boss->isDead);
            world.Seconds(5);
            EXPECT_FALSE(boss->object.IsActive());
            EXPECT_EQ(Data::self->curAttackBossNum, 0);
        }
        EXPECT_TRUE(world.errors.empty()) << world.errors.front();
    }
}

TEST(WalkingBoss, ClosesTheRoadOnlyAsLongAsItFights) {
    FightWorld world;
    world.Add<BossBarrier>()->name = "zudang";
    // Puts the hero at a place, lets one frame correct it and returns where he really stands.
    const auto driveTo = [&](float place) {
        world.hero->object.SetZ(place);
        world.Frames();
        return world.hero->object.Position().z;
    };
    const Ref<Enemy> first = world.Call("Bosses/Boar", 90);
    EXPECT_TRUE(Reaches(world, *first, State::Idle));
    const float place = first->object.Position().z;
    // He is sent 20 beyond the boss but must end up before it. Five seconds after its death even
    // 200 beyond is free.
    EXPECT_LT(driveTo(place + 20), place);
    world.Hit(*first, first->curHp);
    world.Seconds(5);
    EXPECT_FLOAT_EQ(driveTo(place + 200), place + 200);
    // The new boss comes 90 ahead of the hero's last place and is not fighting yet, so it must not
    // close the road.
    world.Call("Bosses/Boss0_0", place + 290);
    EXPECT_FLOAT_EQ(driveTo(place + 200), place + 200) << "another boss comes";
}

TEST(BouncingBomb, RamsAHeroWhoWaitsAtItsFeet) {
    FightWorld world;
    const Ref<Boss_qiu> ball = world.Call("Bosses/Ball", 90)->Get<Boss_qiu>();
    EXPECT_TRUE(Reaches(world, *ball, State::Idle));
    EXPECT_FLOAT_EQ(ball->object.Position().y, ball->modelStayPosition.y) << "it hovers";
    // Chooses the charge and leaves one second before it, instead of waiting for its turn in the
    // order.
    ball->curAttackI = Boss_qiu::charge;
    ball->attackCD = 1;
    // The hero stands 12 and his own width before the ball's place, close enough for a charge to
    // pass over him if it aimed too far.
    world.hero->object.SetZ(ball->modelStayPosition.z - 12 - world.hero->myTFWidth);
    const int hp = world.hero->curHp = 300;
    world.Seconds(4);
    EXPECT_LT(world.hero->curHp, hp);
}

TEST(BouncingBomb, LeavesNothingOfAChargeThatIsBrokenOff) {
    // Both moments lie within the charge, one early and one late, and the mark must be on the road
    // at each.
    for (const float moment : {0.5f, 1.9f}) {
        FightWorld world;
        const Ref<Boss_qiu> ball = world.Call("Bosses/Ball", 90)->Get<Boss_qiu>();
        EXPECT_TRUE(Reaches(world, *ball, State::Idle));
        ball->curAttackI = Boss_qiu::charge;
        ball->attackCD = 1;
        world.Seconds(moment);
        const auto isMarked = [] { return bool(World::Find("ChargeMark(Clone)0")); };
        EXPECT_TRUE(isMarked());
        const Ref<Tornado> storm =
            FightWorld::Place("Shots/Whirlwind", ball->object.Position().z)->Get<Tornado>();
        // In spite of its name this is more than a question: agreeing to be drawn in breaks the
        // charge off. Mark and effect must be gone right after it, without a frame between.
        EXPECT_TRUE(ball->GetIsCanBeAdsorption(storm));
        EXPECT_FALSE(isMarked());
        EXPECT_FALSE(ball->gunForwardEffect->IsActive());
    }
}

TEST(BouncingBomb, AttacksFromItsPlaceWhereverAWhirlwindHasLeftIt) {
    FightWorld world;
    const Ref<Boss_qiu> ball = world.Call("Bosses/Ball", 90)->Get<Boss_qiu>();
    EXPECT_TRUE(Reaches(world, *ball, State::Idle));
    // A whirlwind would leave the ball somewhere like this, 60 behind its place. It has to be back
    // when the attack begins, or it would aim from the wrong spot.
    ball->object.SetZ(ball->modelStayPosition.z + 60);
    EXPECT_TRUE(Reaches(world, *ball, State::Attack));
    EXPECT_FLOAT_EQ(ball->object.Position().z, ball->modelStayPosition.z);
}

TEST(WolfGeneral, LetsTheHeroDriveOnBelowHisLeap) {
    FightWorld world;
    const Ref<BOSS_qev> boss = world.Call("Bosses/General", 90)->Get<BOSS_qev>();
    EXPECT_TRUE(Reaches(world, *boss, State::Idle));
    // Only 8 before the boss, so the hero is blocked as long as it stands on the road.
    world.hero->object.SetZ(boss->stayPos.z - 8);
    world.Frames(2);
    EXPECT_TRUE(world.hero->CheckFrontEnemy());
    // Starts the leap by hand. Five frames later the boss must no longer count as an enemy in
    // front of him.
    boss->SetState(State::Up);
    world.Frames(5);
    EXPECT_FALSE(world.hero->CheckFrontEnemy());
}

TEST(WolfGeneral, WalksBackToItsPlaceFromBehindTheHero) {
    FightWorld world;
    const Ref<BOSS_qev> boss = world.Call("Bosses/General", 90)->Get<BOSS_qev>();
    EXPECT_TRUE(Reaches(world, *boss, State::Idle));
    const float place = boss->stayPos.z;
    // Once from 60 before its place and once from 20 behind it, so the way back has to work in
    // both directions.
    for (const float from : {place - 60, place + 20}) {
        boss->object.SetZ(from);
        boss->SetState(State::Back);
        EXPECT_TRUE(Reaches(world, *boss, State::Idle));
        EXPECT_NEAR(boss->object.Position().z, place, 1);
    }
}
