/*
 * Drives an endless run by hand: the fixture fills its lists with bare named objects, and the
 * tests ask for the next road piece, wave, pooled object, sign or station and compare what the run
 * then holds. Road pieces and waves are read back as short strings such as "A0B1" or "second3".
 * The run is shown only when its lists are filled, so whatever it does on being shown finds them
 * complete.
 */
#include "world/EndLessModeMgr.h"

#include <gtest/gtest.h>

#include <set>

#include "world/LevelWorld.h"
#include "world/RoadPieces.h"

// A run of its own: pieces "A" to "E" of 100 each, and waves that are nothing but a name.
class EndLessModeTest : public testing::Test {
  protected:
    EndLessModeTest() {
        world.data.endlessMode = true;
        for (const char* name : {"A", "B", "C", "D", "E"}) AddPiece(name);
        for (const char* name : {"first", "second", "a", "b", "c"}) AddPrefab(name);
        run.showRoadList = {"A", "B", "C", "D", "E"};
        run.showEnemyList = {"first", "second"};
        run.enemyLevelList = {0, 3};
        run.levelOrigion = 2;
        run.levelStep = 2;
        run.randomEnemy = "a,b,c";
        run.roadLimit = 3;
        run.object.Show();
    }

    void AddPrefab(const std::string& name) { run.prefabList.Add(Object::Make(name)); }
    void AddPiece(const std::string& name) {
        const Ref<Object> piece = Object::Make(name);
        const Ref<SingleRoad> road = piece->Add<SingleRoad>();
        // The end marker lies 100 past the start, and the next piece is laid there, so the pieces
        // start at 0, 100, 200 and so on.
        road->lastRoad = Object::Make("End", piece);
        road->lastRoad->SetLocalZ(100);
        road->trigger = Object::Make("Entry", piece)->Add<RoadCreatTrigger>();
        run.prefabList.Add(piece);
    }
    // Gives each loaded piece as its name and its start in hundreds: B lying at 100 becomes "B1".
    std::string Road() const {
        std::string names;
        for (const Ref<Object>& piece : run.loadedRoadList)
            names += piece->name + std::to_string(int(piece->Position().z / 100));
        return names;
    }
    // Loads a wave and takes the first active child that is no road piece. It ends that wave at
    // once, since one left active would be found again by the next call.
    std::string NextWave() {
        run.OnLoadNextEnemy();
        for (const Ref<Object>& child : run.object.Children()) {
            if (!child->IsActive() || child->Get<SingleRoad>()) continue;
            const std::string name = child->name;
            run.SetMissionOver(*child);
            return name + std::to_string(run.curEnemyLevel);
        }
        return "none";
    }

    static EndLessModeMgr& Hidden() {
        const Ref<Object> object = Object::Make("Run");
        object->Hide();
        return *object->Add<EndLessModeMgr>();
    }

    // Declared before run: members are built in this order, and Hidden() already creates an
    // object.
    LevelWorld world;
    EndLessModeMgr& run = Hidden();
};

TEST_F(EndLessModeTest, TheSamePiecesAreLaidAgainAndAgain) {
    run.door = Object::Make("Door");
    run.Init();
    EXPECT_EQ(Road(), "A0B1");
    run.OnLoadNextRoad();
    run.OnLoadNextRoad();
    EXPECT_EQ(Road(), "A0B1C2D3");
    run.OnLoadNextRoad();
    EXPECT_EQ(Road(), "B1C2D3A4");
    // The door moves to the start of the oldest piece left, which is B at 100.
    EXPECT_EQ(run.door->Position().z, 100);
    for (int i = 0; i < 8; ++i) run.OnLoadNextRoad();
    // Four pieces take turns, so the thirteenth, at 1200, is A again (12 % 4 = 0), and E is not
    // laid.
    EXPECT_EQ(Road(), "B9C10D11A12");
}

TEST_F(EndLessModeTest, ListedWavesComeFirstAndThenEachRandomOneBeforeAnyComesAgain) {
    EXPECT_EQ(NextWave(), "first0");
    EXPECT_EQ(NextWave(), "second3");
    for (int round = 0; round < 3; ++round) {
        std::string drawn;
        for (int i = 0; i < 3; ++i) drawn += NextWave()[0];
        // The order within a round is random, so the letters are sorted before they are compared.
        std::sort(drawn.begin(), drawn.end());
        EXPECT_EQ(drawn, "abc");
    }
    // Two listed and nine random waves make eleven. The last has index 10, with the listed ones
    // counted in, which gives level 22.
    EXPECT_EQ(run.curEnemyLevel, 2 + 10 * 2);
    EXPECT_EQ(run.waveNum, 11);
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(EndLessModeTest, AnUnknownNameIsNamedAndAnotherComesInItsPlace) {
    run.showRoadList[1] = "Gone";
    run.showEnemyList[0] = "gone";
    run.Init();
    EXPECT_EQ(Road(), "A0A1");
    // The substitute takes the level of the place it fills, the 0 that is listed first.
    EXPECT_EQ(NextWave(), "a0");
    EXPECT_EQ(world.errors.size(), 2);
}

TEST_F(EndLessModeTest, ThePoolHandsOutTheTemplateThenCopiesAndTakesEachBackOnce) {
    run.Init();
    const Ref<Object> first = run.ShowPoolItem("a").obj, copy = run.ShowPoolItem("a").obj;
    EXPECT_TRUE(run.prefabList.Contains(first));
    EXPECT_FALSE(run.prefabList.Contains(copy));
    EXPECT_EQ(copy->name, "a");
    run.HidePoolItem(*first);
    run.HidePoolItem(*copy);
    // Given back twice on purpose: if the pool noted it twice, both calls below would hand out the
    // copy. What was returned last goes out first.
    run.HidePoolItem(*copy);
    EXPECT_EQ(run.ShowPoolItem("a").obj, copy);
    EXPECT_EQ(run.ShowPoolItem("a").obj, first);
}

TEST_F(EndLessModeTest, SignsStandAtTheirPlacesAheadOfTheHero) {
    const Ref<Object> sign = Object::Copy(Resources::Template("Endless/RoadSigns"));
    sign->name = "RoadSigns";
    run.prefabList.Add(sign);
    run.roadSignsList = {{130}};
    world.MoveHero(40);
    run.SetPlayerComeIn();
    const auto placesAfter = [&](float way) {
        // Each walk starts again at 40, where the hero came in, so both the way and the places are
        // measured from there.
        for (float z = 40; z <= 40 + way; z += 0.5f) world.MoveHero(z);
        std::set<int> places;
        for (const Ref<Object>& child : run.object.Children())
            if (child->IsActive()) places.insert(int(std::lround(child->Position().z - 40)));
        return places;
    };
    EXPECT_EQ(placesAfter(20), (std::set{100}));
    // With 100 walked a sign for 200 would be due, but it would stand only 70 past the one at 130.
    // The one for 300 appears once 200 are walked.
    EXPECT_EQ(placesAfter(190), (std::set{100, 130})) << "the next one would stand too close";
    EXPECT_EQ(placesAfter(210), (std::set{100, 130, 300}));
}

// Whatever the way from one frame to the next.
TEST_F(EndLessModeTest, NoHundredMetresAreWithoutASign) {
    const Ref<Object> sign = Object::Copy(Resources::Template("Endless/RoadSigns"));
    sign->name = "RoadSigns";
    run.prefabList.Add(sign);
    run.SetPlayerComeIn();
    // Steps of 0.6 and later 1.4 mostly jump over the exact hundreds, so a sign has to come on
    // passing one, not on meeting it.
    for (float z = 0; z <= 810; z += 0.6f) world.MoveHero(z);
    for (float z = 810; z <= 1510; z += 1.4f) world.MoveHero(z);
    int signs = 0;
    for (const Ref<Object>& child : run.object.Children()) signs += child->IsActive();
    // Signs appear 100 ahead, so a hero who has passed 1500 has one at each hundred from 100 to
    // 1600.
    EXPECT_EQ(signs, 16);
}

TEST_F(EndLessModeTest, AStationIsDueOnceItsWaveIsOverAndARandomOneOnlyWithoutAnyOther) {
    struct Case {
        const char* about;
        List<SupplyStationClass> listed;
        std::string due;  // for each wave
    };
    // Waves count from 0. Stations listed for 1 and 3 are due after those waves, and the random
    // range of 4 to 5 excludes its end, which leaves wave 4.
    for (const Case& each :
         {Case{"listed", {{1}, {3}}, "0101000"}, Case{"random", {}, "0000100"}}) {
        SCOPED_TRACE(each.about);
        run.stationList = each.listed;
        run.randomStationData = {4, 5};
        // Both cases share one run, so the station chosen in the first must be forgotten.
        run.curStationData.reset();
        run.waveNum = 0;
        run.Init();
        run.SetPlayerComeIn();
        std::string due;
        for (int wave = 0; wave < 7; ++wave) {
            run.isMissionOver = false;
            world.Frames(2);
            EXPECT_FALSE(run.IsStationDue()) << "in the middle of wave " << wave;
            run.isMissionOver = true;
            world.Frames(2);
            due += run.IsStationDue() ? '1' : '0';
            ++run.waveNum;
        }
        EXPECT_EQ(due, each.due);
    }
}
