/*
 * Checks the pet, both beside the hero in a fight and as the craft that a finger steers through
 * the sky. PetWorld places a pet in the fight world, while FlightWorld takes the craft of the sky
 * world and puts it under control. Pet and hero share the flags in Data::self, so these have to be
 * free again when a pet's fall or skill ends or is broken off. In flight the finger's moves become
 * steps in movePosList, which later frames use up. Tests therefore either add steps themselves or
 * feed a finger and let frames pass.
 */
#include "enemies/SkyWorld.h"
#include "enemies/sky/VirusBuff.h"
#include "engine/Input.h"
#include "ui/float/BiontHp.h"
#include "world/Cage.h"

using State = FollowC::StateEnum;

namespace {
class PetWorld : public FightWorld {
  public:
    explicit PetWorld(const char* which = "Pet/Leopard") {
        pet = Place(which)->Get<FollowC>();
        // Lets the pet start up before a test changes or reads it.
        Frames(2);
    }
    // One that stays where it is and does nothing.
    Ref<Enemy> CallTarget(float z) {
        const Ref<Enemy> enemy = Call("Enemy/HammerWolf", z);
        enemy->isStandBy = true;
        Frames(2);
        return enemy;
    }
    int BarCount() const {
        int count = 0;
        // Only active bars of this pet count, as the pool's list can also hold hidden bars and
        // those of others. Each match adds 1.
        for (const Ref<Object>& bar : Data::self->uiPool->targets[0].spawnObjs)
            count += BiontHp::IsOf(bar, *pet) && bar->IsActive();
        return count;
    }

    Ref<FollowC> pet;
};
}  // namespace

TEST(Pet, HuntsTheNearestAndStaysWithIt) {
    PetWorld world;
    world.pet->SetStandBy(false);
    const Ref<Enemy> far = world.CallTarget(40), near = world.CallTarget(30);
    // Frames have run in CallTarget, so the pet may already have chosen the far wolf. Cleared, it
    // has to choose anew between the two.
    world.pet->existShootBiont = nullptr;
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, near.Get());
    // A nearer one comes too late, and leaving the picture does not help.
    world.CallTarget(20);
    near->object.SetZ(300);
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, near.Get());
    // Only hiding makes the pet let go of its target. The far wolf then moves from the ground list
    // to the sky list and is preferred, although the wolf at 20 is nearer.
    near->object.Hide();
    Data::self->curGroundEnemyBionts.Remove(far.Get());
    Data::self->curSkyEnemyBionts.Add(*far);
    world.pet->FindAttackTarget();
    EXPECT_EQ(world.pet->existShootBiont, far.Get()) << "what flies comes first";
}

TEST(Pet, BeatsAWolfByItself) {
    for (const float z : {-70.f, -6.f, 12.f, 45.f}) {  // behind, below, ahead
        SCOPED_TRACE(z);
        PetWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", z);
        Data::self->isAttackMode = true;
        for (int i = 0; i < 60 && !wolf->isDead; ++i) {
            // Refilled every half second, so that the hero does not fall before the wolf does. The
            // pet has 60 such steps, or 30 seconds.
            world.hero->curHp = 300;
            world.Seconds(0.5f);
        }
        EXPECT_TRUE(wolf->isDead);
    }
}

TEST(Pet, MissileAndSkillHitAndLeaveNothing) {
    for (const char* const which :
         {"Pet/Leopard", "Pet/Antelope", "Pet/Monkey", "Pet/Badger", "Pet/Finch"}) {
        SCOPED_TRACE(which);
        PetWorld world(which);
        FollowC& pet = *world.pet;
        // Puts the next ordinary shot far into the future, so that whatever the wolf loses comes
        // from the missile or the skill.
        pet.attackTm = Clock::time + 1000;  // no other shots
        const Ref<Enemy> wolf = world.CallTarget(30);
        wolf->curHp = wolf->maxHp = 5000;
        pet.existShootBiont = wolf;
        // One shot short of the number that makes a missile due, so this call must do nothing. The
        // second call, with the full number, has to fire.
        pet.attackTimes = pet.ShootNumToMissile - 1;
        pet.MissileSkill();
        world.Seconds(1.5f);
        EXPECT_EQ(wolf->curHp, 5000) << "not due yet";
        // Set again in case the pet let go of the wolf while the time passed.
        pet.existShootBiont = wolf;
        pet.attackTimes = pet.ShootNumToMissile;
        pet.MissileSkill();
        world.Seconds(1.5f);
        const int afterMissile = wolf->curHp;
        EXPECT_LT(afterMissile, 5000 - 25);
        pet.DoControlSkill();
        world.Seconds(1.5f);
        EXPECT_LT(wolf->curHp, afterMissile - 10);
        wolf->object.Hide();
        // With the target gone, whatever was spawned has four seconds to end. An object still
        // active in the pool after that was never given back.
        world.Seconds(4);
        for (const Pool::Target& target : Data::self->objectPool->targets)
            for (const Ref<Object>& spawned : target.spawnObjs)
                EXPECT_FALSE(spawned && spawned->IsActive()) << spawned->name;
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(Pet, HitsWhoFliesAsHighAsItself) {
    PetWorld world;
    // Keeps missiles from becoming due, so the bat has to be hurt by ordinary shots that reach its
    // height.
    world.pet->ShootNumToMissile = 999;
    const Ref<Enemy> bat = world.Call("Enemy/BatWolf", 30);
    bat->curHp = bat->maxHp = 5000;
    world.Seconds(5);
    EXPECT_LT(bat->curHp, 5000 - 50);
}

TEST(Pet, SkillsHoldWolvesForAWhile) {
    for (const auto& [skill, effect] : {std::pair("Shots/Pets/CrystalSpike", HurtType::Forzen),
                                        std::pair("Effects/Pets/Sandstorm", HurtType::SlowDown)}) {
        SCOPED_TRACE(skill);
        FightWorld world;
        const Ref<Enemy> wolf = world.Call("Enemy/HammerWolf", 30);
        wolf->curHp = wolf->maxHp = 5000;
        // Spawned right where the wolf stands and without a pet, so only the effect itself is
        // tested: it must set in within 0.8 seconds and be gone 5 seconds later.
        Data::self->objectPool->SetSpawn(Resources::Template(skill), {0, 0, 30});
        world.Seconds(0.8f);
        EXPECT_EQ(wolf->curDebuffType, effect);
        world.Seconds(5);
        EXPECT_EQ(wolf->curDebuffType, HurtType::NON);
    }
}

TEST(Pet, ShieldTakesWholeHitsUntilItBreaks) {
    PetWorld world;
    FollowC& pet = *world.pet;
    // The shield holds 30. The first hit of 20 leaves 10, the second breaks it, and the 10 that
    // are too many do not reach the health. Only the third hit takes 20 and shows the hurt state.
    pet.SetShield(5, 30);
    world.Hit(pet, 20, HurtType::HardHurt);
    world.Hit(pet, 20, HurtType::HardHurt);
    EXPECT_FALSE(pet.isShielding);
    EXPECT_EQ(pet.curHp, pet.maxHp);
    EXPECT_NE(pet.curStateType, State::SpecialHurt);
    world.Hit(pet, 20, HurtType::HardHurt);
    EXPECT_EQ(pet.curHp, pet.maxHp - 20);
    EXPECT_EQ(pet.curStateType, State::SpecialHurt);
    // Before the first chapter is won nothing takes more than a fifth.
    world.Hit(pet, 20);
    EXPECT_EQ(pet.curHp, pet.maxHp - 20);
}

TEST(Pet, FallsAndComesBackWithTheHero) {
    PetWorld world;
    FollowC& pet = *world.pet;
    // While it falls the pet holds the buttons, and its bar goes at once. Half a second later it
    // has to be hidden and the buttons free.
    world.Hit(pet, pet.maxHp);
    EXPECT_TRUE(Data::self->BeBtnDisable());
    EXPECT_EQ(world.BarCount(), 0);
    world.Seconds(0.5f);
    EXPECT_FALSE(pet.object.IsActive());
    EXPECT_FALSE(Data::self->BeBtnDisable());

    // The hero's revival brings the pet back too, with full health and exactly one bar. A second
    // bar would mean that the old one was not given back.
    world.hero->SetRevive();
    EXPECT_TRUE(pet.object.IsActive());
    EXPECT_EQ(pet.curHp, pet.maxHp);
    EXPECT_EQ(world.BarCount(), 1);
    EXPECT_TRUE(Data::self->IsPlayerInSkill);
    world.Hit(pet, 10);
    EXPECT_TRUE(pet.isShielding) << "nothing hurts it, nor its shield, for a while";
    world.Seconds(1);
    EXPECT_FALSE(Data::self->IsPlayerInSkill);
    // The hit above left the shield standing, so here it must end by time alone. Nine seconds
    // after the revival a hit counts again.
    world.Seconds(8);
    EXPECT_FALSE(pet.isShielding) << "its time runs";
    world.Hit(pet, 10);
    EXPECT_EQ(pet.curHp, pet.maxHp - 10);
    // Beaten in the middle of its skill, it leaves no control behind.
    pet.DoControlSkill();
    // No frame has passed since the skill began, so hiding the pet has to free the flag by itself.
    pet.object.Hide();
    EXPECT_FALSE(Data::self->IsPlayerInSkill);
}

TEST(Pet, LeavesThePictureToTheHerosSkill) {
    PetWorld world;
    const float height = world.pet->object.Position().y;
    EXPECT_TRUE(world.hero->SetControlSkill(0));
    world.Seconds(0.3f);
    // The pet is taken out of the picture by lifting it far up, not by hiding it. Its height
    // therefore has to come back, or it would stay out of sight.
    EXPECT_GT(world.pet->object.Position().y, height + 900);
    // However it ends.
    world.hero->SetAnimParam(Player::StateEnum::Move);
    world.Seconds(0.3f);
    EXPECT_LT(world.pet->object.Position().y, height + 10);
}

namespace {
class FlightWorld : public SkyWorld {
  public:
    FlightWorld() : pet(craft) {
        pet->object.SetPosition({0, 30, 50});
        // Makes the craft follow movePosList. The place set above lies inside the view, with room
        // to move up, down and forward.
        pet->SetFlyControl(true);
    }
    // How far it has come when it has flown all of this way.
    Vector3 Fly(Vector3 way) {
        // Adds a single step and waits up to 100 frames for the list to empty. The result is what
        // was really flown, so a limit or a slowing shows as a difference from the way asked for.
        const Vector3 start = pet->object.Position();
        pet->movePosList.Add(way);
        for (int i = 0; i < 100 && !pet->movePosList.IsEmpty(); ++i) Frames();
        return pet->object.Position() - start;
    }
    Ref<ObjectBase> CallTarget(Vector3 place) {
        const Ref<ObjectBase> target = CallFlyer("Glider", place);
        // Enough health to stay alive until the test has looked at it.
        target->curHp = 5000;
        return target;
    }

    Ref<FollowC> pet;
};
}  // namespace

TEST(Pet, FliesOnStraightWhateverBreaksOffItsTurn) {
    PetWorld world;
    FollowC& pet = *world.pet;
    // The place lies straight behind the pet, so it has to turn by half a circle. The loop below
    // stops in the middle of that turn.
    pet.SetRotate(pet.object.Position() - Vector3{0, 0, 20}, nullptr, false);
    for (int i = 0; i < 9 && pet.object.Forward().z > 0.9f; ++i) world.Frames();
    EXPECT_LT(std::abs(pet.object.Forward().z), 0.9f) << "in the middle of it";
    pet.SetPlayerInSkill(true);
    world.Frames(2);
    // The turn is not left half done: once broken off, the pet must face straight back, where the
    // turn was leading.
    EXPECT_NEAR(pet.object.Forward().z, -1, 0.001f);
}

TEST(Pet, FliesTheWayOfAFingerWithinTheView) {
    FlightWorld world;
    EXPECT_TRUE(Approximately(world.Fly({0, 5, 20}), {0, 5, 20}));
    // The craft stands at z 70 after the first way, so 500 more would reach 570, but it stops at
    // 93, the edge of its range. In the same way the 500 downwards end at y 10.
    world.Fly({0, 0, 500});
    EXPECT_FLOAT_EQ(world.pet->object.Position().z, 93);
    world.Fly({0, -500, 0});
    EXPECT_FLOAT_EQ(world.pet->object.Position().y, 10);
    // Only up and down while it shoots forward.
    world.pet->SetState(State::Accelerate);
    // Of the way {0, 10, -30} only the 10 upwards is flown; the part along z is dropped.
    EXPECT_TRUE(Approximately(world.Fly({0, 10, -30}), {0, 10, 0}));
}

TEST(Pet, IsWhereTheFingerWantsItAFifthOfASecondLater) {
    struct Stroke {
        Vector2 pixelsAFrame;
        int frames, blobs;
    };
    const Stroke strokes[] = {
        {{18, 10}, 15, 0}, {{18, 10}, 15, 5}, {{90, 0}, 5, 0}, {{0, 50}, 6, 0}};
    for (const auto& [pixelsAFrame, frames, blobs] : strokes) {
        FlightWorld world;
        // Starts low and near, which leaves room for the strokes, so that the limits of the view
        // do not shorten the way.
        world.pet->object.SetPosition({0, 10, 20});
        for (int i = 0; i < blobs; ++i)
            world.pet->SetVirusBuff(world.Add<VirusBuff>()->Get<VirusBuff>());
        const Vector3 start = world.pet->object.Position();
        Vector2 finger{300, 100};
        Input::FeedFinger(0, finger, true);
        // The finger rests for two frames, so that nowTouch holds the place from which the stroke
        // is measured.
        world.Frames(2);
        const Vector3 touched = world.pet->nowTouch;
        for (int i = 0; i < frames; ++i) {
            finger += pixelsAFrame;
            Input::FeedFinger(0, finger, true);
            world.Frames();
        }
        // With blobs on it the craft flies a quarter of the way, so a finger way of 40 should move
        // it by 10.
        const Vector3 wanted = (world.pet->nowTouch - touched) * (blobs > 0 ? 0.25f : 1);
        // Makes sure that the stroke asked for a real way, since a craft that stood still would
        // pass the next check if nothing was wanted.
        EXPECT_GT(wanted.Length(), 5);
        world.Seconds(0.2f);
        EXPECT_LT(Distance(world.pet->object.Position() - start, wanted), 1)
            << pixelsAFrame.x << " pixels a frame, " << blobs << " blobs";
    }
}

TEST(Pet, DoesNotFlyWhatAFingerMovedWhileNobodySteered) {
    FlightWorld world;
    // The finger stays down and jumps back to 300 at the start of each drag, so neither the drags
    // nor the jumps between them may be flown.
    const auto drag = [&](float to) {
        for (float x = 300; x <= to; x += 40) {
            Input::FeedFinger(0, {x, 300}, true);
            world.Frames();
        }
    };
    const Vector3 start = world.pet->object.Position();
    // Three ways of not steering follow one another: the idle flight, a stopped clock and standing
    // by. After each the control comes back with the finger still down, and nothing of what it did
    // meanwhile may be caught up.
    world.stage->curFlyModelState = FlyModelState::Fly_Idle;
    drag(600);
    world.stage->curFlyModelState = FlyModelState::Fly_Run;
    Clock::timeScale = 0;
    drag(900);
    Clock::timeScale = 1;
    world.pet->SetStandBy(true);
    drag(700);
    world.pet->SetStandBy(false);
    world.Seconds(0.5f);
    EXPECT_TRUE(Approximately(world.pet->object.Position(), start));
}

TEST(Pet, QueuesWhatAFingerMovesFromItsThirdFrameOn) {
    FlightWorld world;
    world.pet->BeControlMove = false;  // it only gathers the way
    List<Vector3>& way = world.pet->movePosList;
    for (int touch = 0; touch < 2; ++touch) {
        for (int i = 0; i < 4; ++i) {
            Input::FeedFinger(0, {static_cast<float>(600 + 400 * touch + 20 * i), 300}, true);
            world.Frames();
            // The first two frames of a touch add nothing, the third and fourth one step each. The
            // first touch thus counts 0, 0, 1, 2 and the second 2, 2, 3, 4.
            EXPECT_EQ(way.Count(), 2 * touch + std::max(0, i - 1));
        }
        EXPECT_GT(way.Last().z, 0.5f);
        // The second finger lands 400 pixels further along than the first one did. Measured from
        // there its first step would be far longer than one of 20 pixels.
        EXPECT_LT(way.Last().z, 3) << "no jump from the place of the finger before";
        Input::FeedFinger(0, {}, false);
        world.Frames(2);
    }
}

TEST(Pet, FliesOnThoughItIsHitAgainAsItRecovers) {
    SkyWorld world;
    FollowC& craft = *world.craft;
    craft.SetFlyControl(true);
    FightWorld::Hit(craft, 1);
    // Ends in the very frame in which the hurt state is over, so the second hit meets the craft
    // just as it recovers. It must still get back to attacking within a second.
    for (int i = 0; i < 100 && craft.curStateType == State::FlyShoot_Hurt; ++i) world.Frames();
    FightWorld::Hit(craft, 1);
    world.Seconds(1);
    EXPECT_EQ(craft.curStateType, State::FlyShoot_Attack);
}

TEST(Pet, BlobsSlowItUntilItHasShakenThemOff) {
    FlightWorld world;
    world.pet->disToReduceTm = 15;
    List<Ref<VirusBuff>> blobs;
    for (int i = 0; i < 6; ++i) {
        // The free places are 0 to 4, and -1 says that all five are taken. The sixth blob is
        // handed over all the same and must not slow the craft further.
        EXPECT_EQ(world.pet->GetBuffTarget(), i < 5 ? i : -1);
        blobs.Add(world.Add<VirusBuff>()->Get<VirusBuff>());
        blobs[i]->buffIndex = i;
        world.pet->SetVirusBuff(blobs[i]);
    }
    EXPECT_TRUE(Approximately(world.Fly({0, 0, 40}), {0, 0, 10}));
    // Only 10 have been flown, less than the 15 that shorten a blob's time. The next way brings it
    // to 20, which takes reduceTmVal off the first blob and leaves the second at 6. What counts is
    // the slowed way, not the 40 asked for.
    EXPECT_EQ(blobs[0]->curBuffTm, 6);
    world.Fly({0, 0, 40});
    EXPECT_EQ(blobs[0]->curBuffTm, 6 - world.pet->reduceTmVal);
    EXPECT_EQ(blobs[1]->curBuffTm, 6);
}

TEST(Pet, DronesClearWhatIsBehindThemAndShareTheRest) {
    FlightWorld world;
    const Ref<ObjectBase> behind = world.CallTarget({0, 30, -5});
    const Ref<ObjectBase> first = world.CallTarget({0, 20, 80}),
                          second = world.CallTarget({0, 40, 80});
    // Nothing can hurt the craft during the skill. The target behind is cleared within the first
    // second, while the two ahead are tracked only later, and both of them, so the drones may not
    // all choose the same one.
    world.pet->SetFlySkill();
    EXPECT_TRUE(world.pet->BeInvincible);
    world.Seconds(1);
    EXPECT_FALSE(behind->object.IsActive());
    EXPECT_FALSE(first->BeTrackered || second->BeTrackered);
    world.Seconds(2.6f);
    EXPECT_FALSE(world.pet->BeInvincible);
    EXPECT_TRUE(first->BeTrackered && second->BeTrackered);
}

TEST(Pet, NeverKeepsTheHeroFromHisControls) {
    for (uint32_t seed = 1; seed <= 30; ++seed) {
        SCOPED_TRACE(seed);
        PetWorld world;
        // Seeded after the world is built, so that the actions start from the same draws in each
        // run. The trace names the seed of a failure, which can then be played again alone.
        Random::game.Seed(seed);
        FollowC& pet = *world.pet;
        for (int i = 0; i < 12; ++i) {
            switch (Random::game.Below(0, 6)) {
                case 0:
                    world.Hit(pet, pet.maxHp);
                    break;
                case 1:
                    world.Hit(pet, 1, HurtType::HardHurt);
                    break;
                case 2:
                    pet.DoControlSkill();
                    break;
                case 3:
                    world.hero->SetControlSkill(0);
                    break;
                case 4:
                    world.hero->SetRevive();
                    break;
                default:
                    world.CallTarget(Random::game.Between(-40, 40));
            }
            // Steps of uneven length let an action fall into the middle of the one before, such as
            // a revival during a fall or a hit during a skill.
            world.Seconds(Random::game.Between(0.02f, 0.9f));
        }
        world.Seconds(4);
        EXPECT_FALSE(Data::self->BeBtnDisable() || Data::self->IsPlayerInSkill);
        EXPECT_EQ(pet.object.IsActive(), !pet.isDead);
        // A pet that is alive must have come down again from the height to which the hero's skill
        // lifts it.
        EXPECT_TRUE(pet.isDead || pet.object.Position().y < 60);
        EXPECT_LE(world.BarCount(), 1);
        EXPECT_TRUE(world.errors.empty()) << world.errors[0];
    }
}

TEST(Pet, LooksAheadWhenItTakesOffWhoeverWasBehindIt) {
    FlightWorld world;
    // Looks backwards and tilted, as after a fight with somebody behind it. Taking off has to
    // level it and turn it ahead within two frames.
    world.pet->object.SetEulerAngles({12, 180, 0});
    world.pet->SetState(State::AccelerateReady);
    world.Frames(2);
    EXPECT_TRUE(Approximately(world.pet->object.Forward(), Vector3::forward));
}

TEST(Pet, FliesUpToACageThatFacesItsWay) {
    PetWorld world;
    const Ref<Cage> cage = world.Place("World/WolfCage", 90)->Get<Cage>();
    cage->object.Show();
    world.Frames(2);
    FollowC& pet = *world.pet;
    // The target is set before the state, since MoveToAttack flies towards it.
    pet.existShootBiont = cage;
    pet.SetState(State::MoveToAttack);
    const float gap = 90 - pet.object.Position().z;
    world.Seconds(1);
    // The gap has to shrink by more than 10 in a second, so a pet that hovers in place or turns
    // away from the cage fails.
    EXPECT_LT(90 - pet.object.Position().z, gap - 10);
}
