/*
 * Plays fights in simulated time to check how squad members are summoned, take places, fight, fall
 * and come back. SquadWorld adds the squad to a FightWorld; its Summon shows a new member at once,
 * while a direct SummonRabbit leaves it only announced. Tests let frames or seconds pass before
 * they read a state, since slots and attacks are worked out as the world runs. The chapter and
 * mode in Data::self decide whether hits hurt the squad.
 */
#include "combat/FightWorld.h"
#include "engine/animation/Animator.h"
#include "player/FollowC.h"
#include "player/RabbitBase.h"
#include "player/RabbitShots.h"
#include "player/Sheep.h"
#include "world/ElevatorMove.h"

namespace {
class SquadWorld : public FightWorld {
  public:
    SquadWorld() {
        Place("Core/Squad");
        squad = RabbitMgr::self;
        Data::self->curPlayerI = 1;
        Frames();
    }
    // Shows the member without waiting for its entrance, then runs frames so that it can settle
    // into its slot. A refused summons is passed on as null.
    Ref<RabbitBase> Summon(int kind) {
        const Ref<RabbitBase> member = squad->SummonRabbit(kind);
        if (member) member->object.Show();
        Frames();
        return member;
    }
    std::string SlotOf(const Ref<RabbitBase>& member) const {
        return member->moveTar ? member->moveTar->name : "";
    }

    Ref<RabbitMgr> squad;
};
using State = RabbitBase::StateEnum;
}  // namespace

TEST(Squad, MembersTakeTheirSlotsByClaim) {
    SquadWorld world;
    RabbitMgr& squad = *world.squad;
    const auto slot = [&](const char* name) {
        return squad.bornTarParent->FindChild(name)->Get<RabbitBornTra>();
    };
    // Each kind's list is in order of preference: kind 0 wants Back, then Front; kind 1 wants
    // FrontFar, BackFar, then Front. allLandPos serves a member whose own list is used up.
    squad.bornTarYoq = {slot("Back"), slot("Front")};
    squad.bornTarJux = {slot("FrontFar"), slot("BackFar"), slot("Front")};
    squad.allLandPos = {slot("Back"), slot("SkyBack")};
    squad.maxNum = 6;
    const Ref<RabbitBase> rocket = world.Summon(1), second = world.Summon(1),
                          third = world.Summon(1);
    EXPECT_EQ(world.SlotOf(third), "Front");
    second->Dead();
    // The second gunner wants the place more than the third rocket gunner, who walks to a free one.
    world.Summon(0);
    // Front is the second choice of kind 0 but the third of kind 1, and the better rank wins.
    // BackFar is free because `second` died.
    EXPECT_EQ(world.SlotOf(world.Summon(0)), "Front");
    EXPECT_EQ(world.SlotOf(third), "BackFar");
    EXPECT_NE(slot("Front")->rabbit, third.Get());
    // Its kind has no further slot.
    EXPECT_EQ(world.SlotOf(world.Summon(0)), "SkyBack");
    // A dead one comes back, and only as one of its own kind.
    rocket->Dead();
    EXPECT_NE(world.Summon(0), rocket);
    squad.maxNum = 7;
    const Ref<RabbitBase> back = world.Summon(1);
    EXPECT_TRUE(back == rocket || back == second);
}

TEST(Squad, WhoGivesWayHoldsOnePlaceAlone) {
    SquadWorld world;
    world.Summon(2);
    world.Summon(2);  // before the hero
    // The medic is only announced yet, and its place already cleared.
    world.squad->bornTarQom = {world.squad->bornTarVyk[1]};
    const Ref<RabbitBase> medic = world.squad->SummonRabbit(3);
    EXPECT_TRUE(world.squad->GetBornPos(3, medic));
    int held = 0;
    // Each occupied place adds 1. A member still noted at the place it gave up would be counted
    // twice.
    for (const Ref<RabbitBornTra>& each : world.squad->allLandPos) held += bool(each->rabbit);
    EXPECT_EQ(held, 2);
}

TEST(Squad, StaysBehindTheFrontDoorOfAPlatform) {
    SquadWorld world;
    const Ref<RabbitBase> rocket = world.Summon(1);
    ASSERT_EQ(world.SlotOf(rocket), "Front");
    const Ref<ElevatorMove> ride = FightWorld::Place("World/Platform")->Get<ElevatorMove>();
    world.Seconds(2);
    ASSERT_TRUE(ride->isStartMove);
    world.hero->object.SetZ(500);
    world.Seconds(1);
    const auto placeOnPlatform = [&] {
        return rocket->object.Position().z - ride->object.Position().z;
    };
    // Measured from the platform, so its own travel drops out. The hero is far ahead, yet the
    // member halts myTFWidth short of the front end.
    EXPECT_NEAR(placeOnPlatform(), ride->halfLength - rocket->myTFWidth, 1);
    world.Seconds(3);
    ASSERT_FALSE(ride->isStartMove);
    world.hero->object.Move({0, 0, 20});
    world.Seconds(1);
    EXPECT_GT(placeOnPlatform(), ride->halfLength) << "the door is open";
}

TEST(Squad, ComesDownWithTheHeroAsHisPetDoes) {
    SquadWorld world;
    const Ref<RabbitBase> golden = world.Summon(5);
    const Ref<FollowC> pet = FightWorld::Place("Pet/Leopard")->Get<FollowC>();
    world.Seconds(3);
    world.hero->isComeEnd = true;
    FightWorld::Place("World/JumpPad");
    world.Seconds(10);
    ASSERT_GT(world.hero->object.Position().z, 80);
    // Both followers must be back at the height they aim for, not left hanging where the jump took
    // them.
    EXPECT_NEAR(golden->object.Position().y, golden->moveTar->Position().y, 0.2f);
    EXPECT_NEAR(pet->object.Position().y, pet->GetFollowPos().y, 0.2f);
}

TEST(Squad, IsFullWithThoseWhoHaveYetToAppear) {
    SquadWorld world;
    // Nobody is shown here and no frame runs, so members must be counted when announced, or a
    // quick series of calls would overfill the squad.
    for (int i = 0; i < world.squad->maxNum; ++i) EXPECT_TRUE(world.squad->SummonRabbit(i % 2));
    EXPECT_FALSE(world.squad->SummonRabbit(0));
    EXPECT_EQ(world.squad->curRabbitNum, world.squad->maxNum);
    EXPECT_FALSE(world.squad->SummonRabbit(9));
}

TEST(Squad, StrengthFollowsTheRowsAndThePlaceAmongItsKind) {
    SquadWorld world;
    PlayerProperty& row = Data::self->RabbitPropertys[0];
    row.BaseHp = 100;
    row.HpAddWithLevel = 10;
    row.BaseDamage = 20;
    Data::self->CarPropertys[0].DamageAddWithLevel = 10;
    // The first of a kind counts in full though row 0 is empty. For the second, 0.5 weighs the
    // damage the vehicle adds and 0.8 the health.
    world.squad->rateList = {{}, {0.5f, 0.8f, 1}};
    const Ref<RabbitBase> first = world.Summon(0), second = world.Summon(0),
                          third = world.Summon(0);
    EXPECT_EQ(first->maxHp, 110);
    EXPECT_EQ(first->GetDamage(), 30);
    // (100 + 10) * 0.8 = 88 for health, and 20 + 10 * 0.5 = 25 for damage: its base stays whole.
    EXPECT_EQ(second->maxHp, 88);
    EXPECT_EQ(second->GetDamage(), 25);
    EXPECT_EQ(third->maxHp, 88);  // the last row goes on
}

TEST(Squad, ComesThoughTheHeroFallsWhileHeCalls) {
    SquadWorld world;
    EXPECT_TRUE(world.hero->SummonRabbit(0));
    world.Seconds(0.1f);
    ASSERT_EQ(world.hero->curStateType, Player::StateEnum::Summon);
    // Strikes 0.1 seconds into the call, so the member's coming cannot depend on the Summon state
    // reaching its end.
    FightWorld::Hit(*world.hero, 9999);
    world.hero->SetRevive();
    world.Seconds(1);
    EXPECT_EQ(world.squad->rabbitList.Count(), 1);
}

TEST(Squad, ComesThoughNobodyCanPlayTheCall) {
    for (const bool isWon : {false, true}) {
        SquadWorld world;
        Data::self->isGameWin = isWon;
        if (!isWon) world.hero->SetOn(false);  // its driver flies to another vehicle
        EXPECT_TRUE(world.hero->SummonRabbit(0));
        world.hero->object.Hide();
        world.Seconds(1);
        EXPECT_EQ(world.squad->rabbitList.Count(), 1);
    }
}

// The farthest places lie at the edge of the picture.
TEST(Squad, TheSecondOfAKindFightsAsTheFirstDoes) {
    // Kind 2 is not in the list: as a later test shows, it is gone once its bomb is laid.
    for (const int kind : {0, 1, 3, 4, 5}) {
        SCOPED_TRACE(kind);
        SquadWorld world;
        CameraMgr::self->SetFollowTarget(world.hero->object);
        world.Summon(kind);
        const Ref<RabbitBase> second = world.Summon(kind);
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 25);
        wolf->MoveSpeed = 0;
        wolf->curHp = 9999;
        const auto isFighting = [&] {
            return second->curStateType == State::Attack ||
                   second->curStateType == State::SpecialAttack;
        };
        // Looks after each round, since an attack could begin and end between two distant looks;
        // 500 rounds bound the wait.
        for (int i = 0; i < 500 && !isFighting(); ++i) world.Frames();
        EXPECT_TRUE(isFighting());
    }
}

TEST(Squad, StopsForWhoStandsCloseBehindItsBack) {
    for (const auto& [z, state] : {std::pair(-30.f, State::Idle), {30.f, State::Move}}) {
        SquadWorld world;
        const Ref<RabbitBase> gunner = world.Summon(0);
        EXPECT_FALSE(gunner->EnterAttackState());
        world.Seconds(2);
        gunner->curAttackEnemy = world.Call("Enemy/HammerWolf", gunner->object.Position().z + z);
        EXPECT_TRUE(gunner->EnterAttackState());
        // Both targets are accepted, but only the one 30 behind makes the gunner stand; with one
        // 30 ahead it keeps moving.
        EXPECT_EQ(gunner->curStateType, state);
        gunner->curAttackEnemy->object.Hide();
        world.Seconds(3);
        EXPECT_EQ(gunner->curStateType, State::Move);
    }
}

TEST(Squad, FightsFallsAndComesAgain) {
    SquadWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 40);
    const Ref<RabbitBase> gunner = world.Summon(0);
    world.Seconds(1);
    EXPECT_EQ(gunner->curStateType, State::Attack);
    world.Seconds(1);
    EXPECT_LT(wolf->curHp, wolf->maxHp);
    FightWorld::Hit(*gunner, 9999);
    EXPECT_FALSE(gunner->isDead);    // the second chapter spares the squad of who has won nothing
    Data::self->endlessMode = true;  // the run is nobody's second chapter
    FightWorld::Hit(*gunner, 1);
    // One short of full also proves that the hit of 9999 above took nothing.
    EXPECT_EQ(gunner->curHp, gunner->maxHp - 1);
    Data::self->endlessMode = false;
    Data::self->selectChapterI = 0;
    FightWorld::Hit(*gunner, 9999);
    gunner->SetState(State::WinPre);  // too late
    EXPECT_EQ(gunner->curStateType, State::Death);
    world.Seconds(2);
    EXPECT_FALSE(gunner->object.IsActive() || gunner->normalAttack->IsActiveSelf());
    EXPECT_EQ(world.squad->GetRabbitNum(0), 0);
    // The same object is used again, so its health and death mark have to be reset on return.
    EXPECT_EQ(world.Summon(0), gunner);
    EXPECT_EQ(gunner->curHp, gunner->maxHp);
    EXPECT_FALSE(gunner->isDead);
}

TEST(Squad, IsReachedByWolvesInEitherRow) {
    for (const int kind : {1, 3})
        for (const char* const attacker : {"Enemy/HammerWolf", "Enemy/WizardWolf"}) {
            SCOPED_TRACE(std::string(attacker) + " at " + std::to_string(kind));
            SquadWorld world;
            Data::self->selectChapterI = 3;  // beginners' squads lose nothing
            const Ref<RabbitBase> member = world.Summon(kind);
            world.Seconds(1);
            const Ref<Enemy> wolf = world.Call(attacker, member->object.Position().z + 30);
            wolf->curHp = 10000;
            // With 10000 on both sides neither falls within the six seconds, so the loss is read
            // from a member that still stands.
            const int hp = member->curHp = 10000;
            world.Seconds(6);
            EXPECT_LT(member->curHp, hp);
        }
}

TEST(Squad, NeedsNoTargetWhileItIsPulledAwayFromAShot) {
    for (const int kind : {0, 1, 4}) {
        SquadWorld world;
        const Ref<RabbitBase> member = world.Summon(kind);
        const Ref<Enemy> wolf = world.Call("Enemy/DustbinWolf", 60);
        wolf->curHp = 10000;
        for (int i = 0; i < 500 && member->curStateType != State::Attack; ++i) world.Frames();
        ASSERT_EQ(member->curStateType, State::Attack);
        // Set by hand in mid-attack, so that the attack runs on with no target to aim at.
        member->isFly = true;
        member->curAttackEnemy = nullptr;
        wolf->object.Hide();
        world.Seconds(1);
        // The message is built only if the check fails, so front() is not asked of an empty list.
        EXPECT_TRUE(world.errors.empty()) << world.errors.front();
    }
}

TEST(Squad, RowsForAKindOfTargetChangeTheHit) {
    FightWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 20);
    const int hp = wolf->curHp;
    RabbitHit{7}.Strike(*wolf, {{BiontType::普通狼, 1.5f}});
    // 7 * 1.5 = 10.5 lands as 10. The next row names another kind of wolf, so the plain 7 applies:
    // 10 + 7 = 17.
    EXPECT_EQ(wolf->curHp, hp - 10);
    RabbitHit{7}.Strike(*wolf, {{BiontType::巫师狼, 1.5f}});
    EXPECT_EQ(wolf->curHp, hp - 17);
}

TEST(Squad, RunnerLeavesItsBombWhereItsTargetStood) {
    SquadWorld world;
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 50);
    const Ref<RabbitBase> runner = world.Summon(2);
    world.Seconds(0.7f);
    FightWorld::Hit(*runner, 9999);
    EXPECT_FALSE(runner->isDead);  // nothing hurts it
    wolf->object.Hide();
    world.Seconds(1);
    const Ref<Enemy> next = world.Call("Enemy/HammerWolf", 40);
    world.Seconds(6);
    // The wolf that came later is caught by the bomb, and the runner goes with it and frees its
    // place in the count.
    EXPECT_FALSE(next->object.IsActive());
    EXPECT_EQ(world.squad->curRabbitNum, 0);
    EXPECT_FALSE(runner->object.IsActive());
}

TEST(Squad, MedicHealsAllWhoNeedIt) {
    SquadWorld world;
    const Ref<RabbitBase> medic = world.Summon(3), gunner = world.Summon(0);
    world.hero->curHp = 100;
    gunner->curHp = 5;
    world.Seconds(10);
    // Each patient gets the medic's whole GetDamage, not a share of it, and just once in these ten
    // seconds.
    EXPECT_EQ(world.hero->curHp, 100 + medic->GetDamage());
    EXPECT_EQ(gunner->curHp, 5 + medic->GetDamage());
}

TEST(Squad, BomberIsReadyAgainInItsNextLife) {
    SquadWorld world;
    Data::self->selectChapterI = 0;
    const Ref<RabbitBase> bomber = world.Summon(4);
    const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 22);
    world.Seconds(4);
    EXPECT_LT(wolf->curHp, wolf->maxHp);
    const Ref<Object> balloon = bomber->MyTFBody->FindPath("Figure/Body/Balloon");
    FightWorld::Hit(*bomber, 9999);
    world.Seconds(4);
    EXPECT_EQ(world.squad->curRabbitNum, 0);
    // The balloon goes when the bomber dies. The same bomber returns below, so its next life has
    // to put the balloon back.
    EXPECT_FALSE(balloon->IsActiveSelf());
    EXPECT_EQ(world.Summon(4), bomber);
    EXPECT_TRUE(balloon->IsActive());
}

// Neither markers nor bombs, bars nor effects.
TEST(Squad, EachKindBeatsWolvesAndLeavesNothing) {
    for (int kind = 0; kind < RabbitMgr::kinds; ++kind) {
        SCOPED_TRACE(kind);
        SquadWorld world;
        Data::self->selectChapterI = 0;
        const Ref<RabbitBase> member = world.Summon(kind);
        constexpr int medic = 3;
        for (int wave = 0; wave < 2; ++wave) {
            const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 45);
            wolf->curHp = 20;
            // Healing the hero each round keeps him from falling first, and a member that is
            // spent, as kind 2 is, gets summoned again.
            for (int i = 0; i < 300 && !wolf->isDead; ++i) {
                world.hero->curHp = world.hero->maxHp;
                if (!member->object.IsActive()) world.Summon(kind);
                world.Frames(5);
            }
            // The medic does not finish the wolf, so its waves run all 300 rounds and the wolf is
            // put away by hand.
            EXPECT_EQ(wolf->isDead, kind != medic) << wave;
            wolf->object.Hide();
        }
        world.Seconds(5);
        member->curHp = 1;
        if (member->object.IsActive()) world.Hit(*member, 5);
        world.Seconds(6);
        std::string left;
        for (const Ref<Pool>& pool : {Data::self->objectPool, Data::self->uiPool})
            for (const Pool::Target& target : pool->targets)
                for (const Ref<Object>& copy : target.spawnObjs)
                    if (copy->IsActive()) left += copy->name + " ";
        EXPECT_EQ(left, "HpBar(Clone)0 ");  // the hero's
    }
}

TEST(Sheep, SitsDownAgainAfterWhatItDoesOnce) {
    FightWorld world;
    const Ref<Object> figure = Object::Make("Figure"), gun = Object::Make("Gun");
    // Hidden while it is put together, so that the Sheep starts with its graph and guns in place.
    figure->Hide();
    figure->Add<Animator>()->graph = Resources::Load<AnimatorGraph>("Animators/Sheep");
    const Ref<Sheep> sheep = figure->Add<Sheep>();
    sheep->guns = {gun};
    figure->Show();
    EXPECT_EQ(sheep->curStateType, Sheep::StateType::Show);
    EXPECT_FALSE(gun->IsActive());
    world.Seconds(2);
    EXPECT_EQ(sheep->curStateType, Sheep::StateType::IdleOnCar);
    sheep->SetStateType(Sheep::StateType::Stun);
    world.Seconds(4);
    EXPECT_EQ(sheep->curStateType, Sheep::StateType::Stun);
    figure->Hide();
    // Guns put away while the sheep is there come back once it is hidden.
    EXPECT_TRUE(gun->IsActive());
}
