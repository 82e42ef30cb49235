/*
 * Plays the fight against the shoe pig and, on their own, its shots and the caller of its minions.
 * The boss arrives unhurt while steering is locked, repeats a fixed order of attacks, and keeps
 * the room waiting for a while after its death. AttacksOf and Reaches run the frames of the fight
 * and refill the hero's health, so only tests without them can measure what he loses. The shots
 * are spawned or copied straight from their templates and need no boss.
 */
#include "bosses/BossFight.h"
#include "bosses/BossPigCallMonster.h"
#include "bosses/BossShoeAttack.h"
#include "bosses/BossShoePig.h"
#include "world/ChapterMgr.h"

TEST(ShoePig, FightsInItsSecondLifeAsInItsFirst) {
    FightWorld world;
    for (int life = 0; life < 2; ++life) {
        const Ref<BossShoePig> boss = world.Call("Bosses/ShoePig", 90)->Get<BossShoePig>();
        EXPECT_EQ(Data::self->curAttackBossNum, 1);
        // The boss is still arriving: it takes no harm, and steering is locked until its first
        // attack.
        world.Hit(*boss, 50);
        EXPECT_EQ(boss->curHp, boss->maxHp);
        EXPECT_TRUE(Data::self->controls.steering.IsAny());
        // This attack is still running when AttacksOf begins below, so it gives the first digit of
        // the order.
        EXPECT_TRUE(Reaches(world, *boss, State::Attack));
        EXPECT_FALSE(Data::self->controls.steering.IsAny());
        // The third attack comes once or twice.
        const std::string order = AttacksOf(world, *boss, 5);
        // Attack 1 comes twice and attack 2 once or twice, so the fifth digit is either the second
        // 2 or the 0 of the next round.
        EXPECT_TRUE(order == "01120" || order == "01122") << order;
        world.Hit(*boss, boss->curHp);
        EXPECT_TRUE(boss->isDead);
        // Read after the boss has died, because AttacksOf has been setting the health to 300 until
        // then.
        const int heroHp = world.hero->curHp;
        world.Hit(*world.hero, 50);
        EXPECT_EQ(world.hero->curHp, heroHp) << "who waits until it is gone";
        // The end takes two steps: after three seconds the boss still counts, after six it is
        // hidden and the count is 0.
        world.Seconds(3);
        EXPECT_EQ(Data::self->curAttackBossNum, 1) << "until its crew has escaped";
        world.Seconds(3);
        EXPECT_FALSE(boss->object.IsActive());
        EXPECT_EQ(Data::self->curAttackBossNum, 0);
    }
    EXPECT_TRUE(world.errors.empty()) << world.errors.front();
}

TEST(ShoePig, TakesAMinionAlongThatStillCameDown) {
    FightWorld world;
    const Ref<Enemy> boss = world.Call("Bosses/ShoePig", 90);
    EXPECT_TRUE(Reaches(world, *boss, State::Attack));
    // Called just before the killing blow with no frame between them, so the pig has had no time
    // to land when the boss dies.
    const Ref<Enemy> pig = world.Call("Enemy/BalloonPig", 40);
    world.Hit(*boss, boss->curHp);
    world.Seconds(7);
    EXPECT_FALSE(boss->object.IsActive());
    EXPECT_TRUE(pig->isDead);
    EXPECT_FALSE(Data::self->controls.steering.IsAny());
}

TEST(ShoePig, GoesOnWithItsNextAttackAfterAHardHit) {
    struct Case {
        int during;
        HurtType hit;
        const char* then;
    };
    // A hit during attack 0 goes on with 1, 1, 2. A stun in the first 1 skips the second and goes
    // on with 2, and a fall in 2 starts the round again with 0. A red hit breaks nothing off, so
    // its "1" is the attack that is still running.
    for (const Case& each : {Case{0, HurtType::HardHurt, "112"}, Case{1, HurtType::Stun, "2"},
                             Case{2, HurtType::Down, "011"}, Case{1, HurtType::Red, "1"}}) {
        SCOPED_TRACE(each.during);
        FightWorld world;
        const Ref<Enemy> boss = world.Call("Bosses/ShoePig", 90);
        // Waits for one certain attack, which Reaches can't do, as it looks only at the state. The
        // refilled health keeps the hero alive until then.
        for (int i = 0; i < 2000; ++i) {
            world.Frames();
            world.hero->curHp = 300;
            if (boss->curStateType == State::Attack && boss->curAttackI == each.during) break;
        }
        // Goes ten frames into the attack, so that the hit interrupts one that is under way.
        world.Frames(10);
        world.Hit(*boss, 10, each.hit);
        EXPECT_EQ(boss->curStateType, each.hit == HurtType::Red ? State::Attack : State::Hurt);
        EXPECT_EQ(AttacksOf(world, *boss, std::string(each.then).size()), each.then);
    }
}

TEST(ShoePig, GasHurtsTheHeroHalfAndAgainAsLongAsHeStays) {
    FightWorld world;
    const Ref<Object> cloud =
        Data::self->objectPool->SetSpawn(Resources::Template("Shots/GasCloud"), {0, 2, 0});
    const PigShoeBullet& gas = *cloud->Get<PigShoeBullet>();
    // Half of the damage at the level of the chapter, cut to a whole number: a damage of 21 would
    // give 10.
    const int half = (gas.baseDamage + gas.addDamage * Data::self->GetChapterLv()) / 2;
    const int hp = world.hero->curHp;
    world.Seconds(0.4f);
    EXPECT_EQ(world.hero->curHp, hp);
    world.Seconds(0.5f);
    // The checks come 0.4, 0.9 and 1.7 seconds after the spawn and ask for at least none, one and
    // two halves. More is allowed, but the loss must be a multiple of a half, so no full damage of
    // an odd size slips in.
    EXPECT_LE(world.hero->curHp, hp - half);
    world.Seconds(0.8f);
    EXPECT_LE(world.hero->curHp, hp - 2 * half);
    EXPECT_EQ((hp - world.hero->curHp) % half, 0);
    world.Seconds(0.6f);
    EXPECT_FALSE(cloud->IsActive());
}

TEST(ShoePig, LobbedShotsComeDownWhereTheHeroStood) {
    for (const float heroHeight : {0.f, 40.f}) {
        FightWorld world;
        world.hero->object.SetY(heroHeight);
        const Ref<Object> bag =
            Data::self->objectPool->SetSpawn(Resources::Template("Shots/GarbageBag"), {5, 10, 50});
        // The bag is spawned at 5 to the side but takes the hero's x at once, before any frame has
        // run.
        EXPECT_EQ(bag->Position().x, world.hero->object.Position().x);
        EXPECT_NEAR(bag->Get<PigShoeBullet>()->targetPos.y, heroHeight, 1);
        const int hp = world.hero->curHp;
        // He leaves after the target was fixed. A shot that followed him would hurt him here.
        world.hero->object.SetZ(-60);
        world.Seconds(1.3f);
        EXPECT_FALSE(bag->IsActive()) << "it has burst on the road";
        EXPECT_EQ(world.hero->curHp, hp);
    }
}

TEST(ShoePig, ShotsWithoutABowFlyToWhereTheHeroStood) {
    FightWorld world;
    const Ref<Object> egg = Object::Copy(Resources::Template("Shots/RottenEgg"));
    PigShoeBullet& shot = *egg->Get<PigShoeBullet>();
    // The copy is hidden while it gets its place and its values, so that they are all set when
    // Show sends it off.
    egg->Hide();
    egg->SetPosition({0, 10, 60});
    shot.MoveTm = 0;
    shot.MoveSpeed = 80;
    shot.shootAngle = 60;
    egg->Show();
    const int hp = world.hero->curHp;
    world.Seconds(0.2f);
    EXPECT_GT(egg->Position().y, 14) << "it rises first";
    world.hero->object.SetZ(-60);
    world.Seconds(1.5f);
    // The egg is a copy from outside the pool and is destroyed when it bursts, so the reference
    // itself turns false. Shots from the pool above are only hidden.
    EXPECT_FALSE(egg) << "it has burst";
    EXPECT_EQ(world.hero->curHp, hp);
}

TEST(MinionCaller, SendsTheChaptersWavesOneAfterAnother) {
    FightWorld world;
    const auto pig = [](bool isSpecial, float next) {
        EnemyCreat::EnemyClass entry;
        entry.Obj = Resources::Template("Enemy/Pig");
        entry.isSpecialEnemy = isSpecial;
        entry.NextTime = next;
        entry.CreatPositionOfView = 0.4f;
        return entry;
    };
    // The first wave has two pigs, each followed by a pause of one second, and the second wave has
    // one without a pause. Both are in the chapter before the caller is made.
    EnemyCreat::Wave first, second;
    first.Enemys.Add(pig(true, 1));
    first.Enemys.Add(pig(false, 1));
    second.Enemys.Add(pig(false, 0));
    List<EnemyCreat::Wave>& waves =
        ChapterMgr::self->chaptersCtrl[Data::self->selectChapterI].EnemyWaves;
    waves.Add(first);
    waves.Add(second);
    const Ref<BossPigCallMonster> caller =
        world.Add<BossPigCallMonster>()->Get<BossPigCallMonster>();
    const auto pigs = [] { return Data::self->curGroundEnemyBionts.Count(); };

    world.Frames(2);
    EXPECT_EQ(pigs(), 1);
    // It is the only pig so far, so the first of the group must be the special one.
    const Ref<Biont> special = *Data::self->curGroundEnemyBionts.begin();
    // A little more than the first pig's pause of one second, so the second pig is due.
    world.Seconds(1.2f);
    EXPECT_EQ(pigs(), 2);
    // Only the special pig dies. The wave must not end while the plain one lives, however long its
    // pause has been over.
    world.Hit(*special, 9999);
    world.Seconds(3);
    EXPECT_EQ(caller->CurWaveI, 0) << "the last one's own pause only begins when it is dead";
    Data::self->setAllEnemyDead();
    world.Seconds(3);
    EXPECT_EQ(caller->CurWaveI, 1);
    EXPECT_EQ(pigs(), 1);
    // With the last wave dead there is nothing left to send, and the caller hides itself.
    Data::self->setAllEnemyDead();
    world.Seconds(3);
    EXPECT_FALSE(caller->object.IsActive());
}
