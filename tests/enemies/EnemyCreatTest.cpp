/*
 * Drives a hero into rooms that release enemies in waves, and checks when the next enemy or wave
 * comes, when the doors open and which view the camera is left with. Tests hand waves to Enter,
 * which places the hero and runs the clock until the first enemies are there, then take enemies
 * out and read the counters of room, level and camera. Time moves only when a helper or test runs
 * it. Enter goes 0.2 seconds past the first arrival and each Beat takes another 0.2, which tests
 * about pauses have to reckon with.
 */
#include "enemies/rooms/EnemyCreat.h"

#include "world/LevelWorld.h"

namespace {
class RoomTest : public testing::Test {
  protected:
    using Wolf = EnemyCreat::EnemyClass;
    using Waves = List<EnemyCreat::Wave>;

    // Drives the hero, whom nothing hurts, into a room with these waves.
    void Enter(const Waves& waves) {
        world.hero->IsShiYong = true;
        room.EnemyWaves = waves;
        world.MoveHero(place - 6);
        world.Seconds(room.FirstEnemyCreatTm + 0.2f);
    }
    // As if nobody had been there yet.
    void Reopen() {
        room.object.Hide();
        world.MoveHero(0);
        room.isModeStart = room.isSpawnOver = room.isModeOver = false;
        room.object.Show();
    }
    // Hides the enemy at this index and gives the room 0.2 seconds to notice. The list then
    // shrinks, so repeated Beat(0) clears a room from the front; an index past the end hides
    // nobody and only lets time pass.
    void Beat(int number) {
        for (const Ref<Biont>& biont : room.biontCreated)
            if (number-- == 0) biont->object.Hide();
        world.Seconds(0.2f);
    }
    int Count() const { return room.biontCreated.Count(); }
    // He leaves a room whose fight goes on, for one of this type, and that fight ends.
    float WideAfterLeavingFor(EnemyCreatType next) {
        EnemyCreat& first = *LevelWorld::Place("World/Room", place / 2)->Get<EnemyCreat>();
        first.EnemyWaves = {{{Wolf{wolf}}, {}}};
        world.hero->IsShiYong = true;
        world.MoveHero(place / 2 - 6);
        world.Seconds(first.FirstEnemyCreatTm + 0.2f);
        // One extra attacker in the shared count keeps the first room from ending although its own
        // wolf is gone, so the hero can leave it unfinished.
        world.data.curAttakEnemyNum += 1;  // somebody who came along from before it
        for (const Ref<Biont>& biont : first.biontCreated) biont->object.Hide();
        world.Seconds(0.2f);
        EXPECT_FALSE(first.DoorTFs[1]->IsActive() || first.isModeOver);
        room.enemyCreateType = next;
        Enter({{{Wolf{wolf, false, false, 1}, Wolf{wolf}}, {}}});
        // Now the first room can end. The new room still owes a second wolf one second after its
        // first, so beating that first one leaves its fight running while the other room ends.
        world.data.curAttakEnemyNum -= 1;
        Beat(0);
        EXPECT_TRUE(first.isModeOver);
        return CameraMgr::self->savewide;
    }
    // It comes without a warning.
    Ref<Object> AddBoss() {
        world.data.isDirectStart = true;
        // The copy hangs under a parent that gets hidden, so it serves as a template and does not
        // fight by itself.
        const Ref<Object> boss = Object::Copy(wolf, world.Add("Hidden"));
        boss->Parent()->Hide();
        boss->name = "Boss";
        boss->Get<Enemy>()->isBoss = true;
        return boss;
    }

    static constexpr float place = 200;
    LevelWorld world;
    const Ref<Object> wolf = Resources::Template("Enemy/HammerWolf");
    EnemyCreat& room = *LevelWorld::Place("World/Room", place)->Get<EnemyCreat>();
};
}  // namespace

TEST_F(RoomTest, TheNextOneMayWaitForADeath) {
    // The third value of Wolf, set on the first one, keeps the second back: two more seconds bring
    // nobody, one death does.
    Enter({{{Wolf{wolf, false, true}, Wolf{wolf}}, {}}});
    world.Seconds(2);
    EXPECT_EQ(Count(), 1);
    Beat(0);
    EXPECT_EQ(Count(), 1);
    EXPECT_EQ(world.level.CurResucedEnemyNum, 1);
}

TEST_F(RoomTest, AWaveEndsWithItsSpecialEnemy) {
    Enter({{{Wolf{wolf}, Wolf{wolf, true}}, {}}, {{Wolf{wolf}}, {}}});
    EXPECT_EQ(Count(), 2);
    Beat(1);
    EXPECT_EQ(world.level.CurResucedEnemyWaveNum, 2);
    EXPECT_EQ(Count(), 2) << "one of each wave";
}

TEST_F(RoomTest, TheLastOfAWaveHoldsUpTheNext) {
    // Here the special enemy comes first, and its death alone brings nobody. The plain wolf behind
    // it has to fall too, and then both of the second wave arrive.
    Enter({{{Wolf{wolf, true}, Wolf{wolf}}, {}}, {{Wolf{wolf}, Wolf{wolf}}, {}}});
    Beat(0);
    EXPECT_EQ(Count(), 1);
    Beat(0);
    EXPECT_EQ(Count(), 2);
}

TEST_F(RoomTest, TheUsualViewComesBackWhileTheHeroDrivesOn) {
    CameraMgr& camera = *CameraMgr::self;
    const auto ahead = [&] { return camera.object.Position().z - world.hero->object.Position().z; };
    Enter({{{Wolf{wolf}}, {}}});
    world.Seconds(1);
    EXPECT_NEAR(ahead(), 0, 1);
    Beat(0);
    ASSERT_TRUE(room.isModeOver);
    for (int i = 0; i < 50; ++i) {
        EXPECT_FALSE(world.hero->IsDisControl());
        world.Frames();
    }
    EXPECT_NEAR(ahead(), camera.Oriwide, 1);
}

TEST_F(RoomTest, ItEndsNoSoonerThanASkillThatHasBegun) {
    Enter({{{Wolf{wolf}}, {}}});
    world.hero->IsHaveSkillAnima = true;  // it winds up
    ASSERT_TRUE(world.hero->SetControlSkill(0));
    Beat(0);
    EXPECT_FALSE(room.isModeOver);
    world.hero->SetState(Player::StateEnum::Move);
    world.Seconds(0.2f);
    EXPECT_TRUE(room.isModeOver);
}

TEST_F(RoomTest, ABeatenEnemyThatAnotherRoomReusesIsNotItsOwn) {
    Enter({{{Wolf{wolf}}, {}}, {{Wolf{wolf}}, {}}});
    Ref<Object> beaten;
    for (const Ref<Biont>& biont : room.biontCreated) beaten = biont->object;
    // Beat would let time pass, and the room would see the wolf gone. Hidden and spawned again
    // with no frame between, it is active when the room next looks, and must still count as
    // beaten.
    beaten->Hide();
    ASSERT_EQ(world.data.objectPool->SetSpawn(wolf, {0, 0, place}), beaten);
    world.Seconds(0.2f);
    EXPECT_EQ(room.CurWaveI, 1);
    EXPECT_EQ(Count(), 1);
}

TEST_F(RoomTest, NobodyComesWhileTwentyAttack) {
    Enter({{{Wolf{wolf, false, false, 1}, Wolf{wolf}}, {}}});
    world.data.curAttakEnemyNum += 19;
    world.Seconds(3);
    EXPECT_EQ(Count(), 1);
    // With 19 attackers the pause goes on. About 0.2 of its one second passed in Enter, so 0.5
    // more makes 0.7 and nobody comes, and another 0.6 makes 1.3.
    world.data.curAttakEnemyNum -= 1;
    world.Seconds(0.5f);
    EXPECT_EQ(Count(), 1) << "its clock stood still";
    world.Seconds(0.6f);
    EXPECT_EQ(Count(), 2);
}

TEST_F(RoomTest, OneThatIsMissingIsPassedOver) {
    Enter({{{Wolf{}, Wolf{wolf}}, {}}});
    EXPECT_EQ(world.errors.size(), 1);
    EXPECT_EQ(Count(), 1);
}

TEST_F(RoomTest, ABossCallsItsHelpersAgainAndAgain) {
    const Ref<Object> boss = AddBoss();
    for (const bool hasHelpers : {false, true}) {
        SCOPED_TRACE(hasHelpers);
        Reopen();
        world.data.curAttackBossNum = 1;
        // The boss goes into the wave's second list with a place of its own, the helper into the
        // first. While the boss count is 1, each fallen helper is replaced and the wave number
        // rises; a boss without helpers stays at wave 1.
        EnemyCreat::Wave wave{{}, {{boss, LevelWorld::At(place + 20)}}};
        if (hasHelpers) wave.Enemys.Add(Wolf{wolf});
        Enter({wave, {{Wolf{wolf}}, {}}});
        EXPECT_EQ(Count(), hasHelpers ? 2 : 1);
        for (int round = 1; round <= 3; ++round) {
            EXPECT_EQ(world.level.CurResucedEnemyWaveNum, hasHelpers ? round : 1);
            if (hasHelpers) Beat(1);
            EXPECT_EQ(Count(), hasHelpers ? 2 : 1);
        }
        world.data.curAttackBossNum = 0;
        for (int left = Count(); left > 0; --left) Beat(0);
        EXPECT_TRUE(room.isModeOver) << "the waves behind the boss are left out";
    }
}

TEST_F(RoomTest, ABossFightThatWasBrokenOffBeginsAnew) {
    world.data.endlessMode = true;
    const Ref<Object> boss = AddBoss();
    for (int run = 1; run <= 2; ++run) {
        // In the second run this breaks off a fight whose boss still lives. A count of 1 then
        // shows that the boss comes again and that the old one is no longer listed.
        Reopen();
        world.data.curAttackBossNum = 1;
        Enter({{{}, {{boss, LevelWorld::At(place + 20)}}}});
        EXPECT_EQ(Count(), 1) << "run " << run;
    }
}

TEST_F(RoomTest, AClearedRoomLetsTheHeroGoOrWins) {
    struct Case {
        ChapterTargetType target;
        bool isEnd, isHeld, isWon;
    };
    for (const Case& each : {Case{ChapterTargetType::Resuce_Animal, false, false, false},
                             Case{ChapterTargetType::Limit_Time, false, true, false},
                             Case{ChapterTargetType::Limit_Time, true, false, true},
                             Case{ChapterTargetType::Resuce_Animal, true, false, true}}) {
        SCOPED_TRACE(testing::Message() << int(each.target) << each.isEnd);
        world.level.CurLimitTm = 100;
        world.chapter.chapterType = each.target;
        world.data.isGameWin = false;
        room.isEndAttackRoom = each.isEnd;
        Reopen();
        Enter({{{Wolf{wolf}}, {}}});
        const CameraMgr& camera = *CameraMgr::self;
        EXPECT_TRUE(room.DoorTFs[0]->IsActive() && room.DoorTFs[1]->IsActive());
        EXPECT_EQ(camera.CurDoorSPos.z, room.DoorTFs[0]->Position().z - room.fixPos.z);
        Beat(0);
        EXPECT_FALSE(room.DoorTFs[0]->IsActive() || room.DoorTFs[1]->IsActive());
        // Of the four cases, only the timed chapter's room that is not the end room keeps the
        // fight mode and the camera's door position after its doors have opened.
        EXPECT_EQ(world.data.isAttackMode, each.isHeld);
        EXPECT_EQ(camera.CurDoorSPos.z != -1000, each.isHeld);
        EXPECT_EQ(world.data.isGameWin, each.isWon);
    }
}

TEST_F(RoomTest, TheDoorsStayShutUntilTheLastWolfHasCome) {
    const float pause = 1;
    Enter({{{Wolf{wolf, false, false, pause}, Wolf{wolf}}, {}}});
    Beat(0);
    // Enter and Beat have used about 0.4 of the one second, and 0.5 more makes 0.9. So the room is
    // empty here while its second wolf is still due.
    world.Seconds(pause / 2);
    EXPECT_TRUE(room.DoorTFs[1]->IsActive());
    world.Seconds(pause);
    Beat(0);
    EXPECT_FALSE(room.DoorTFs[1]->IsActive());
}

TEST_F(RoomTest, WhereTimeEndsTheFightTheLastWavesComeAgain) {
    room.wavesAgain = 2;
    const Waves waves = {{{Wolf{wolf}, Wolf{wolf}, Wolf{wolf}}, {}},
                         {{Wolf{wolf}}, {}},
                         {{Wolf{wolf}, Wolf{wolf}}, {}}};
    Enter(waves);
    // With three waves and wavesAgain at 2, the last two start over: 3, 1, 2, then 1, 2. The doors
    // stay shut even after the fifth.
    for (const int count : {3, 1, 2, 1, 2}) {
        ASSERT_EQ(Count(), count);
        for (int i = 0; i < count; ++i) Beat(0);
        EXPECT_TRUE(room.DoorTFs[1]->IsActive());
    }
}

TEST_F(RoomTest, WolvesThatFollowTheHeroIntoARoomDoNotOpenIt) {
    EnemyCreat& chase = *LevelWorld::Place("World/RunningFight", place / 2)->Get<EnemyCreat>();
    world.hero->IsShiYong = true;
    world.MoveHero(place / 2);
    world.Seconds(2);
    ASSERT_EQ(chase.biontCreated.Count(), 3);
    const float pause = 1;
    Enter({{{Wolf{wolf, false, false, pause}}, {}}, {{Wolf{wolf}}, {}}});
    // No time passes between these and the room's own wolf, so both fights lose their enemies
    // together. The chase ends, but the room's second wave is still due, about 0.9 into its one
    // second pause.
    for (const Ref<Biont>& biont : chase.biontCreated) biont->object.Hide();
    Beat(0);
    world.Seconds(pause / 2);
    EXPECT_TRUE(chase.isModeOver);
    EXPECT_TRUE(world.data.isAttackMode);
    EXPECT_EQ(CameraMgr::self->CurDoorSPos.z, room.DoorTFs[0]->Position().z - room.fixPos.z);
}

TEST_F(RoomTest, TheOneThatHeHasLeftTurnsNoViewAwayThatTheNextOneHolds) {
    EXPECT_EQ(WideAfterLeavingFor(EnemyCreatType::Lock), 0) << "the hero stays in the middle";
}

TEST_F(RoomTest, TheOneThatHeHasLeftGivesTheOpenRoadItsViewBack) {
    EXPECT_EQ(WideAfterLeavingFor(EnemyCreatType::Freedom), CameraMgr::self->Oriwide);
}
