#include "combat/Bullet0.h"
#include "combat/BulletBoint.h"
#include "combat/FightWorld.h"
#include "combat/MoveBoint.h"
#include "engine/physics/Collider.h"
#include "world/Cage.h"
#include "world/ChapterMgr.h"

TEST(Shot, RollsItsDamageWithinTheBoundsOfItsRow) {
    FightWorld world;
    struct Case {
        float least, most;
        int lowest, highest;  // of a base of 100
    };
    for (const Case& each : {Case{0.85f, 1.25f, 85, 125}, Case{1, 1, 100, 100}}) {
        PlayerProperty& row = Data::self->CarPropertys[Data::self->curCarI];
        row.MinDamagePercent = each.least;
        row.MaxDamagePercent = each.most;
        const Ref<Object> object = Object::Make("Shot");
        object->Hide();
        object->Add<BoxCollider>()->isTrigger = true;
        const Ref<Bullet0> shot = object->Add<Bullet0>();
        shot->selfType = Bullet::SelfType::Car;
        shot->AttackBase = 100;
        object->Show();
        std::set<int> rolled;
        for (int i = 0; i < 3000; ++i) {
            shot->SetInit();
            rolled.insert(shot->attack);
            EXPECT_EQ(shot->IsCriticl, shot->attack > 100);
        }
        EXPECT_GE(*rolled.begin(), each.lowest);
        EXPECT_LE(*rolled.begin(), each.lowest + 1);
        EXPECT_LE(*rolled.rbegin(), each.highest);
        EXPECT_GE(*rolled.rbegin(), each.highest - 1);
        object->DestroyNow();
    }
}

TEST(Shot, HitZoneIsOpenForATenthOfASecond) {
    struct Case {
        float opensBefore;  // seconds after the zone has come
        bool isHit;
    };
    for (const Case& each : {Case{0.04f, true}, Case{0.3f, false}}) {
        FightWorld world;
        const int hp = world.hero->curHp;
        const Ref<Object> blow = world.Place("Enemy/Blow", 60);
        blow->Show();
        world.Seconds(each.opensBefore);
        blow->SetZ(0);
        world.Seconds(0.5f);
        EXPECT_EQ(world.hero->curHp < hp, each.isHit);
    }
}

TEST(Shot, StrikesTheHerosTargetAndFillsTheAnger) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 50);
    world.Frames(3);
    const int hp = wolf->curHp;
    const Ref<Object> shot =
        Data::self->objectPool->SetSpawn(Resources::Template("Shots/JeepShot"), {0, 5, 20});
    world.Seconds(0.4f);
    EXPECT_LT(wolf->curHp, hp);
    EXPECT_EQ(world.hero->curAngry, 1);
    EXPECT_FALSE(shot->IsActive());
}

// A gun whose shots start too far ahead would miss the wolves that have come near enough to strike.
TEST(Shot, StrikesTheNearAsOftenAsTheFar) {
    for (const char* const car : {"Car/Jeep", "Car/Tank", "Car/Mech", "Car/Beast"}) {
        const auto damageAt = [car](float z) {
            FightWorld world(car);
            const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", z);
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
        for (const float z : {11.f, 14.f, 17.f})
            EXPECT_GT(damageAt(z), 0.8 * far) << car << ", " << z;
    }
}

// Cages stand beside the way of all shots.
TEST(Shot, SkillsAndFuriesReachCages) {
    using State = Player::StateEnum;
    for (const char* const car : {"Car/Jeep", "Car/Tank", "Car/Mech", "Car/Beast"})
        for (const State way : {State::SkillPre, State::SpecialAttack}) {
            FightWorld world(car);
            const Ref<Cage> cage = world.Place("World/WolfCage")->Get<Cage>();
            cage->object.SetPosition({-15, 0, 25});
            cage->object.Show();
            world.Seconds(2);
            ChapterMgr::self->chaptersCtrl[1].chapterType = ChapterTargetType::SmashCage;
            const bool hasWindUp = world.hero->IsHaveSkillAnima;
            world.hero->SetState(way == State::SkillPre && !hasWindUp ? State::Skill : way);
            world.Seconds(2.5f);
            EXPECT_LT(cage->curHp, cage->maxHp) << car << ", " << static_cast<int>(way);
        }
}

TEST(Shot, TurnsToItsTargetUnlessThatIsGone) {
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
        clip._delayToMove = 0.2f;
        shot->AddMoveBoint();
        shot->SetMoveController(clip);
        object->Show();
        shot->SetHitTargetBiont(wolf);
        if (isGone) wolf->object.Hide();
        world.Seconds(0.4f);
        EXPECT_GT(object->Position().z, 5);
        EXPECT_EQ(object->Position().y < 39, !isGone);
    }
}
