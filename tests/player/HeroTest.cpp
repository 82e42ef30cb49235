/*
 * Checks how the hero changes state, uses skills, takes hits, aims and turns from a car into a
 * robot. A test sets up its own world, puts the hero into a state or hits him, lets frames pass
 * and then reads the hero and the shared Data::self. The flags for skills and disabled buttons
 * live in Data::self, so what a broken off state leaves behind shows there. SetAnimParam serves to
 * put the hero into a state directly, while SetState may refuse the change or lead elsewhere.
 * CarAndRobotWorld replaces the usual hero with the two forms and seats a driver, which the change
 * of form needs.
 */
#include "combat/FightWorld.h"
#include "engine/animation/Animator.h"
#include "engine/picture/Particles.h"
#include "player/Driver.h"
#include "player/Player_CarAndRobot.h"
#include "world/StartPoint.h"

using State = Player::StateEnum;

TEST(Hero, StatesFollowEachOtherAsInTheTable) {
    // Has to match the number of states in Player::StateEnum and the length of each row below,
    // since the loops cast every number under it to a state and use it as an index.
    constexpr int stateCount = 25;
    const std::string all(stateCount, 'x');
    // What may follow, an x for each in the order of Player::StateEnum. All others let every state
    // follow.
    const std::map<State, std::string> rows{
        {State::SpecialHurt, "x..xxxxxxxxxxxxxxxxxxxxxx"},    // no Attack, SpecialHurt
        {State::HardHurt, "x............x..x........"},       // Move, Summon, Transform
        {State::Skill, "x..............x........."},          // Move, SkillEnd
        {State::SpecialAttack, "x........................"},  // Move
        {State::FlyAway, "x........................"},
        {State::Summon, "x........................"},
        {State::SkillEnd, "x........................"},
        {State::SkillPre, "x...x...................."},   // Move, Skill
        {State::JumpOff, "x.....................x.."},    // Move, BoardLoop
        {State::BoardLoop, "xxxxxxxxxx.xxxxxxxxxxxxxx"},  // no Board
    };
    FightWorld world;
    Player& hero = *world.hero;
    for (int current = 0; current < stateCount; ++current) {
        const auto row = rows.find(static_cast<State>(current));
        std::string found = all;
        for (int next = 0; next < stateCount; ++next) {
            // Set again before each try, because an accepted SetState leaves the hero in the next
            // state and the following try would start from there.
            hero.SetAnimParam(static_cast<State>(current));
            hero.SetState(static_cast<State>(next));
            if (static_cast<int>(hero.curStateType) != next) found[next] = '.';
        }
        std::string expected = row == rows.end() ? all : row->second;
        // Asking for the current state leaves curStateType equal to it, which counts as followed.
        // SpecialHurt's row has two dots, for example; the one at its own place becomes an x here,
        // and only Attack remains refused.
        expected[current] = 'x';  // it stays as it is
        EXPECT_EQ(found, expected) << "after state " << current;
    }
    // A held trigger leads from the anger's attack straight to the next one.
    hero.SetAnimParam(State::SpecialAttack);
    hero.isAttack = true;
    hero.SetState(State::Move);
    EXPECT_EQ(hero.curStateType, State::Attack);
    // After the win only it remains.
    Data::self->isGameWin = true;
    // Attack has no row in the table, so Stun could otherwise follow it. The refusal comes from
    // isGameWin.
    hero.SetState(State::Stun);
    EXPECT_EQ(hero.curStateType, State::Attack);
    hero.SetState(State::Win);
    EXPECT_EQ(hero.curStateType, State::Win);
}

// Frames still run while the time scale is 0, so the turn is updated with no time passing. It has
// to go on afterwards and not stay where the pause caught it.
TEST(Hero, LooksAheadAfterAPauseInTheMiddleOfHisTurn) {
    FightWorld world;
    world.hero->SetRotation(false);
    world.Frames(2);
    Clock::timeScale = 0;
    world.Frames(3);
    Clock::timeScale = 1;
    world.Seconds(1);
    const Ref<Object> figure = world.hero->object.FindPath("Model/Figure");
    // For directions of length 1 a product above 0.99 means that they are less than about 8
    // degrees apart.
    EXPECT_GT(Dot(figure->Forward(), world.hero->object.Forward()), 0.99f);
}

TEST(Hero, SkillThatIsRefusedDoesNotHoldItsControls) {
    FightWorld world;
    // By the table only Move may follow Summon, so the skill is refused here. The refused call
    // must not set IsPlayerInSkill, as no end of a skill would come to clear it.
    world.hero->SetAnimParam(State::Summon);
    EXPECT_FALSE(world.hero->SetControlSkill(0));
    EXPECT_FALSE(Data::self->IsPlayerInSkill);
    world.hero->SetAnimParam(State::Move);
    EXPECT_TRUE(world.hero->SetControlSkill(0));
    EXPECT_TRUE(Data::self->IsPlayerInSkill);
}

TEST(Hero, SkillThatEndsBeforeItsClipBeganHoldsNobody) {
    FightWorld world;
    EXPECT_TRUE(world.hero->SetControlSkill(0));
    // No frame has run since the skill began, so its clip had no chance to start. The controls
    // must be freed by leaving the state, not by the end of the clip.
    world.hero->SetState(State::Move);
    world.Frames(3);
    EXPECT_FALSE(Data::self->IsPlayerInSkill || Data::self->BeBtnDisable());
}

TEST(Hero, WhoIsAngryAgainAtTheEndOfHisAttackBeginsTheNext) {
    FightWorld world;
    Player& hero = *world.hero;
    for (int attack = 0; attack < 3; ++attack) {
        // Filled up in the very frame in which the loop below saw the anger reach 0, so from the
        // second pass on the hero is still at the end of his attack. The 200 frames only keep a
        // stuck attack from hanging the test.
        hero.curAngry = hero.maxAngry;
        for (int i = 0; i < 200 && hero.curAngry > 0; ++i) world.Frames();
        EXPECT_EQ(hero.curAngry, 0);
    }
    world.Seconds(3);
    EXPECT_TRUE(hero.GetAnimator()->State().IsName("Move"));
}

TEST(Hero, SkillEndsWithAllThatItShowed) {
    for (const char* const car : {"Car/Jeep", "Car/Moto", "Car/Tank", "Car/Chariot", "Car/Mech",
                                  "Car/Runner", "Car/Beast", "Car/MechBeast"}) {
        SCOPED_TRACE(car);
        FightWorld world(car);
        EXPECT_TRUE(world.hero->SetControlSkill(0));
        world.Seconds(0.3f);
        EXPECT_TRUE(world.hero->commonSkill->IsActive());
        const Ref<Object> dark = CameraMgr::self->SkillCamera;
        // The dark picture may come later than the skill's own effect, so it gets up to 25 more
        // frames.
        for (int i = 0; i < 25 && !dark->IsActive(); ++i) world.Frames();
        EXPECT_TRUE(dark->IsActive());
        // By now the skill must have ended by itself and put everything back: the picture bright,
        // the effect hidden, the shadow shown and the controls free.
        world.Seconds(3.5f);
        EXPECT_FALSE(dark->IsActive());
        EXPECT_EQ(world.hero->curStateType, State::Move);
        EXPECT_FALSE(world.hero->commonSkill->IsActive());
        EXPECT_TRUE(world.hero->shadowTF->IsActive());
        EXPECT_FALSE(Data::self->IsPlayerInSkill || Data::self->BeBtnDisable());
    }
}

TEST(Hero, StateThatIsBrokenOffLeavesNothing) {
    for (const auto& [car, state] :
         {std::pair("Car/Mech", State::SkillPre), std::pair("Car/WarGod", State::SkillPre),
          std::pair("Car/Mech", State::SpecialAttack), std::pair("Car/Mech", State::Stun)}) {
        SCOPED_TRACE(static_cast<int>(state));
        FightWorld world(car);
        Player& hero = *world.hero;
        // Long enough that a stun can not run out during the test, so it is the change to Move
        // that has to clean up after it.
        hero.debuffTm = 9;
        hero.SetState(state);
        world.Seconds(0.2f);
        // Move may follow each of these states by the table in the first test, so this change is
        // not refused.
        hero.SetState(State::Move);
        world.Seconds(0.2f);
        EXPECT_EQ(hero.curStateType, State::Move);
        for (const Ref<Object>& shown :
             {hero.commonSkill, hero.specialAttack.SpecialAttackTF, hero.stunEffectTF})
            EXPECT_FALSE(shown->IsActive()) << shown->name;
        EXPECT_TRUE(hero.shadowTF->IsActive());
        EXPECT_LT(hero.MyTFBody->LocalPosition().y, 0.1f);
        EXPECT_FALSE(hero.IsDisControl() || Data::self->IsPlayerInSkill ||
                     Data::self->BeBtnDisable());
    }
}

TEST(Hero, IsFreeWhenNobodyHoldsItsControlsOrAtARevival) {
    FightWorld world;
    Controls& controls = Data::self->controls;
    controls.Take(Hold::Boss);
    // Taken twice but released once below: a holder counts once however often it takes the
    // controls.
    controls.Take(Hold::Boss);
    controls.steering.Take(Hold::View);
    controls.Release(Hold::Boss);
    EXPECT_FALSE(Data::self->BeBtnDisable());
    // Steering has holders of its own. With the boss gone the buttons work again, yet the hero can
    // not be steered until the view lets go too.
    EXPECT_TRUE(world.hero->IsDisControl());
    controls.steering.Release(Hold::View);
    EXPECT_FALSE(world.hero->IsDisControl());
    controls.Take(Hold::Boss);
    // The boss never releases its hold here, so the revival itself has to clear it.
    world.hero->SetRevive();
    EXPECT_FALSE(Data::self->BeBtnDisable() || world.hero->IsDisControl());
}

TEST(Hero, StunWithoutALengthDoesNotHoldIt) {
    FightWorld world;
    // The last argument is the length. With 0 the stun has to be over within three frames, and its
    // effect and its hold on the controls with it.
    world.Hit(*world.hero, 1, HurtType::Stun, 0);
    world.Frames(3);
    EXPECT_EQ(world.hero->curStateType, State::Move);
    EXPECT_FALSE(world.hero->IsDisControl() || world.hero->stunEffectTF->IsActive());
}

TEST(Hero, GlowsAtEachRevival) {
    FightWorld world;
    const Ref<Particles> glow = world.hero->ReviveEffectTF->Get<Particles>();
    // The second pass shows that the effect can be started again after it has run out once.
    for (int revival = 0; revival < 2; ++revival) {
        world.hero->SetRevive();
        world.Seconds(0.2f);
        EXPECT_TRUE(glow->IsAnyAlive());
        world.Seconds(4);
        EXPECT_FALSE(glow->IsAnyAlive());
    }
}

TEST(Hero, IsHeldOnlyAsLongAsTheHolderIsThere) {
    FightWorld world;
    const Ref<Object> holder = world.Add("Whirlwind");
    holder->SetPosition({0, 30, 20});
    world.hero->StartBossSkillMove(holder);
    world.Frames();
    EXPECT_EQ(world.hero->MyTFBody->Position(), holder->Position());
    EXPECT_TRUE(world.hero->IsDisControl());
    // The hero is not told of this. He has to notice by himself in the next frame that the holder
    // is gone, put his body back to its own place and free the controls.
    holder->Hide();
    world.Frames();
    EXPECT_EQ(world.hero->MyTFBody->LocalPosition(), Vector3::zero);
    EXPECT_FALSE(world.hero->BeBossSkillMove() || world.hero->IsDisControl());
}

TEST(Hero, FirstChapterSparesBeginners) {
    struct Case {
        int chapter, hp, left;  // after a hit of 30
    };
    // In chapter 0 a hit is spared at 80 of 100 but counts in full at 81, which leaves 81 - 30 =
    // 51. In chapter 1 the same 80 falls to 50, and 30 falls to 0, which is death.
    for (const Case& each : {Case{0, 80, 80}, Case{0, 81, 51}, Case{1, 80, 50}, Case{1, 30, 0}}) {
        FightWorld world;
        Data::self->selectChapterI = each.chapter;
        world.hero->maxHp = 100;
        world.hero->curHp = each.hp;
        world.Hit(*world.hero, 30);
        EXPECT_EQ(world.hero->curHp, each.left);
        EXPECT_EQ(world.hero->isDead, each.left == 0);
    }
}

TEST(Hero, IsOutOfReachOnceHisPetTakesOffWithHim) {
    FightWorld world;
    for (const bool isFlying : {true, false}) {
        Data::self->beFlyModel = isFlying;
        const int before = world.hero->curHp;
        world.Hit(*world.hero, 1);
        // One comparison serves both passes: the health must be unchanged while flying and changed
        // on the ground.
        EXPECT_EQ(world.hero->curHp == before, isFlying);
    }
}

// The digger at 20 is nearest but invincible, so the aim passes on to 40. Two wolves stand there
// at the same distance, and the one called first is taken.
TEST(Hero, AimsAtTheNearestAheadThatCanBeHit) {
    FightWorld world;
    const Ref<Enemy> behind = world.Call("Enemy/HammerWolf", -15);
    const Ref<Enemy> digger = world.Call("Enemy/HammerWolf", 20);
    const Ref<Enemy> first = world.Call("Enemy/HammerWolf", 40);
    const Ref<Enemy> second = world.Call("Enemy/HammerWolf", 40);
    const Ref<Enemy> outside = world.Call("Enemy/HammerWolf", 200);
    // Standing still keeps the distances, and with them the expected order, as they were called.
    for (const Ref<Enemy>& wolf : {behind, digger, first, second, outside}) wolf->MoveSpeed = 0;
    digger->biontType = BiontType::钻地狼;
    digger->BeInvincible = true;
    world.Frames(2);
    EXPECT_EQ(world.hero->autoAttackEnemy, first.Get());
    EXPECT_EQ(world.hero->autoAttackBiont, digger.Get());  // it still blocks the way
    // Turns the hero round, so that the wolf at -15 is now the one ahead.
    world.hero->SetRotation(false);
    world.Frames(2);
    EXPECT_EQ(world.hero->autoAttackEnemy, behind.Get());
    // Taken out of play it is forgotten, though the pool may bring it back at once.
    behind->object.Hide();
    // No frame runs after the hiding, so the reference itself must already read as empty.
    EXPECT_FALSE(world.hero->autoAttackEnemy);
}

// The car that turns into a robot, past its mark, with a driver.
class CarAndRobotWorld : public FightWorld {
  public:
    CarAndRobotWorld() : FightWorld("Car/RobotCar") {
        // Destroyed at once, so that the base world's hero is gone before the two forms are
        // placed.
        hero->object.DestroyNow();
        const Ref<StartPoint> start = Place("World/StartPoint")->Get<StartPoint>();
        start->object.Hide();
        Data::self->curStartPoint = start;
        forms = Place("Car/Robot")->Get<Player_CarAndRobot>();
        // The car takes the place of the old hero both here and as CurPlayer. The two must agree,
        // or the tests would watch another hero than the game does.
        hero = forms->playerCar;
        hero->isComeEnd = true;
        Data::self->CurPlayer = hero;
        const Ref<Object> driver = Place("Driver/Rabbit2");
        // The driver's object is handed over before it is seated and before hero->driver is used.
        hero->SetDriverObj(driver);
        hero->SeatDriver(hero->playerPos);
        hero->driver->SetVehicle(hero);
    }
    Ref<Player_CarAndRobot> forms;
};

TEST(CarAndRobot, RobotGoesOnWhereTheCarWas) {
    CarAndRobotWorld world;
    Player& car = *world.hero;
    world.Frames(2);
    ASSERT_EQ(car.curStateType, State::Transform);
    car.curHp = 77;
    // A hit during the change must neither hurt the car nor stun it, or the robot would begin with
    // less health or without control.
    world.Hit(car, 50, HurtType::Stun, 3);
    EXPECT_EQ(car.curHp, 77);
    // Moved away from its first place, so that a robot which appeared there instead of at the
    // car's would be noticed.
    car.object.SetZ(12);
    world.Seconds(2.1f);
    const Ref<Player> robot = Data::self->CurPlayer;
    ASSERT_TRUE(robot->BeTransformRobot);
    world.Frames(3);
    EXPECT_EQ(robot->curHp, 77);
    EXPECT_NEAR(robot->object.Position().z, 12, 0.1f);
    EXPECT_FALSE(car.object.IsActive() || robot->IsDisControl());
    EXPECT_TRUE(robot->driverObj()->IsActive());
    EXPECT_EQ(robot->driverObj()->Parent(), robot->playerPos);
}

TEST(CarAndRobot, WaitsWhileTheCarIsBusyAndIsNeverLeftHalfDone) {
    CarAndRobotWorld world;
    Player& car = *world.hero;
    // Summon lets only Move follow, so the change of form has to wait and may not mark itself as
    // begun.
    car.SetAnimParam(State::Summon);
    world.Frames();
    EXPECT_FALSE(car.BeTransformRobotAni || car.curStateType == State::Transform);
    car.SetAnimParam(State::Move);
    world.Frames(2);
    EXPECT_EQ(car.curStateType, State::Transform);
    // Breaks the change off. The robot has to take over all the same, with its controls free,
    // instead of leaving a car that is half changed.
    car.SetState(State::Move);
    world.Frames(2);
    EXPECT_TRUE(Data::self->CurPlayer->BeTransformRobot);
    EXPECT_FALSE(Data::self->CurPlayer->IsDisControl());
}
