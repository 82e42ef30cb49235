/*
 * Plays short fights against enemies with a trick of their own and checks that the trick works,
 * ends and leaves nothing behind. Tests call enemies from the pool into a FightWorld, hit them or
 * let frames run, and then read health and state along with what all share in Data, such as the
 * attacker count, the ground and sky lists and the coins. Some call the same enemy for a further
 * life, since the pool can return the same object. The last two tests build their own world and
 * set a locked fight instead of using the fixture.
 */
#include "combat/AnimatorEvent.h"
#include "combat/FightWorld.h"
#include "enemies/DeadLine.h"
#include "enemies/feiting.h"
#include "enemies/land/CaiShenEnemy.h"
#include "enemies/land/EnemyDrillGround.h"
#include "enemies/land/EnemyFlag.h"
#include "enemies/land/LangYaBangEnemy.h"
#include "enemies/land/TambrelEnemy.h"
#include "engine/picture/Shape.h"
#include "world/ChapterMgr.h"
#include "world/Coin.h"

using State = Enemy::StateEnum;

namespace {
class SpecialistsTest : public testing::Test {
  protected:
    // Runs 50 frames a second and drops a fraction: 0.25 gives 12.
    void Seconds(float seconds) { world.Frames(static_cast<int>(seconds * 50)); }
    int Coins() const {
        int coins = 0;
        for (const Ref<IAttract>& each : data.attracts) coins += each->Get<Coin>() ? 1 : 0;
        return coins;
    }
    FightWorld world;
    // Bound after world is built, as members are set up in this order.
    Data& data = *Data::self;
};
}  // namespace

TEST_F(SpecialistsTest, TheFirstHitBurstsTheBalloonAlone) {
    const Ref<Enemy> wolf = world.Call("Enemy/KungFuWolf", 30);
    // Read once the wolf is there, so its landing must neither count it twice nor drop it.
    const int attackers = data.curAttakEnemyNum;
    Seconds(1);
    world.Hit(*wolf, 500);
    EXPECT_EQ(wolf->curStateType, State::Enter) << "nothing reaches it on its way up";
    Seconds(1);
    world.Hit(*wolf, 500);
    EXPECT_EQ(wolf->curStateType, State::DownPre);
    // This hit falls into the way down. Full health at the end shows that neither it nor the one
    // that burst the balloon wounded the wolf.
    world.Hit(*wolf, 500);
    Seconds(3);
    EXPECT_TRUE(wolf->Get<TambrelEnemy>()->isLand);
    EXPECT_EQ(wolf->curHp, wolf->maxHp);
    EXPECT_EQ(data.curAttakEnemyNum, attackers);
    EXPECT_TRUE(data.curGroundEnemyBionts.Contains(wolf.Get()));
    EXPECT_FALSE(data.curSkyEnemyBionts.Contains(wolf.Get()));
}

TEST_F(SpecialistsTest, ABalloonRisesOnlyAboveALivingHeroAndComesDownByItself) {
    world.hero->isDead = true;
    const Ref<Enemy> wolf = world.Call("Enemy/KungFuWolf", 30);
    Seconds(3);
    EXPECT_TRUE(wolf->BeInvincible);
    world.hero->isDead = false;
    Seconds(3);
    EXPECT_FALSE(wolf->BeInvincible);
    // Nobody hits it here: after its waitTm and two more seconds it has to be down.
    Seconds(wolf->Get<TambrelEnemy>()->waitTm + 2);
    EXPECT_TRUE(wolf->Get<TambrelEnemy>()->isLand);
}

TEST_F(SpecialistsTest, NunchucksFallSilentWhenAFrozenWolfLeaves) {
    const auto& loops = SoundSpecialEffectMgr::instance->specialEffASDic;
    const Ref<TambrelEnemy> wolf = world.Call("Enemy/KungFuWolf", 40)->Get<TambrelEnemy>();
    Seconds(2);
    wolf->Pop();
    for (int i = 0; i < 500 && loops.empty(); ++i) world.Frames();
    ASSERT_FALSE(loops.empty());
    world.Hit(*wolf, 1, HurtType::Forzen, 3);
    // The win comes while the wolf is frozen, and its running sound has to end with it when it
    // disappears.
    data.isGameWin = true;
    world.Frames(2);
    EXPECT_FALSE(wolf->object.IsActive());
    EXPECT_TRUE(loops.empty());
}

TEST_F(SpecialistsTest, FollowersAreSafeAsLongAsTheirCaptainLeads) {
    // Called before there is a captain, so it stays unprotected even when one arrives nearby.
    const Ref<Enemy> stray = world.Call("Enemy/FlagFollower", 20);
    const Ref<Enemy> captain = world.Call("Enemy/FlagCaptain", 30);
    const Ref<Enemy> follower = world.Call("Enemy/FlagFollower", 34);
    Seconds(0.2f);
    EXPECT_FALSE(stray->BeInvincible) << "nobody leads it";
    world.Hit(*follower, 5);
    EXPECT_EQ(follower->curHp, follower->maxHp);
    captain->object.SetZ(400);  // where no whirlwind can take it
    EXPECT_FALSE(captain->GetIsCanBeAdsorption(nullptr));
    Seconds(0.2f);
    world.Hit(*follower, 5);
    EXPECT_EQ(follower->curHp, follower->maxHp - 5);
}

TEST_F(SpecialistsTest, ACaptainsNextLifeLeadsNobodyOfItsLast) {
    const Ref<Enemy> captain = world.Call("Enemy/FlagCaptain", 30);
    const Ref<EnemyFlag> follower = world.Call("Enemy/FlagFollower", 34)->Get<EnemyFlag>();
    EXPECT_TRUE(follower->IsLed());
    captain->object.Hide();
    const Ref<EnemyFlag> straggler = world.Call("Enemy/FlagFollower", 36)->Get<EnemyFlag>();
    // The pool returns the same object, so a follower that only kept hold of its captain would
    // find it active again. Both must treat this as a new life: the one who was led, and the one
    // who came while nobody led.
    EXPECT_EQ(world.Call("Enemy/FlagCaptain", 30), captain);
    EXPECT_FALSE(follower->IsLed());
    EXPECT_FALSE(straggler->IsLed());
}

TEST_F(SpecialistsTest, AMaceBatsARunningPanOnce) {
    const Ref<Enemy> pan = world.Call("Enemy/PanWolf", 50), mace = world.Call("Enemy/MaceWolf", 52);
    Seconds(0.2f);
    EXPECT_EQ(pan->curStateType, State::Combo);
    EXPECT_EQ(mace->curStateType, State::Combo);
    world.Hit(*pan, 5);
    EXPECT_EQ(pan->curHp, pan->maxHp);
    Seconds(1.2f);
    EXPECT_FALSE(pan->BeInvincible || pan->IsOnFirstRun());
    // The pan must have covered more than 30 within about 1.4 seconds, and its protected run must
    // be over.
    EXPECT_LT(pan->object.Position().z, 20);
}

TEST_F(SpecialistsTest, TheLastHitOnACoinGodPaysTwice) {
    const Ref<Enemy> god = world.Call("Enemy/CoinGod", 30);
    DropCoin& purse = god->Get<CaiShenEnemy>()->dropCoin;
    purse.BeRewardProbability = false;
    purse.RewardNum = 1;
    purse.enemyDeadRewardNum = 5;
    Seconds(0.1f);
    world.Hit(*god, 1);
    EXPECT_EQ(Coins(), 1);
    world.Hit(*god, 500);
    // 1 from the first hit, 1 more for being hit again and 5 for the death.
    EXPECT_EQ(Coins(), 7);
    Seconds(0.7f);
    EXPECT_TRUE(god->object.IsActive());
    EXPECT_LT(god->object.Position().y, 4);
}

TEST_F(SpecialistsTest, AnAirshipIsNoAttackerAnyMoreBeyondEitherEdge) {
    const Ref<Object> level = world.Add("Level");
    level->Add<ChapterMgr>()->GameStart = true;
    for (const float start : {-90.f, 90.f}) {
        SCOPED_TRACE(start);
        const int attackers = data.curAttakEnemyNum;
        const Ref<Object> ship =
            data.objectPool->SetSpawn(Resources::Template("World/Airship"), {0, 0, start});
        // Without monsters the ship alone should raise the count by one, and it has to take
        // exactly that one back when it leaves.
        ship->Get<feiting>()->monsters = nullptr;
        EXPECT_EQ(data.curAttakEnemyNum, attackers + 1);
        Seconds(3);
        EXPECT_TRUE(ship->IsActive());
        Seconds(9);
        EXPECT_FALSE(ship->IsActive());
        EXPECT_EQ(data.curAttakEnemyNum, attackers);
    }
}

TEST_F(SpecialistsTest, ALineFlingsTheBeatenAwayAndIsFreeAgain) {
    const auto isAnyLineInUse = [this] {
        return bool(data.objectPool->object.GetInChildren<DeadLine>());
    };
    for (const bool arrives : {true, false}) {
        SCOPED_TRACE(arrives);
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 30);
        world.Frames();
        wolf->SetReceiveAttack(500, Vector3::zero, false, HurtType::Red, 0, true);
        Seconds(0.3f);
        EXPECT_GT(wolf->object.Position().y, 5);
        EXPECT_TRUE(isAnyLineInUse());
        // In the second round the wolf vanishes in mid-flight, so the line has to be freed within
        // 0.1 seconds without the wolf ever arriving.
        if (!arrives) wolf->object.Hide();
        Seconds(arrives ? 4 : 0.1f);
        EXPECT_FALSE(wolf->object.IsActive() || isAnyLineInUse());
    }
}

TEST_F(SpecialistsTest, ShadowsInTheSnowClearUpInEachLife) {
    // The first life ends after one second, before the colour is back; the second ends with it
    // restored. The wolf that follows each must start dark again.
    for (const float lives : {1.f, 5.f, 5.f}) {
        const Ref<Enemy> wolf = world.Call("Enemy/ShadowWolf", 60);
        const Ref<Graphic> ear = wolf->object.FindPath("Model/Figure/Body/Head/EarL")->Get<Shape>();
        const Ref<Graphic> usual = Resources::Template("Enemy/HammerWolf")
                                       ->FindPath("Model/Figure/Body/Head/EarL")
                                       ->Get<Shape>();
        world.Frames(2);
        EXPECT_LT(ear->colour.g, 0.4f * usual->colour.g);
        world.Seconds(lives);
        EXPECT_EQ(ear->colour.g > 0.99f * usual->colour.g, lives > 4);
        wolf->object.Hide();
    }
}

TEST_F(SpecialistsTest, TimedEffectsFireOnceUntilTheyAreArmedAgain) {
    const Ref<Object> figure = world.Add("Figure"), late = world.Add("Late"),
                      early = world.Add("Early");
    AnimatorEvent& event = *figure->Add<AnimatorEvent>();
    // The later effect is added first, so the outcome cannot lean on the list being sorted by
    // time.
    for (const auto& [effect, time] : {std::pair{late, 0.8f}, {early, 0.2f}}) {
        AnimaPointEffect point;
        point.effectObj = effect;
        point.aniTime = time;
        event.pointEffects.Add(point);
    }
    event.SetInit();
    EXPECT_FALSE(late->IsActive() || early->IsActive());
    event.UpdateAnima(0.5f);
    EXPECT_TRUE(!late->IsActive() && early->IsActive());
    early->Hide();
    // 0.9 is past both times, but the early one has fired already and must stay hidden until
    // SetInit arms it again.
    event.UpdateAnima(0.9f);
    EXPECT_TRUE(late->IsActive() && !early->IsActive());
    event.SetInit();
    event.UpdateAnima(0.3f);
    EXPECT_TRUE(early->IsActive());
}

TEST(DrillWolf, ComesOutOfTheGroundForARevivedHero) {
    FightWorld world;
    ChapterMgr::self->CurEnemyCreatType = EnemyCreatType::Lock;
    const Ref<Enemy> wolf = world.Call("Enemy/DrillWolf", 60);
    world.Hit(*world.hero, 5000);
    world.Seconds(2);
    ASSERT_TRUE(world.hero->isDead);
    // Moved while the hero is dead, so it already has its new place when he revives and should
    // then come out.
    wolf->object.SetZ(10);
    world.hero->SetRevive();
    world.Seconds(3);
    EXPECT_TRUE(wolf->Get<EnemyDrillGround>()->isEnter);
    EXPECT_FALSE(wolf->BeInvincible);
}

TEST(PanWolf, ComesDownFromItsBubbleBesideAMaceWolf) {
    FightWorld world;
    ChapterMgr::self->CurEnemyCreatType = EnemyCreatType::Lock;
    const Ref<Enemy> pan = world.Call("Enemy/PanWolf", 60);
    world.Frames(20);
    ASSERT_TRUE(pan->CreateBubble());
    world.Frames(90);
    world.Call("Enemy/MaceWolf", 62);
    for (int i = 0; i < 20; ++i) {
        // The loop covers 10 seconds, and the hero gets 300 health every half second to keep him
        // alive through them.
        world.hero->curHp = 300;
        world.Seconds(0.5f);
    }
    EXPECT_LT(pan->object.Position().y, 3);
}
