/*
 * Checks how shots and vehicle skills find, reach and hurt their targets. Nearly every test builds
 * a FightWorld, calls a wolf from the pool, launches a shot or presses a control of the hero, lets
 * time run and then compares HP. The HP must be read after the first frames and before the shot,
 * or the difference means nothing. Wolves that have to stay in place are immobilized by a blow of
 * zero damage, and those that have to outlast a volley get 1000 HP.
 */
#include "combat/Bullet0.h"
#include "combat/BulletBoint.h"
#include "combat/FightWorld.h"
#include "combat/MoveBoint.h"
#include "combat/T3Missile.h"
#include "engine/physics/Collider.h"
#include "world/Cage.h"
#include "world/ChapterMgr.h"

TEST(Shot, RollsItsDamageWithinTheBoundsOfItsRow) {
    FightWorld world;
    struct Case {
        float least, most;
        int lowest, highest;  // of a base of 100
    };
    // With a base of 100, the row 0.85 to 1.25 gives rolls from 85 to 125. The row 1 to 1 leaves
    // only 100, which is also a case without any critical hit.
    for (const Case& each : {Case{0.85f, 1.25f, 85, 125}, Case{1, 1, 100, 100}}) {
        PlayerProperty& row = Data::self->CarPropertys[Data::self->curCarI];
        row.MinDamagePercent = each.least;
        row.MaxDamagePercent = each.most;
        const Ref<Object> object = Object::Make("Shot");
        // The object stays hidden until its type and base attack are set, so the shot does not
        // wake with half of its values.
        object->Hide();
        object->Add<BoxCollider>()->isTrigger = true;
        const Ref<Bullet0> shot = object->Add<Bullet0>();
        shot->selfType = Bullet::SelfType::Car;
        shot->AttackBase = 100;
        object->Show();
        std::set<int> rolled;
        // There are about 41 possible values, so if they are spread evenly 3000 rolls come within
        // one of both ends almost certainly. The checks below allow that one, for rounding and for
        // an end that is rarely rolled.
        for (int i = 0; i < 3000; ++i) {
            shot->SetInit();
            rolled.insert(shot->attack);
            // A shot is critical exactly when it rolled above its base; a roll of 100 is an
            // ordinary hit.
            EXPECT_EQ(shot->IsCriticl, shot->attack > 100);
        }
        EXPECT_GE(*rolled.begin(), each.lowest);
        EXPECT_LE(*rolled.begin(), each.lowest + 1);
        EXPECT_LE(*rolled.rbegin(), each.highest);
        EXPECT_GE(*rolled.rbegin(), each.highest - 1);
        // Both cases share one world, so the first shot has to go before the second is made.
        object->DestroyNow();
    }
}

TEST(Shot, HitZoneIsOpenForATenthOfASecond) {
    struct Case {
        float opensBefore;  // seconds after the zone has come
        bool isHit;
    };
    // The zone comes 60 away from the hero and is moved onto him later. After 0.04 s it is still
    // open and hurts him; after 0.3 s the tenth of a second is over, and touching him does
    // nothing.
    for (const Case& each : {Case{0.04f, true}, Case{0.3f, false}}) {
        FightWorld world;
        const int hp = world.hero->curHp;
        const Ref<Object> blow = world.Place("Enemy/Blow", 60);
        blow->Show();
        world.Seconds(each.opensBefore);
        blow->SetZ(0);
        // Half a second is far longer than the zone is open, so a late hit would show as well.
        world.Seconds(0.5f);
        EXPECT_EQ(world.hero->curHp < hp, each.isHit);
    }
}

TEST(Shot, StrikesTheHerosTargetAndFillsTheAnger) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 50);
    world.Frames(3);
    const int hp = wolf->curHp;
    // The shot starts at z = 20 and the wolf stands at 50, so it has some 30 to fly in 0.4 s. One
    // hit adds one point of anger and takes the shot out of play.
    const Ref<Object> shot =
        Data::self->objectPool->SetSpawn(Resources::Template("Shots/JeepShot"), {0, 5, 20});
    world.Seconds(0.4f);
    EXPECT_LT(wolf->curHp, hp);
    EXPECT_EQ(world.hero->curAngry, 1);
    EXPECT_FALSE(shot->IsActive());
}

// A gun whose shots start too far ahead would miss the wolves that have come near enough to strike.
TEST(Shot, StrikesTheNearAsOftenAsTheFar) {
    for (const char* const car : {"Car/Jeep", "Car/Moto", "Car/Tank", "Car/Mech", "Car/WarGod",
                                  "Car/Runner", "Car/Beast", "Car/MechBeast"}) {
        // Returns the damage of 1.5 s of steady fire on a wolf at distance z. Each call builds its
        // own world, so no earlier volley, anger or wound affects the next measurement.
        const auto damageAt = [car](float z) {
            FightWorld world(car);
            const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", z);
            // An ordinary wolf could die during the burst, which would cap the damage and make
            // distances look equal.
            wolf->curHp = 1000;
            world.Hit(*wolf, 0, HurtType::Immobilize, 9);
            world.Frames(3);
            const int hp = wolf->curHp;
            world.hero->SetControlAttack(true);
            world.Seconds(1.5f);
            return hp - wolf->curHp;
        };
        const int far = damageAt(30);
        EXPECT_GT(far, 0);
        // The near wolf must take more than four fifths of the far damage: if the wolf at 30 loses
        // 100, those at 11, 14 and 17 must each lose more than 80. The margin leaves room for
        // rolled damage and for a shot that falls just outside the time.
        for (const float z : {11.f, 14.f, 17.f})
            EXPECT_GT(damageAt(z), 0.8 * far) << car << ", " << z;
    }
}

// Those who come from the left stay at the very edge of the picture.
TEST(Shot, OfEachVehicleReachesFliersOnBothSides) {
    for (const char* const car :
         {"Car/Jeep", "Car/Moto", "Car/Tank", "Car/Chariot", "Car/Mech", "Car/Runner", "Car/Beast"})
        for (const float side : {-1.f, 1.f}) {
            FightWorld world(car);
            // A side of -1 puts the flier at z = -50, to the left of the hero, and 1 puts it at
            // 50.
            const Ref<Enemy> wolf = world.Call("Enemy/WizardWolf", side * 50);
            const int hp = wolf->curHp;
            world.hero->SetControlAttack(true);
            // The direction is held for a single frame and then released, which points the hero to
            // the wolf's side while he hardly drives.
            world.hero->SetControlMove(true, side > 0);
            world.Frames();
            world.hero->SetControlMove(false, side > 0);
            world.Seconds(5);
            EXPECT_LT(wolf->curHp, hp) << car << ", " << side;
        }
}

// Cages stand beside the way of all shots.
TEST(Shot, SkillsAndFuriesReachCages) {
    using State = Player::StateEnum;
    for (const char* const car : {"Car/Jeep", "Car/Tank", "Car/Mech", "Car/Beast"})
        for (const State way : {State::SkillPre, State::SpecialAttack}) {
            FightWorld world(car);
            const Ref<Cage> cage = world.Place("World/WolfCage")->Get<Cage>();
            // An x of -15 puts the cage off the line on which hero and wolves stand.
            cage->object.SetPosition({-15, 0, 25});
            cage->object.Show();
            world.Seconds(2);
            // FightWorld selects chapter 1, so this entry is the one in force. It is made a cage
            // chapter only after the cage has had two seconds to settle.
            ChapterMgr::self->chaptersCtrl[1].chapterType = ChapterTargetType::SmashCage;
            const bool hasWindUp = world.hero->IsHaveSkillAnima;
            // A vehicle without a wind-up animation has no SkillPre to pass through, so it is put
            // into Skill directly. The others start with the wind-up and have to reach the skill
            // by themselves within the 2.5 s.
            world.hero->SetState(way == State::SkillPre && !hasWindUp ? State::Skill : way);
            world.Seconds(2.5f);
            EXPECT_LT(cage->curHp, cage->maxHp) << car << ", " << static_cast<int>(way);
        }
}

TEST(Shot, TurnsToItsTargetUnlessThatIsGone) {
    // The shot starts 40 high, above a wolf on the ground at z = 60. With a living target it must
    // turn downwards; with a hidden one it must keep its height and still fly on.
    for (const bool isGone : {false, true}) {
        SCOPED_TRACE(isGone);
        FightWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 60);
        const Ref<Object> object = world.Add("Shot");
        object->Hide();
        object->SetPosition({0, 40, 0});
        const Ref<BulletBoint> shot = object->Add<BulletBoint>();
        MoveBointClip clip;
        clip._moveType = MoveBointClip::MoveType::追踪;
        // Steering begins after 0.2 s and the check comes at 0.4 s, so half of the flight is left
        // for the turn.
        clip._delayToMove = 0.2f;
        shot->AddMoveBoint();
        shot->SetMoveController(clip);
        object->Show();
        shot->SetHitTargetBiont(wolf);
        // The wolf is hidden only after it was set as the target, so the shot holds a reference to
        // something no longer in play.
        if (isGone) wolf->object.Hide();
        world.Seconds(0.4f);
        EXPECT_GT(object->Position().z, 5);
        // One comparison serves both cases: below 39 means that it turned, which must be true
        // exactly when the wolf is still there.
        EXPECT_EQ(object->Position().y < 39, !isGone);
    }
}

TEST(Shot, OfTheHeroStrikesOutsideAFightToo) {
    for (const char* const path : {"Shots/ChariotShot", "Shots/MotoShot"}) {
        FightWorld world;
        // The constructor of FightWorld has switched the attack mode on, so it is switched off
        // again before the wolf is called.
        Data::self->isAttackMode = false;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 40);
        world.Hit(*wolf, 0, HurtType::Immobilize, 9);
        world.Frames(3);
        const int hp = wolf->curHp;
        Data::self->objectPool->SetSpawn(Resources::Template(path), {0, 6, 5});
        world.Seconds(0.6f);
        EXPECT_LT(wolf->curHp, hp) << path;
    }
}

TEST(Shot, VolleySharesOutTheEnemies) {
    // Each row gives the targets of missiles 0 to 3 for that number of enemies. Two enemies get
    // two missiles each; with three, the spare missile goes to the last; with nine, only the first
    // four are aimed at.
    const std::map<int, std::vector<int>> shares{{1, {0, 0, 0, 0}},
                                                 {2, {0, 0, 1, 1}},
                                                 {3, {0, 1, 2, 2}},
                                                 {4, {0, 1, 2, 3}},
                                                 {9, {0, 1, 2, 3}}};
    for (const auto& [enemies, targets] : shares)
        for (int missile = 0; missile < 4; ++missile)
            EXPECT_EQ(T3MissileCreat::TargetOf(missile, enemies), targets[missile]) << enemies;
    // Missile numbers beyond the usual four must still give a valid index, from 0 to enemies - 1.
    // At least one enemy is needed, as no index would fit an empty list.
    for (int missile = 0; missile < 20; ++missile)
        for (int enemies = 1; enemies < 6; ++enemies) {
            EXPECT_GE(T3MissileCreat::TargetOf(missile, enemies), 0);
            EXPECT_LT(T3MissileCreat::TargetOf(missile, enemies), enemies);
        }
}

TEST(Shot, MissileFromThePoolFliesAsItDidTheFirstTime) {
    FightWorld world;
    // The second round runs with missiles that the pool has already used, so a leftover timer,
    // speed or target from the first would show as a miss.
    for (int flight = 0; flight < 2; ++flight) {
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 40);
        world.Hit(*wolf, 0, HurtType::Immobilize, 9);
        world.Frames(3);
        const int hp = wolf->curHp;
        const auto launch = [] {
            return Data::self->objectPool->SetSpawn(Resources::Template("Shots/Seeker"), {0, 8, 0},
                                                    Quaternion::Euler({-76, 0, 0}));
        };
        const Ref<Object> broken = launch();
        world.Seconds(0.3f);  // in its turn
        // Hiding the missile in the middle of its turn must also clear the mark on the wolf.
        // Otherwise the wolf would go on counting as tracked by a missile that is gone.
        broken->Hide();
        EXPECT_FALSE(wolf->BeTrackered);
        launch();
        world.Seconds(1.2f);
        EXPECT_LT(wolf->curHp, hp) << "flight " << flight;
        // The next round calls its own wolf, and this one must not draw the missile away from it.
        wolf->object.Hide();
    }
}

TEST(VehicleSkill, WhirlwindHoldsWolvesAndLetsThemGo) {
    FightWorld world("Car/Runner");
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 30);
    wolf->curHp = 1000;
    world.Frames(3);
    world.hero->SetControlSkill(0);
    world.Seconds(2);
    // After two seconds the wolf is held and losing life. Three seconds later it must be out of
    // that state, with its link to the whirlwind dropped and its shadow back.
    EXPECT_EQ(wolf->curStateType, Enemy::StateEnum::Adsorption);
    EXPECT_LT(wolf->curHp, 1000);
    world.Seconds(3);
    EXPECT_NE(wolf->curStateType, Enemy::StateEnum::Adsorption);
    EXPECT_FALSE(wolf->tornado);
    EXPECT_TRUE(wolf->shadowTF->IsActive());
}

TEST(VehicleSkill, BubblesLiftWolvesAndABlowEndsThem) {
    FightWorld world("Car/Moto");
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 40);
    world.Frames(3);
    world.hero->SetControlSkill(0);
    world.Seconds(4);
    EXPECT_GT(wolf->object.Position().y, 10);
    EXPECT_TRUE(wolf->bubble->IsActive());
    // The blow is meant to kill while the wolf hangs in the air, because the bubble has to vanish
    // with a wolf that dies in it.
    world.Hit(*wolf, 999);
    EXPECT_TRUE(wolf->isDead);
    EXPECT_FALSE(wolf->bubble->IsActive());
}

TEST(VehicleSkill, BiteGivesTheHeroTheLifeThatItTakes) {
    FightWorld world("Car/MechBeast");
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 20);
    wolf->curHp = 1000;
    // The hero lacks 50 HP. The bite must give at least that much, and whatever is left over is
    // cut off at his maximum of 150.
    world.hero->curHp = 100;
    world.hero->maxHp = 150;
    world.Frames(3);
    world.hero->SetControlSkill(0);
    world.Seconds(2);
    EXPECT_LT(wolf->curHp, 1000);
    EXPECT_EQ(world.hero->curHp, 150);
}
