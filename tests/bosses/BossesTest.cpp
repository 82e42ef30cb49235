/*
 * Checks bosses of the road in a FightWorld and their health display in a GamePanel. The order of
 * attacks is read by stepping the choice by hand, without running a frame, while the arrival in
 * the picture needs a running fight, in which Reaches keeps the hero alive. The display gets its
 * numbers straight from a table, with no boss behind it.
 */
#include "bosses/BossFight.h"
#include "bosses/LandBoss.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/ScreenWorld.h"
#include "ui/float/SpriterNumberMgr.h"
#include "ui/hud/BossHp.h"
#include "ui/hud/GamePanel.h"
#include "world/ChapterMgr.h"

TEST(LandBoss, AttacksInItsOrderInEachLife) {
    struct Case {
        const char *boss, *order;
    };
    for (const Case& each : {
             Case{"Bosses/Boss0_0", "012012012"},
             Case{"Bosses/Boss0_1", "012230122"},
             Case{"Bosses/BossRobot_Stage1", "020330102"},
             Case{"Bosses/BossRobot_Stage2", "001223001"},
         }) {
        FightWorld world;
        // Both lives share one world, so whatever the first leaves behind in the boss or its order
        // would show in the second.
        for (int life = 0; life < 2; ++life) {
            const Ref<LandBoss> boss = world.Call(each.boss, 60)->Get<LandBoss>();
            std::string order;
            // The attack is noted first, then counted as made, and only then is the next one
            // chosen. So the nine digits begin with the attack the boss arrives with.
            for (int i = 0; i < 9; ++i) {
                order += std::to_string(boss->curAttackI);
                ++boss->curAttackTimes;
                boss->GetAttackI();
            }
            EXPECT_EQ(order, each.order) << each.boss << " in life " << life;
            EXPECT_EQ(boss->curHp, boss->maxHp);
            world.Hit(*boss, 100);
            EXPECT_EQ(boss->curHp, boss->maxHp) << "while it arrives";
            // Ends the arrival by hand; the same blow of 100 that was ignored above must now cost
            // exactly 100.
            boss->BeInvincible = false;
            world.Hit(*boss, 100);
            EXPECT_EQ(boss->curHp, boss->maxHp - 100);
            boss->object.Hide();
        }
    }
}

TEST(LandBoss, ComesIntoThePictureWhereverTheHeroStandsInIt) {
    for (const float place : {-26.f, 0.f, 36.f}) {
        FightWorld world;
        ChapterMgr::self->CurEnemyCreatType = EnemyCreatType::Freedom;
        CameraMgr& camera = *CameraMgr::self;
        camera.isCanMove = false;  // another fight has held it
        // The camera stands still, so the hero is placed relative to it: 26 behind its position,
        // level with it and 36 ahead. The boss is called at 60 in each case.
        world.hero->object.SetZ(camera.object.Position().z + place);
        const Ref<Enemy> robot = world.Call("Bosses/BossRobot_Stage1", 60);
        ASSERT_TRUE(Reaches(world, *robot, State::Provocation));
        world.Seconds(1);
        EXPECT_TRUE(robot->GetBeInCamera()) << place;
    }
}

TEST(BossHp, CountsFillsAndPaintsItsBars) {
    struct Case {
        int hp, all;  // bars of 1000
        int bars;
        const char* percent;
        int fill;
        const char *top, *bottom;
    };
    ScreenWorld world;
    GamePanel::OpenPanel();
    BossHp& bar = *GamePanel::self->bossHp;
    // With 2999 of 3000 left, three bars remain, 99.97 percent is cut to 99, and the 999 in the
    // broken bar fill it to 99. Exactly 1000 counts as two bars with a fill of 0, but a full 3000
    // stays at three instead of four. Health below zero is shown as 0%.
    for (const Case& each : {
             Case{3000, 3000, 3, "100%", 0, "BossBar3", "BossBar2"},
             Case{2999, 3000, 3, "99%", 99, "BossBar2", "BossBar1"},
             Case{1000, 3000, 2, "33%", 0, "BossBar1", "BossBar0"},
             Case{400, 3000, 1, "13%", 40, "", "BossBar0"},
             Case{-700, 3000, 1, "0%", 0, "", "BossBar0"},
             Case{4500, 9000, 5, "50%", 50, "BossBar4", "BossBar3"},
             Case{6500, 9000, 7, "72%", 50, "BossBar3", "BossBar5"},
         }) {
        // One bar serves all cases in turn, so this has to clear away what the case before has
        // left.
        bar.SetBossHpInit(nullptr, 1000, each.all, ChapterBossEnum::机甲墨岩王);
        bar.showBossHp(each.hp);
        EXPECT_EQ(bar.hpLanNums->nums, each.bars) << each.hp;
        EXPECT_EQ(bar.hpB->text, each.percent);
        EXPECT_EQ(bar.rat, each.fill);
        // A hidden bar may keep an old picture, so its name counts only while the bar is active.
        EXPECT_EQ(bar.hpTop->object.IsActive() ? bar.hpTop->picture : "", each.top) << each.hp;
        EXPECT_EQ(bar.hpBottom->picture, each.bottom) << each.hp;
    }
}
