/*
 * Takes bosses of the sky through entry, attack, escape and death, with the player's craft in the
 * same world. Spawning a boss doesn't begin its fight: that is done by ComeWithWave, which Enter
 * calls before it gives the boss time to arrive. The tests share an interest in
 * Data::self->curAttackBossNum, the count a room waits for: an entry raises it or takes over one
 * left behind, and leaving after an entry lowers it. States are often set by hand, so that no test
 * has to wait until the boss chooses them.
 */
#include "bosses/BossFly.h"
#include "enemies/SkyWorld.h"
#include "engine/picture/Camera.h"

using State = ObjectBase::StateEnum;

namespace {
// A sky world with one boss in it that has not entered yet, so a test can still prepare it or
// strike it early.
class BossWorld : public SkyWorld {
  public:
    explicit BossWorld(const char* which) {
        // The stage gets its target before the boss is spawned, so the boss finds it there from
        // its first moment.
        stage->targetPos = Add("Mark");
        boss = Data::self->objectPool->SetSpawn(Resources::Template(which), {0, 16, 70})
                   ->Get<SkyBoss>();
    }
    // The 2.2 seconds cover the whole entry: right afterwards the boss is in SkyMove and can be
    // hurt.
    void Enter() {
        boss->ComeWithWave();
        Seconds(2.2f);
    }
    Ref<SkyBoss> boss;
};
}  // namespace

TEST(FlyingBoss, LeavesTheRoadInsteadOfFalling) {
    BossWorld world("Bosses/Flyer");
    BossFly& boss = *world.boss->Get<BossFly>();
    // On the road the boss can't be beaten for good. This part runs without Enter, so the boss has
    // not joined a fight in the sky.
    Data::self->beFlyModel = false;
    boss.SetBossFlyInSky(false);
    FightWorld::Hit(boss, 100);
    EXPECT_EQ(boss.curHp, boss.maxHp) << "nothing hurts it while it comes";
    boss.BeInvincible = false;
    boss.SetState(State::Idle);
    FightWorld::Hit(boss, 10 * boss.maxHp);
    EXPECT_EQ(boss.curStateType, State::Provocation);
    EXPECT_FALSE(boss.isDead);
    // A second blow of ten times its health lands during the provocation and must not kill it
    // either.
    FightWorld::Hit(boss, 10 * boss.maxHp);
    EXPECT_FALSE(boss.isDead);
    boss.object.Hide();
    EXPECT_EQ(Data::self->curAttackBossNum, 1) << "its room goes on waiting";
    // From the pool it comes back whole, and takes that count with it.
    boss.object.Show();
    // The count is still 1 from the road. The entry takes it over instead of making it 2, so
    // hiding the boss now brings it to 0.
    world.Enter();
    EXPECT_EQ(boss.curHp, boss.maxHp);
    EXPECT_EQ(Data::self->curAttackBossNum, 1);
    boss.object.Hide();
    EXPECT_EQ(Data::self->curAttackBossNum, 0);
}

TEST(FlyingBoss, TakesAllOthersWithIt) {
    BossWorld world("Bosses/Flyer");
    world.Enter();
    EXPECT_EQ(world.boss->curStateType, State::SkyMove);
    EXPECT_FALSE(Data::self->BeBtnDisable());
    EXPECT_FALSE(Data::self->BeBossComeCamera) << "that is for the road";
    // A bystander that nobody hits: if it is dead later, the boss has taken it along.
    const Ref<ObjectBase> glider = world.CallFlyer("Glider", {0, 50, 60});
    // One hurt clip at a time, and none that would cost it an attack.
    FightWorld::Hit(*world.boss, 10);
    EXPECT_EQ(world.boss->curStateType, State::Hurt);
    // In the middle of a throw, too.
    world.boss->curAttackI = 3;
    world.boss->SetState(State::Attack);
    world.Seconds(1);
    // Takes exactly the health that is left while the throw is running. The boss first goes to
    // DeadReady, and it is gone only after the 4.5 and 2.5 seconds below.
    FightWorld::Hit(*world.boss, world.boss->curHp);
    EXPECT_EQ(world.boss->curStateType, State::DeadReady);
    world.Seconds(4.5f);  // time nearly stands first
    EXPECT_TRUE(glider->isDead);
    world.Seconds(2.5f);
    EXPECT_FALSE(world.boss->object.IsActive());
    EXPECT_EQ(Data::self->curAttackBossNum, 0);
    // The message is built only when the expectation fails, so errors[0] is not read from an empty
    // list.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(FlyingBoss, FallsWhenItIsBeatenBeforeItComesIntoView) {
    BossWorld world("Bosses/Flyer");
    world.boss->ComeWithWave();
    // No frame runs between the call and the blow, so the boss is still on its way. It must go
    // through its death all the same and give its count back within seven seconds.
    FightWorld::Hit(*world.boss, world.boss->curHp);
    world.Seconds(7);
    EXPECT_FALSE(world.boss->object.IsActive());
    EXPECT_EQ(Data::self->curAttackBossNum, 0);
}

TEST(SkyBosses, HurtACraftThatHidesBehindThem) {
    for (const char* const which : {"Bosses/SkyFlyer", "Enemy/Sky/Virus"}) {
        for (const bool isBehind : {false, true}) {
            SCOPED_TRACE(std::string(which) + (isBehind ? ", behind" : ", before"));
            BossWorld world(which);
            world.Enter();
            // The boss was spawned at a depth of 70, so 20 lies before it and 90 behind it. Two
            // seconds before it must cost nothing.
            world.craft->object.SetPosition({0, 28, isBehind ? 90.f : 20.f});
            const int hp = world.craft->curHp;
            world.Seconds(2);
            EXPECT_EQ(world.craft->curHp < hp, isBehind);
        }
    }
}

TEST(FlyingBoss, CountsBesideAnotherOne) {
    BossWorld world("Bosses/Flyer");
    // One has left its count on the road: whoever comes first takes it over.
    Data::self->curAttackBossNum = 1;
    // The count runs 1, 1, 2, 1, 0: the first boss takes over the one left behind, the second adds
    // its own, and each gives back one when it is hidden.
    world.Enter();
    EXPECT_EQ(Data::self->curAttackBossNum, 1);
    const Ref<SkyBoss> virus = world.CallFlyer<SkyBoss>("Virus", {0, 40, 80});
    virus->ComeWithWave();
    EXPECT_EQ(Data::self->curAttackBossNum, 2);
    world.boss->object.Hide();
    EXPECT_EQ(Data::self->curAttackBossNum, 1);
    virus->object.Hide();
    EXPECT_EQ(Data::self->curAttackBossNum, 0);
}

TEST(FlyingBoss, IsFilmedUntilItHasEscaped) {
    for (const bool isFilmed : {true, false}) {
        SCOPED_TRACE(isFilmed);
        BossWorld world("Bosses/Flyer");
        BossFly& boss = *world.boss->Get<BossFly>();
        const Ref<Camera> eye = world.stage->thisCamera = CameraMgr::self->thisCamera;
        const Ref<Camera> background = world.stage->BrackGroundCamera =
            world.Add<Camera>("Background")->Get<Camera>();
        // One less depth keeps the background before the eye in the order of cameras. If the last
        // camera is not the eye, it must therefore be the one that films the escape.
        background->depth = eye->depth - 1;
        background->object.Hide();
        // Without a camera of its own the boss must still escape and the background must still
        // come and go; only the view stays with the eye.
        if (!isFilmed) boss.bossEscapeCamera = nullptr;
        // The way is measured along z, so the boss starts without any turn.
        boss.object.SetEulerAngles(Vector3::zero);
        const float before = boss.object.Position().z;
        boss.SetState(State::Escape);
        world.Seconds(1);
        EXPECT_EQ(Camera::InOrder().back() != eye, isFilmed);
        EXPECT_TRUE(background->object.IsActive());
        EXPECT_GT(boss.object.Position().z, before + 20);
        world.Seconds(2);
        EXPECT_FALSE(boss.object.IsActive());
        EXPECT_FALSE(background->object.IsActive());
        EXPECT_EQ(Camera::InOrder().back(), eye);
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(Virus, EachAttackLeavesOneSideFree) {
    for (const int attack : {0, 1}) {
        SCOPED_TRACE(attack);
        BossWorld world("Enemy/Sky/Virus");
        world.boss->object.SetPosition({0, 28, 80});
        world.Enter();
        // Plays one attack against a craft at the given height and returns the health it lost. The
        // first 0.8 seconds must be free of harm, and five more must be enough to end the attack.
        const auto lostAt = [&](float height) {
            world.craft->curHp = 1000;
            world.craft->object.SetPosition({0, height, 20});
            world.boss->curStartI = attack;
            world.boss->SetState(State::AttackStart);
            world.Seconds(0.8f);
            EXPECT_EQ(world.craft->curHp, 1000) << "it is warned";
            world.Seconds(5);
            EXPECT_NE(world.boss->curStateType, State::Attack);
            return 1000 - world.craft->curHp;
        };
        // The boss was put at a height of 28, so 40 and 16 lie 12 above and 12 below it. Attack 0
        // strikes only the upper place and attack 1 only the lower one.
        const int above = lostAt(40), below = lostAt(16);
        EXPECT_EQ(attack == 0 ? below : above, 0);
        EXPECT_GT(attack == 0 ? above : below, 0);
        // The last blow has to count whatever the attacks have left in this flag.
        world.boss->BeInvincible = false;
        FightWorld::Hit(*world.boss, world.boss->curHp);
        world.Seconds(2);
        EXPECT_FALSE(world.boss->object.IsActive());
        EXPECT_EQ(Data::self->curAttackBossNum, 0);
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}
