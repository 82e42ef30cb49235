/*
 * Plays level props against a hero in a LevelWorld: crates, rocks, a trap, a moving platform,
 * waiting vehicles and a loose basket. The usual course of a test is to place a prefab at some
 * distance along z, walk the hero or strike a blow, let frames or seconds pass, and read the state
 * left behind. Distances and waits belong together, since a prop has to be reached, or a delay has
 * to run out, before the next check means something. The vehicle tests also read world.data, which
 * the old and the new vehicle share.
 */
#include "LevelWorld.h"
#include "core/MoveWithPlatform.h"
#include "engine/physics/Body.h"
#include "ui/hud/SkillBtn.h"
#include "world/BezierPathBase.h"
#include "world/Box.h"
#include "world/BubbleOrgan.h"
#include "world/Decoration.h"
#include "world/ElevatorMove.h"

namespace {
// One point of damage is the least that counts, so whatever breaks under it breaks from being hit
// and not from the amount.
void Hit(Biont& biont) {
    biont.SetReceiveAttack(1, {}, false, HurtType::NON, 0, false);
}

// The blow has to land between take-off and arrival. The 0.3 seconds after reaching the pad at 60
// put the hero in mid-air, so a longer wait could miss the moment both callers are about.
void TakeBlowInTheAir(LevelWorld& world, const char* pad, int attack) {
    LevelWorld::Place(pad, 60);
    world.MoveHero(60);
    world.Seconds(0.3f);
    world.hero->SetReceiveAttack(attack, {}, false, HurtType::HardHurt, 0, false);
}
}  // namespace

TEST(SceneThingsTest, ACrateBreaksAtTheFirstHitInView) {
    LevelWorld world;
    Box& crate = *LevelWorld::Place("World/Crate", 500)->Get<Box>();
    world.Frames();
    // At 500 the crate is too far away to be seen, and the blow must leave it whole. The same blow
    // at 30 breaks it.
    Hit(crate);
    EXPECT_FALSE(crate.isDead) << "out of view";
    crate.object.SetZ(30);
    Hit(crate);
    EXPECT_TRUE(crate.isDead);
    // The broken crate stays for delayHide seconds. The two waits look 0.1 seconds before that
    // moment and 0.1 seconds after it.
    world.Seconds(crate.delayHide - 0.1f);
    EXPECT_TRUE(crate.object.IsActive());
    world.Seconds(0.2f);
    EXPECT_FALSE(crate.object.IsActive());
    // The message is evaluated only when the check fails, so errors[0] is not read from an empty
    // list.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SceneThingsTest, ShotsOfAllGunsBreakACrateOutsideOfFights) {
    for (const char* shot : {"JeepShot", "TankShell", "MechBolt", "Rocket", "BeastFire"}) {
        SCOPED_TRACE(shot);
        // Each shot gets a new world, as a crate broken by the last one would make the next check
        // pass by itself.
        LevelWorld world;
        Box& crate = *LevelWorld::Place("World/Crate", 40)->Get<Box>();
        world.Frames();
        // The shot starts at z 15 and has half a second to cover the 25 units to the crate at 40.
        Object::Copy(Resources::Template(std::string("Shots/") + shot), {0, 6, 15}, {});
        world.Seconds(0.5f);
        EXPECT_TRUE(crate.isDead);
    }
}

TEST(SceneThingsTest, ARockfallHoldsTheHeroAloneUntilAShotBreaksIt) {
    LevelWorld world;
    Box& rocks = *LevelWorld::Place("World/Rockfall", 40)->Get<Box>();
    Enemy& wolf = *LevelWorld::Place("Enemy/HammerWolf", 55)->Get<Enemy>();
    wolf.SpawnInit(false, IdleType::Idle0);
    world.MoveHero(70);
    EXPECT_LT(world.hero->object.Position().z, 40);
    // With the hero back at 0, the wolf at 55 has to go through the rocks at 40 to get below 30.
    // That shows the barrier stops the hero and lets enemies pass.
    world.MoveHero(0);
    world.Seconds(2);
    EXPECT_LT(wolf.object.Position().z, 30);
    Hit(rocks);
    world.MoveHero(70);
    EXPECT_GT(world.hero->object.Position().z, 60);
}

TEST(SceneThingsTest, ABubbleTrapHurtsTheHeroOnlyWhileItIsBlown) {
    LevelWorld world;
    BubbleOrgan& trap = *LevelWorld::Place("World/BubbleTrap", 60)->Get<BubbleOrgan>();
    // Life is set to a round 500 so that the loss can be compared exactly with attackToPlayer.
    world.hero->curHp = world.hero->maxHp = 500;
    world.Frames(2);
    EXPECT_TRUE(trap.effect->IsActive());
    world.Seconds(trap.showTm + 0.1f);
    EXPECT_FALSE(trap.effect->IsActive());
    world.MoveHero(60);
    EXPECT_EQ(world.hero->curHp, 500);
    world.MoveHero(0);
    // The trap had already been off for about 0.1 seconds when the hero walked in, so waiting the
    // whole hideTm ends just after it blows again.
    world.Seconds(trap.hideTm);
    EXPECT_TRUE(trap.effect->IsActive());
    world.MoveHero(60);
    EXPECT_EQ(world.hero->curHp, 500 - trap.attackToPlayer);
}

TEST(SceneThingsTest, AnArcPassesThroughItsEndsAndIsPulledToTheMiddle) {
    const List<Vector3> curve = BezierPathBase::GetBezier({{0, 0, 0}, {0, 10, 5}, {0, 0, 10}});
    // The loop below reads eleven points, so a shorter curve has to end the test here.
    ASSERT_EQ(curve.Count(), 11);
    // With ends at height 0 and the middle point at 10, the height is 20t(1-t): t = 0.1 gives 1.8
    // and t = 0.5 gives 5. The curve reaches only half the height of its middle point, while z
    // grows evenly by 1 a step.
    const float heights[] = {0, 1.8f, 3.2f, 4.2f, 4.8f, 5, 4.8f, 4.2f, 3.2f, 1.8f, 0};
    for (int i = 0; i < 11; ++i) {
        EXPECT_NEAR(curve[i].y, heights[i], 1e-4);
        EXPECT_NEAR(curve[i].z, i, 1e-4);
    }
}

TEST(SceneThingsTest, ARideWaitsForAFallenHeroAndStillReachesItsTarget) {
    LevelWorld world;
    ElevatorMove& platform = *LevelWorld::Place("World/Platform", 60)->Get<ElevatorMove>();
    const Ref<Object> pool = world.data.objectPool->object;
    world.data.objectPool->move = pool->Add<MoveWithPlatform>();
    world.Frames();
    // Read before the ride begins, so the last check doesn't depend on where the target is by
    // then.
    const float end = platform.target->Position().z;
    const Ref<Object> lying =
        world.data.objectPool->SetSpawn(Resources::Template("Effects/ShotHit"), {0, 0, 20});
    world.MoveHero(68);
    ASSERT_TRUE(platform.isStartMove);
    EXPECT_NEAR(lying->Position().z, 20, 5) << "only the ride itself takes it along";
    EXPECT_TRUE(world.hero->isOnPlane());
    world.Seconds(1);
    // During the ride the whole pool moves with the platform, and what lies in it goes along.
    EXPECT_NEAR(pool->Position().z, platform.object.Position().z, 1);
    world.hero->isDead = true;
    // A dead hero must hold the platform completely still: ten seconds would be more than enough
    // to finish the ride, and the positions are compared exactly.
    const float stop = platform.object.Position().z;
    world.Seconds(10);
    EXPECT_EQ(platform.object.Position().z, stop);
    world.hero->isDead = false;
    world.Seconds(4);
    EXPECT_EQ(platform.object.Position().z, end);
    EXPECT_FALSE(world.hero->isOnPlane());
    // Letting go of the platform puts the pool back at 0, so later effects aren't shifted by the
    // ride.
    world.data.objectPool->move->SetMove(nullptr);
    EXPECT_EQ(pool->Position().z, 0);
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SceneThingsTest, ATankThatWaitedBringsItsOwnStrengthAndSkill) {
    LevelWorld world;
    const Ref<Vehicle> tank =
        LevelWorld::Place("World/WaitingTank", 60)->GetInChildren<Vehicle>(true);
    world.data.CurCar = world.hero;  // a level brings its things before its hero
    // An odd value that is easy to recognise: it must turn up in the jeep's saved data and must
    // not be carried over to the tank.
    world.hero->curHp = 7;
    world.MoveHero(60);
    EXPECT_FALSE(world.hero->SetControlSkill(0)) << "its driver is on his way";
    world.Seconds(4);
    ASSERT_EQ(world.data.CurPlayer, tank);
    EXPECT_TRUE(tank->SetControlSkill(0));
    const PlayerProperty& row = world.data.CarPropertys[tank->id];
    // Looked up only after the change, because curCarI has to stand for the tank by now.
    const int level = GameDataSave::GetLevel(RoleType::T_Car, world.data.curCarI);
    EXPECT_EQ(tank->maxHp, row.GetHp(level));
    EXPECT_EQ(tank->curHp, tank->maxHp) << "nobody has driven it yet";
    EXPECT_FLOAT_EQ(GamePanel::self->skillBtn->skillCDTime, row.SkillPropertys[0].SkillCD);
    EXPECT_EQ(world.data._saveCar[world.data.curCarI].Hp, 7) << "the jeep goes home as it was";
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(SceneThingsTest, WhoLeavesAVehicleAsItsSkillBeginsHasHisButtonsInTheNext) {
    // Zero frames leaves the vehicle in the very moment the skill starts, three frames a little
    // way into it.
    for (const int framesOfSkill : {0, 3}) {
        LevelWorld world;
        const Ref<Vehicle> tank =
            LevelWorld::Place("World/WaitingTank", 60)->GetInChildren<Vehicle>(true);
        world.Frames(5);
        world.hero->object.SetZ(56);
        ASSERT_TRUE(world.hero->SetControlSkill(0));
        world.Frames(framesOfSkill);
        world.MoveHero(62);
        world.Seconds(6);
        ASSERT_EQ(world.data.CurPlayer, tank);
        // Both flags live in the shared data, so a skill cut short by the change would otherwise
        // leave the tank's driver without buttons.
        EXPECT_FALSE(world.data.BeBtnDisable()) << framesOfSkill;
        EXPECT_FALSE(world.data.IsPlayerInSkill) << framesOfSkill;
    }
}

TEST(SceneThingsTest, AnEmptyVehicleIsNotHurtWhileItsDriverIsOnHisWay) {
    LevelWorld world;
    // 9999 strikes while the hero is between the two vehicles. Four seconds later he must still
    // arrive in the tank with working buttons.
    TakeBlowInTheAir(world, "World/WaitingTank", 9999);
    world.Seconds(4);
    EXPECT_EQ(world.data.CurPlayer->object.name, "Tank");
    EXPECT_FALSE(world.data.BeBtnDisable());
}

TEST(SceneThingsTest, ABlowInTheAirLetsNobodySteerThere) {
    LevelWorld world;
    TakeBlowInTheAir(world, "World/JumpPad", 1);
    // Half a second after the blow the hero must still be without control; two seconds later he
    // has it back.
    world.Seconds(0.5f);
    EXPECT_TRUE(world.hero->IsDisControl());
    world.Seconds(2);
    EXPECT_FALSE(world.hero->IsDisControl());
}

TEST(SceneThingsTest, TheThirdHitSendsADecorationFlying) {
    LevelWorld world;
    Decoration& basket = *LevelWorld::Place("World/LooseBasket", 20)->Get<Decoration>();
    const Body& body = *basket.Get<Body>();
    for (int hit = 1; hit <= 2; ++hit) basket.ReceiveAttack(4, {0, 0, 10});
    EXPECT_EQ(body.velocity, Vector3::zero);
    basket.ReceiveAttack(4, {0, 0, 10});
    // A copy is needed, since body refers to the live object and would show a changed velocity on
    // both sides of the comparison.
    const Vector3 thrown = body.velocity;
    EXPECT_GT(thrown.y, 0);
    EXPECT_GT(thrown.z, 0);
    basket.ReceiveAttack(4, {0, 0, 10});
    // Once it flies, a further hit must not push it again, so the velocity stays exactly the same.
    EXPECT_EQ(body.velocity, thrown);
    world.Seconds(4);
    EXPECT_FALSE(basket.object.IsActive());
}
