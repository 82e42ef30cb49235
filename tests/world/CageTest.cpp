/*
 * Follows a cage from its rise to the win it brings. The fixture asks for one cage, so breaking
 * this one fulfils the level. After a killing hit the cage is first counted and the win comes
 * later, and the tests step in between to change the hero or the scene.
 */
#include "world/Cage.h"

#include "LevelWorld.h"
#include "world/IAttract.h"

namespace {
class CageTest : public testing::Test {
  protected:
    CageTest() {
        world.chapter.smashCageNum = 1;
        cage.object.Show();
        world.Frames();
    }
    void Hit(int attack) { cage.SetReceiveAttack(attack, {}, false, HurtType::NON, 0, false); }
    void LetItRise() { world.Seconds(2); }

    LevelWorld world{ChapterTargetType::SmashCage};
    Cage& cage = *LevelWorld::Place("World/WolfCage", 10)->Get<Cage>();
};
}  // namespace

TEST_F(CageTest, OnlyAStandingCageInViewCanBeHurt) {
    Hit(10);
    EXPECT_EQ(cage.curHp, cage.maxHp);
    LetItRise();
    Hit(10);
    EXPECT_EQ(cage.curHp, cage.maxHp - 10);
    // The centre now lies beyond the view's edge by one less than bodyWidth, so part of the cage
    // is still visible.
    cage.object.SetZ(CameraMgr::self->getCornersPos()[1].z + cage.bodyWidth - 1);
    Hit(10);
    EXPECT_EQ(cage.curHp, cage.maxHp - 20) << "half of it is still in the picture";
    cage.object.SetZ(500);
    // Out of view even the largest ordinary hit does nothing, but killingAttack itself still
    // kills.
    Hit(Biont::killingAttack - 1);
    EXPECT_FALSE(cage.isDead);
    Hit(Biont::killingAttack);
    EXPECT_TRUE(cage.isDead);
}

TEST_F(CageTest, TheLastOneWinsAWhileAfterItHasFallenApart) {
    EXPECT_EQ(world.data.curAttakEnemyNum, 1);
    LetItRise();
    Hit(Biont::killingAttack);
    // Skill is written anew before each frame, so it holds for all 100. As long as it does, the
    // broken cage is not counted.
    for (int i = 0; i < 100; ++i) {
        world.hero->curStateType = Player::StateEnum::Skill;
        world.Frames();
    }
    EXPECT_EQ(world.level.CurSmashCageNum, 0);
    world.hero->curStateType = Player::StateEnum::Move;
    world.Seconds(3.9f);
    EXPECT_EQ(world.level.CurSmashCageNum, 1);
    EXPECT_EQ(world.data.curAttakEnemyNum, 0);
    EXPECT_FALSE(world.data.attracts.IsEmpty()) << "the animal drops coins";
    EXPECT_FALSE(world.data.isGameWin);
    EXPECT_GT(world.data.chapterStars[world.data.selectChapterI], 0) << "kept, whoever leaves now";
    world.Seconds(0.2f);
    EXPECT_TRUE(world.data.isGameWin);
    // The message reads errors[0] only if the check fails, and then the list has an entry.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST_F(CageTest, TheWinWaitsForAHeroWhoFellMeanwhile) {
    LetItRise();
    Hit(Biont::killingAttack);
    world.Seconds(3);
    ASSERT_EQ(world.level.CurSmashCageNum, 1);
    world.hero->isDead = true;
    // The win falls due during these seconds but is held back by the dead hero. It then comes
    // within two frames of his return, without a new wait.
    world.Seconds(4);
    EXPECT_FALSE(world.data.isGameWin);
    world.hero->isDead = false;
    world.Frames(2);
    EXPECT_TRUE(world.data.isGameWin);
}

TEST_F(CageTest, AWinIsForgottenWithItsLevel) {
    LetItRise();
    Hit(Biont::killingAttack);
    world.Seconds(3);
    ASSERT_EQ(world.level.CurSmashCageNum, 1);
    Scenes::Load("Clear");
    world.Seconds(4);
    EXPECT_FALSE(world.data.isGameWin);
}
