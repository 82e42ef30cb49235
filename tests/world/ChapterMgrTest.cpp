/*
 * Checks the rules of a running chapter: combos, rewards, the time limit, drivers on trial and the
 * loading of levels. Most tests write the chapter's tables or counters directly and then call the
 * manager, so a result does not depend on the shipped data. Where timing matters they either let
 * frames pass or call OnFrame themselves, which keeps the rest of the world from acting in
 * between.
 */
#include "LevelWorld.h"
#include "engine/animation/Animator.h"
#include "engine/screens/Image.h"
#include "player/FollowC.h"
#include "ui/hud/GameDoubleHit.h"

TEST(ChapterMgrTest, CombosShowTheTableAndThenItsLastTwoRowsInTurn) {
    LevelWorld world;
    HitAni& praise = *GamePanel::self->gameDoubleHit->hitAni;
    struct Case {
        std::vector<int> numbers;  // the row at place n shows grade n
        int step;
        const char* shown;  // a grade for each kill
    };
    // With rows at 3, 5 and 10 and a step of 5, the table gives grades 0, 1 and 2; then 15 shows
    // grade 1, 20 grade 2 and 25 grade 1 again. A step of 0 ends the praise with the table, and a
    // single row has no two grades to alternate.
    for (const Case& each : {
             Case{{3, 5, 10}, 5, "..0.1....2....1....2....1"},
             Case{{3, 5, 10}, 1, "..0.1....2121212121212121"},
             Case{{3, 5, 10}, 0, "..0.1....2..............."},
             Case{{3}, 1, "..0......................"},
             Case{{}, 1, "........................."},
         }) {
        List<ChapterMgr::ComboEnemyConfigue>& rows = world.level.ComboEnemyConfigues.ComboEnemyConf;
        rows.Clear();
        // Count is read before the row goes in, so the first row gets grade 0.
        for (const int number : each.numbers)
            rows.Add({static_cast<HitAniType>(rows.Count()), number, nullptr});
        world.level.ComboEnemyConfigues.MaxComboIntervalAdd = each.step;
        world.level.CurEnemyComboNum = 0;
        std::string shown;
        // No frame passes between these kills, so the combo's time cannot run out on the way.
        for (int kill = 1; kill <= 25; ++kill) {
            // The flag is cleared by hand because the picture of an earlier kill stays in place;
            // only the flag tells whether this kill was praised.
            praise.beShowAni = false;
            world.level.SetEnemyComboNum();
            const int grade = praise.aniImgs.IndexOf(praise.aniImg->picture);
            shown += praise.beShowAni ? std::to_string(grade) : ".";
        }
        EXPECT_EQ(shown, each.shown);
    }
}

TEST(ChapterMgrTest, AKillThatComesTooLateIsNoPartOfACombo) {
    LevelWorld world;
    ChapterMgr& level = world.level;
    const float window = level.ComboEnemyConfigues.ComboEnemyIntervalTm;
    level.SetEnemyComboNum();
    world.Seconds(window - 0.1f);
    level.SetEnemyComboNum();
    EXPECT_EQ(level.CurEnemyComboNum, 2);
    level.tempEnemyComboTm = 0;  // run out in this frame
    // A kill in the frame in which the time has run out neither adds to the combo nor starts its
    // time again. After the next frame a kill begins a new combo at 1.
    level.SetEnemyComboNum();
    EXPECT_EQ(level.CurEnemyComboNum, 2);
    EXPECT_EQ(level.tempEnemyComboTm, 0);
    world.Frames();
    level.SetEnemyComboNum();
    EXPECT_EQ(level.CurEnemyComboNum, 1);
    // The late kill was no part of a combo but still counts as one of the four.
    EXPECT_EQ(level.CurResucedEnemyNum, 4);
}

TEST(ChapterMgrTest, ChaptersPayWithinTheirRanges) {
    LevelWorld world;
    ChapterMgr& level = world.level;
    level.chapterRewardBaseCoins = 200;
    level.minRewardCoinsRange = 40;
    level.maxRewardCoinsRange = 60;
    level.chapterCoinsAddNum = 12;
    using Ranges = std::pair<int, int>;
    // Finds the lowest and highest of about 5000 draws. The widest range below has 160 values, so
    // missing one of its ends is practically impossible.
    const auto range = [](const auto& draw) {
        Ranges found{draw(), draw()};
        for (int i = 0; i < 5000; ++i) {
            const int next = draw();
            found = {std::min(found.first, next), std::max(found.second, next)};
        }
        return found;
    };
    for (const auto& [chapter, coins] :
         {std::pair(0, Ranges{240, 299}), {1, {240, 359}}, {3, {356, 515}}})
        EXPECT_EQ(range([&] { return level.getChapterRewardCoins(chapter); }), coins) << chapter;

    // Certain until the chapter has a star.
    Data::self->chapterStars = {1, 0, 1, 1};
    level.chapterRewardDiamond = {{2, 5, 1}, {2, 7, 1}, {3, 8, 100}, {4, 9, 50}};
    // Rows count chapters from 1, the calls from 0. Index 0 has no row and pays nothing; index 1
    // takes the first of its two rows and pays 5. Index 2 pays 8 each time, and index 3, which has
    // a star, sometimes pays 9 and sometimes nothing.
    for (const auto& [chapter, diamonds] :
         {std::pair(0, Ranges{0, 0}), {1, {5, 5}}, {2, {8, 8}}, {3, {0, 9}}})
        EXPECT_EQ(range([&] { return level.getChapterRewardDiamond(chapter); }), diamonds);
    Data::self->chapterStars[1] = 1;
    EXPECT_EQ(range([&] { return level.getChapterRewardDiamond(1); }), Ranges(0, 0));

    level.chapterRewardDebris = {{1, {ItemEnum::Debris2_Car_MT}, 2, 5}, {2, {}, 2, 5}};
    // The upper bound is not drawn, so 2 and 5 give 2 to 4 pieces. An empty list of pieces pays
    // none, and neither does a chapter without a row.
    for (const auto& [chapter, pieces] : {std::pair(0, Ranges{2, 4}), {1, {0, 0}}, {2, {0, 0}}})
        EXPECT_EQ(range([&] { return level.getChapterRewardDebris(chapter).itemNum; }), pieces);
}

TEST(ChapterMgrTest, AChapterPaysThePieceThatItHasShownAndNoneOfWhatThePlayerHas) {
    LevelWorld world;
    ChapterMgr& level = world.level;
    level.chapterRewardDebris = {{1, {ItemEnum::Debris2_Car_MT, ItemEnum::Debris3_Car_Tank}, 2, 5}};
    const ItemEnum shown = level.getChapterRewardDebris(0).itemEnum;
    for (int i = 0; i < 20; ++i) EXPECT_EQ(level.getChapterRewardDebris(0).itemEnum, shown);
    // With the car owned, its piece must no longer be offered, even if it was the one shown
    // before. SetPiecePaid lets the chapter choose anew, and each new choice has to skip it too.
    GameDataSave::BuyRole(ItemEnum::Car2_Moto);
    for (int win = 0; win < 20; ++win) {
        EXPECT_EQ(level.getChapterRewardDebris(0).itemEnum, ItemEnum::Debris3_Car_Tank);
        level.SetPiecePaid(0);
    }
}

TEST(ChapterMgrTest, TheClockWinsForAHeroWhoIsAliveAndAtRest) {
    struct Case {
        const char* hero;
        Player::StateEnum state;
        bool isDead, isWon;
    };
    for (const Case& each : {Case{"drives", Player::StateEnum::Move, false, true},
                             Case{"uses his skill", Player::StateEnum::Skill, false, false},
                             Case{"is dead", Player::StateEnum::Dead, true, false}}) {
        LevelWorld world(ChapterTargetType::Limit_Time);
        world.level.CurLimitTm = 0.5f;
        world.Seconds(0.4f);
        EXPECT_FALSE(world.data.isGameWin);
        world.hero->curStateType = each.state;
        world.hero->isDead = each.isDead;
        world.level.CurLimitTm = 0;
        // OnFrame is called directly, so that no frame of the hero can change the state set above
        // before the clock is checked.
        world.level.OnFrame();
        EXPECT_EQ(world.data.isGameWin, each.isWon) << each.hero;
        // Revived, or his skill at its end.
        world.hero->curStateType = Player::StateEnum::Move;
        world.hero->isDead = world.data.isGameOver = false;
        world.level.OnFrame();
        EXPECT_TRUE(world.data.isGameWin) << each.hero;
        // The win changes the hero's state, so it is put back to Move; a second win in the next
        // call would change it again.
        world.hero->curStateType = Player::StateEnum::Move;
        world.level.OnFrame();
        EXPECT_EQ(world.hero->curStateType, Player::StateEnum::Move) << "won twice";
    }
}

TEST(ChapterMgrTest, TheClockOfALostLevelStopsWithIt) {
    LevelWorld world(ChapterTargetType::Limit_Time);
    world.level.CurLimitTm = 1;
    world.data.isGameOver = true;
    Scenes::Load("Clear");
    world.Seconds(0.5f);
    EXPECT_EQ(world.level.CurLimitTm, 1);
}

TEST(ChapterMgrTest, ADriverOnTrialTakesTheWheel) {
    LevelWorld world;
    const Ref<Object> old = world.hero->driverObj();
    // The graph is taken now because the old driver is destroyed by the switch. The new one must
    // sit at the wheel with the same graph, while the hero himself stays the current player.
    const Ref<AnimatorGraph> atTheWheel = old->GetInChildren<Animator>()->graph;
    world.level.SwitchPlayer(1);
    world.Frames(2);
    EXPECT_FALSE(old);
    EXPECT_EQ(world.data.CurPlayer, world.hero);
    const Ref<Driver> driver = world.hero->driver;
    EXPECT_EQ(driver->object.Parent(), world.hero->playerPos);
    EXPECT_EQ(driver->animator->graph, atTheWheel);
    EXPECT_TRUE(driver->IsOn());
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(ChapterMgrTest, ThePetFollowsADriverOnTrialWhoWalks) {
    LevelWorld world;
    const Ref<FollowC> pet = LevelWorld::Place("Pet/Leopard", 0)->Get<FollowC>();
    const Ref<Object> walker = world.data.CreatModel(0, {}, RoleType::T_Sheep, false);
    // Here the player is the walker himself, not a driver in a car, so the switch replaces the
    // whole player. The pet still refers to the old one and has to be given the new.
    world.data.CurPlayer = pet->player = walker->Get<Player>();
    world.level.SwitchPlayer(1);
    world.Frames(2);
    EXPECT_FALSE(walker);
    // Two empty references would be equal as well, so the first half checks that there is a player
    // at all.
    EXPECT_TRUE(pet->player && pet->player == world.data.CurPlayer);
}

TEST(ChapterMgrTest, AnUnknownChapterIsRefused) {
    LevelWorld world;
    // These are the nearest numbers outside the list on either side.
    for (const int chapter : {-1, world.level.chaptersCtrl.Count()}) {
        world.level.loadGameLevel(chapter);
        EXPECT_EQ(world.errors.back(), "there is no chapter " + std::to_string(chapter));
    }
}

TEST(ChapterMgrTest, ALevelCanBeStartedWithoutTheMenus) {
    GameWorld world;
    LevelWorld::Place("World/Ground", 0);
    // The camera has to be copied before its doors can be set, since CameraMgr::self comes with
    // it. The same holds below for ChapterMgr::self and the chapters.
    Object::Copy(Resources::Template("World/LevelCamera"));
    CameraMgr::self->doorS = LevelWorld::At(-1000);
    CameraMgr::self->doorE = LevelWorld::At(1000);
    LevelWorld::At(30)->name = "StartPoint";
    world.Add<Pool>("ObjectPool");
    world.Add<Rect, Pool>("UiPool");
    Data::self->isDirectStart = true;
    Object::Copy(Resources::Template("Core/Sounds"));
    Object::Copy(Resources::Template("Core/Chapters"));
    // Data and ChapterMgr each have their own flag, and both are set before the first frame runs.
    // followCI becomes the player's id and chapterI the selected chapter.
    ChapterMgr::self->isDirectStart = true;
    ChapterMgr::self->followCI = 2;
    ChapterMgr::self->chapterI = 1;
    world.Seconds(1);
    for (const std::string& error : world.errors) ADD_FAILURE() << error;
    ASSERT_TRUE(Data::self->CurPlayer);
    EXPECT_EQ(Data::self->CurPlayer->id, 2);
    EXPECT_EQ(Data::self->selectChapterI, 1);
}
