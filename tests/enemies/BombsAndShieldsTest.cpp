/*
 * Plays short fights against enemies with shields, bombs, aimed shots and suction, and checks who
 * gets hurt and when. A test sets up a FightWorld, calls an enemy at a distance or takes a shot
 * from the pool, steps time and then compares hit points and states. Pets and helpers are switched
 * off where they must stay put, so that they cannot walk out of the situation under test. Finished
 * shots and dead enemies are hidden, which is why the tests ask IsActive to learn whether one has
 * left play.
 */
#include "combat/FightWorld.h"
#include "core/SoundEffectMgr.h"
#include "enemies/AimedBullets.h"
#include "enemies/bomfar.h"
#include "enemies/land/Monster2.h"
#include "enemies/land/Monster_Shield.h"
#include "enemies/land/XiChenQiEnemy.h"
#include "player/FollowC.h"
#include "player/RabbitBase.h"

using State = Enemy::StateEnum;

namespace {
// Until it is in this state, or ten seconds have passed.
bool Reaches(GameWorld& world, const Enemy& enemy, State state) {
    // The state is looked at before each step, so one that is already reached costs no frame and
    // one that lasts a single frame is not missed. 500 frames of 0.02 seconds make the ten
    // seconds.
    for (int i = 0; i < 500 && enemy.curStateType != state; ++i) world.Frames();
    return enemy.curStateType == state;
}

// Needs a living FightWorld, since the shot comes from the pool that Data::self holds.
Ref<Object> Shoot(const std::string& shot, Vector3 from) {
    return Data::self->objectPool->SetSpawn(Resources::Template(shot), from);
}
}  // namespace

TEST(ShieldWolf, IsHurtOnlyAfterItsShield) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/ShieldWolf", 60);
    const Ref<Monster_Shield> shield = wolf->Get<Monster_Shield>();
    world.Frames();
    // While the shield holds, no kind of hurt may stun, freeze or throw the wolf: it walks on
    // after each light hit.
    for (const HurtType hurt : {HurtType::Stun, HurtType::Forzen, HurtType::Down, HurtType::Burn}) {
        world.Hit(*wolf, 1, hurt, 9);
        EXPECT_FALSE(wolf->isStandBy);
        EXPECT_EQ(wolf->curStateType, State::Walk);
    }
    // What the shield did not stop is lost, and so are the hits on a startled wolf.
    world.Hit(*wolf, 500);
    EXPECT_EQ(wolf->curStateType, State::ShieldBreak);
    const int worn = wolf->curHp;
    world.Hit(*wolf, 500);
    EXPECT_EQ(wolf->curHp, worn);
    EXPECT_TRUE(Reaches(world, *wolf, State::Idle));
    // Full hit points show that nothing of the 500 that broke the shield went through to the wolf.
    EXPECT_EQ(wolf->curHp, wolf->attributeDataConf.GetHp(Data::self->GetChapterLv()));
    EXPECT_EQ(wolf->curAttackI, 0);
    world.Hit(*wolf, wolf->curHp);
    EXPECT_TRUE(wolf->isDead);

    // Hiding and showing stands for the next use of a pooled wolf, which must start with its
    // shield up again.
    wolf->object.Hide();
    wolf->object.Show();
    EXPECT_TRUE(shield->beShieldIng && shield->ShieldObj->IsActive());
}

TEST(ShieldWolf, CanBeHurtAfterItsShieldBrokeWhileItSlept) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/ShieldWolf", 85);
    // The wolf is put to sleep first, so the shield breaks outside its usual course. It must still
    // wake, attack and lose exactly 5 to a hit of 5, not stay beyond harm.
    wolf->SpawnInit(true, IdleType::Idle0);
    world.Hit(*wolf, 500);
    EXPECT_TRUE(Reaches(world, *wolf, State::Attack));
    const int hp = wolf->curHp;
    world.Hit(*wolf, 5);
    EXPECT_EQ(wolf->curHp, hp - 5);
}

TEST(ShieldWolf, LashesOutAtWhoeverIsNear) {
    // From 14 the broken shield leads to a blow that reaches the hero, from 60 it does not. The 20
    // below only tells the two cases apart.
    for (const float distance : {14.f, 60.f}) {
        SCOPED_TRACE(distance);
        FightWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/ShieldWolf", distance);
        world.Frames();
        const int hp = world.hero->curHp;
        world.Hit(*wolf, 500);
        if (distance < 20) {
            EXPECT_TRUE(Reaches(world, *wolf, State::MoveAttack));
            // Looks shortly after the attack began: the hero must still be unhurt, so that there
            // is time to get away.
            world.Seconds(0.2f);
            EXPECT_EQ(world.hero->curHp, hp) << "its swing can be seen before it strikes";
        }
        EXPECT_TRUE(Reaches(world, *wolf, State::Idle));
        EXPECT_EQ(world.hero->curHp < hp, distance < 20);
    }
}

TEST(RamWolf, StampsWhereItCanBeSeen) {
    FightWorld world;
    // The z of this corner serves as the edge of the view. The ram starts 14 beyond it and has to
    // come in before it stamps.
    const float edge = CameraMgr::self->getCornersPos()[1].z;
    const Ref<Enemy> ram = world.Call("Enemy/RamWolf", edge + 14);
    EXPECT_TRUE(Reaches(world, *ram, State::Special));
    EXPECT_TRUE(ram->GetBeInCamera());
}

TEST(RamWolf, ComesInAlsoWhereAHelperStandsAtTheEdge) {
    FightWorld world;
    world.Place("Core/Squad");
    const Ref<RabbitBase> member = RabbitMgr::self->SummonRabbit(0);
    member->object.Show();
    const float edge = CameraMgr::self->getCornersPos()[1].z;
    // The helper stands just 1 inside the edge and is the ram's target. The ram must not settle
    // for being near it while still out of view, but get as far as its dash.
    member->object.SetZ(edge - 1);
    const Ref<Enemy> ram = world.Call("Enemy/RamWolf", edge + 14);
    EXPECT_TRUE(ram->moveTargetObj == member.Get());
    member->SetOn(false);  // it stays there
    EXPECT_TRUE(Reaches(world, *ram, State::Dash));
}

TEST(RamWolf, CanBeHurtOnceItHasRoared) {
    FightWorld world;
    const Ref<Enemy> ram = world.Call("Enemy/RamWolf", 60);
    const int hp = ram->curHp, heroHp = world.hero->curHp;
    EXPECT_TRUE(Reaches(world, *ram, State::Roar));
    // The roar has hurt the hero by the time the state is seen, while the ram itself still takes
    // no damage. Only from Idle on does a hit of 5 cost it 5.
    EXPECT_LT(world.hero->curHp, heroHp);
    world.Hit(*ram, 5);
    EXPECT_EQ(ram->curHp, hp);
    EXPECT_TRUE(Reaches(world, *ram, State::Idle));
    world.Hit(*ram, 5);
    EXPECT_EQ(ram->curHp, hp - 5);
}

TEST(BombMouse, BurstsWhereItDies) {
    // One way for the mouse to die. Each case gets a world of its own, so neither damage nor a
    // leftover blast carries over.
    struct Case {
        const char* name;
        float z;
        bool hasDigits, isInBubble;
        float seconds;  // until it has left play
        bool hurtsHero;
    };
    const Case cases[] = {
        {"near", 18, true, false, 1.8f, true},
        {"far", 60, true, false, 1.8f, false},
        {"without digits", 18, false, false, 1, true},
        {"in a bubble", 18, true, true, 0.5f, false},
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(each.name);
        FightWorld world;
        const Ref<Enemy> mouse = world.Call("Enemy/BombMouse", each.z);
        const Ref<Monster2> bomb = mouse->Get<Monster2>();
        // Without digits there is no countdown to show, and the burst must come all the same,
        // within 1 second instead of 1.8.
        if (!each.hasDigits) bomb->counts.Clear();
        world.Frames();
        // The bubble has to close before the deadly hit. The mouse then leaves play within half a
        // second and the hero, though only 18 away, stays unhurt.
        if (each.isInBubble) {
            mouse->SetAnimParam(State::BubbleControl);
            mouse->SetInBubble(Vector3::one, 9);
        }
        const int hp = world.hero->curHp;
        world.Hit(*mouse, mouse->curHp);
        world.Seconds(each.seconds);
        EXPECT_FALSE(mouse->object.IsActive());
        EXPECT_EQ(world.hero->curHp < hp, each.hurtsHero);
    }
}

TEST(IceCream, FallsWhereTheHeroStood) {
    for (const bool hasDrivenOn : {false, true}) {
        SCOPED_TRACE(hasDrivenOn);
        FightWorld world;
        const int hp = world.hero->curHp;
        const Ref<Object> thrown = Shoot("Shots/IceCream", {0, 14, 40});
        // Moved only after the throw: the aim was taken when the shot left the pool, so it comes
        // down on the empty place.
        if (hasDrivenOn) world.hero->object.SetZ(-30);
        world.Seconds(2);
        EXPECT_FALSE(thrown->IsActive());
        EXPECT_EQ(world.hero->curHp < hp, !hasDrivenOn);
    }
}

TEST(IceCream, FliesPastThePet) {
    FightWorld world;
    const Ref<FollowC> pet = world.Place("Pet/Leopard")->Get<FollowC>();
    world.Frames(2);
    pet->SetOn(false);  // it stays there
    // The pet hangs 4 in front of the throw at the same height, right where the ice cream starts
    // its way.
    pet->object.SetPosition({0, 14, 36});
    const int hp = world.hero->curHp, hpOfPet = pet->curHp;
    Shoot("Shots/IceCream", {0, 14, 40});
    world.Seconds(2);
    EXPECT_LT(world.hero->curHp, hp);
    EXPECT_EQ(pet->curHp, hpOfPet);
}

TEST(AimedBullet, MeetsWhomItIsMeantFor) {
    FightWorld world;
    const int hp = world.hero->curHp;
    for (const char* const shot : {"Shots/CrossbowBolt", "Shots/OrbBolt"}) {
        SCOPED_TRACE(shot);
        const Ref<Object> bullet = Shoot(shot, {0, 20, 40});
        // The shot starts above and in front of the hero, so a true aim points down and towards -z
        // with no drift to the side.
        const Vector3 way = bullet->Forward();
        EXPECT_NEAR(way.x, 0, 1e-4f);
        EXPECT_LT(way.y, 0);
        EXPECT_LT(way.z, 0);
        world.Seconds(1.5f);
        EXPECT_FALSE(bullet->IsActive());
        EXPECT_LT(world.hero->curHp, hp);
        // Restores the hit points so that the second shot is measured on its own.
        world.hero->curHp = hp;
    }
    // Past the hero: only the wizard's bolt bursts on the road.
    const Ref<Object> bolt = Shoot("Shots/CrossbowBolt", {0, 6, 40});
    const Ref<Object> orb = Shoot("Shots/OrbBolt", {0, 6, 40});
    // Turned straight down from a height of 6, both meet the road far from the hero within the
    // half second.
    for (const Ref<Object>& each : {bolt, orb}) each->SetEulerAngles({90, 0, 0});
    world.Seconds(0.5f);
    EXPECT_TRUE(bolt->IsActive());
    EXPECT_FALSE(orb->IsActive());
}

TEST(AimedBullet, GoesForThePetOnlyWhileThatLives) {
    FightWorld world;
    const Ref<FollowC> pet = world.Place("Pet/Leopard")->Get<FollowC>();
    world.Frames(2);
    pet->SetOn(false);
    // The pet is placed above the muzzle and the hero is below it, so the sign of y tells whom the
    // bolt was aimed at.
    pet->object.SetPosition({0, 40, 10});
    EXPECT_GT(Shoot("Shots/CrossbowBolt", {0, 20, 40})->Forward().y, 0);
    pet->isDead = true;
    EXPECT_LT(Shoot("Shots/CrossbowBolt", {0, 20, 40})->Forward().y, 0);
}

TEST(VacuumWolf, PullsAHelperWhomNobodyElsePulls) {
    FightWorld world;
    world.Place("Core/Squad");
    Data::self->curPlayerI = 1;
    const auto summon = [&](int kind) {
        const Ref<RabbitBase> member = RabbitMgr::self->SummonRabbit(kind);
        member->object.Show();
        return member;
    };
    const Ref<RabbitBase> near = summon(0), far = summon(1);
    world.Frames();
    near->object.SetZ(10);
    far->object.SetZ(-10);
    std::vector<Ref<XiChenQiEnemy>> wolves;
    for (int i = 0; i < 3; ++i)
        wolves.push_back(world.Call("Enemy/VacuumWolf", 40)->Get<XiChenQiEnemy>());
    // The order matters: the first wolf claims the nearer helper, 30 away, and the second has to
    // take the one 50 away. For the third nobody is left.
    EXPECT_TRUE(wolves[0]->TakeTargetRabbit() && wolves[1]->TakeTargetRabbit());
    EXPECT_TRUE(wolves[0]->rabbitTarget == near.Get());
    EXPECT_TRUE(wolves[1]->rabbitTarget == far.Get());
    EXPECT_FALSE(wolves[2]->TakeTargetRabbit());
    world.Hit(*wolves[0], 1, HurtType::HardHurt);
    EXPECT_NE(wolves[0]->curStateType, State::Hurt) << "nothing breaks the pull off";

    // On its way into the tank it is free again as soon as the wolf is gone.
    near->SetFly(wolves[0]->object, 1);
    wolves[0]->object.Hide();
    EXPECT_FALSE(near->isFly);
    EXPECT_EQ(near->curStateType, RabbitBase::StateEnum::Move);
    // Hiding the wolf gave up its claim as well as the pull, so the wolf that found nobody before
    // now gets this helper.
    EXPECT_TRUE(wolves[2]->TakeTargetRabbit());
}

TEST(VacuumWolf, HowlsOnUntilItHasGoneItself) {
    FightWorld world;
    const Ref<Enemy> howls = world.Call("Enemy/VacuumWolf", 40),
                     silent = world.Call("Enemy/VacuumWolf", 50);
    // A reference, not a copy, so each check below reads the current value.
    const bool& isAnyHowling = SoundEffectMgr::self->isPlayingXiChenQiEnter;
    // Only the wolf that started the howl may end it. Hiding the other one leaves the flag set.
    silent->object.Hide();
    EXPECT_TRUE(isAnyHowling);
    howls->object.Hide();
    EXPECT_FALSE(isAnyHowling);
}
