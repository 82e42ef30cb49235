/*
 * Checks the floating messages: their queue, their rise and fade, and the celebrations that share
 * the same panel. ShowWordTips only takes a word in; the toasts appear one after another as frames
 * pass, so the tests advance the world before they look. Shown and Height read the toasts that are
 * on screen at that moment.
 */
#include "ScreenWorld.h"
#include "core/Pool.h"
#include "engine/screens/Group.h"
#include "engine/screens/Text.h"
#include "ui/float/PanelShowTips.h"

namespace {
class PanelShowTipsTest : public testing::Test {
  protected:
    PanelShowTipsTest() {
        const Ref<Object> pool = Object::Make("UiPool", UiMgr::self->uiCanvas);
        pool->Add<Rect>();
        // In a normal start uiPool is there once the start-up panel has ended. ScreenWorld removes
        // that panel early, so the pool is made here.
        Data::self->uiPool = pool->Add<Pool>();
        world.Frames();
    }
    std::string Shown() const {
        std::string words;
        for (const Ref<Object>& item : tips->specialAniList)
            words += item->Get<ShowWordTips>()->wordTip->text;
        return words;
    }
    float Height() const { return tips->specialAniList[0]->Get<Rect>()->AnchoredPosition().y; }

    ScreenWorld world;
    const Ref<PanelShowTips> tips = UiMgr::self->panelShowTips;
};
}  // namespace

TEST_F(PanelShowTipsTest, ToastsFollowOneAnotherRiseAndFade) {
    for (const char* const word : {"一", "二", "三"}) tips->ShowWordTips(word);
    const float start = tips->rectTrans->AnchoredPosition().y;
    world.Frames();
    EXPECT_EQ(Shown(), "一");
    // A toast begins 100 below the panel's place and ends 100 above it. The tolerance of 12 leaves
    // room for the way it has already made in its first frame.
    EXPECT_NEAR(Height(), start - 100, 12);
    // The second toast is still missing after 0.16 s and there after 0.22 s, so the gap between
    // two toasts lies in between.
    world.Seconds(0.16f);
    EXPECT_EQ(Shown(), "一");
    world.Seconds(0.06f);
    EXPECT_EQ(Shown(), "一二");
    world.Seconds(0.8f);
    EXPECT_EQ(Shown(), "一二三");
    EXPECT_NEAR(Height(), start + 100, 1);
    world.Seconds(0.3f);
    EXPECT_LT(tips->specialAniList[0]->Get<Group>()->alpha, 0.5f);
    world.Seconds(1);
    EXPECT_FALSE(tips->object.IsActive());
}

TEST_F(PanelShowTipsTest, APausedGameShowsTheFirstToastAndForgetsTheRest) {
    Clock::timeScale = 0;
    tips->ShowWordTips("一");
    tips->ShowWordTips("二");
    const float start = tips->rectTrans->AnchoredPosition().y;
    // While time stands still the first toast rises all the way, but the second never leaves the
    // queue. It must be dropped when the panel closes, or it would turn up later.
    world.Seconds(1);
    EXPECT_EQ(Shown(), "一");
    EXPECT_NEAR(Height(), start + 100, 1);
    world.Seconds(1);
    EXPECT_FALSE(tips->object.IsActive());
    EXPECT_TRUE(tips->words.IsEmpty());
}

TEST_F(PanelShowTipsTest, AToastAfterAllWereHiddenStartsAnew) {
    tips->ShowWordTips("一");
    world.Seconds(0.6f);
    // The first toast is stopped on its way. The next one has to start from 100 below again, not
    // from where that one was.
    tips->HideAll();
    EXPECT_FALSE(tips->object.IsActive());
    const float start = tips->rectTrans->AnchoredPosition().y;
    tips->ShowWordTips("二");
    world.Frames();
    EXPECT_EQ(Shown(), "二");
    EXPECT_NEAR(Height(), start - 100, 12);
    world.Seconds(1);
    EXPECT_NEAR(Height(), start + 100, 1);
}

TEST_F(PanelShowTipsTest, ANewLevelIsCelebratedInAPausedGameToo) {
    Clock::timeScale = 0;
    tips->ShowRoleUpLvAni(false);
    world.Seconds(0.2f);
    EXPECT_TRUE(tips->object.IsActive());
    world.Seconds(4);
    EXPECT_FALSE(tips->object.IsActive());
}

TEST_F(PanelShowTipsTest, WhoComesTogetherIsCelebratedOnce) {
    tips->ShowNewRole();
    tips->ShowNewRole();
    EXPECT_EQ(tips->specialAniList.Count(), 1);
    world.Seconds(4);
    EXPECT_FALSE(tips->object.IsActive());
    tips->ShowNewRole();
    EXPECT_EQ(tips->specialAniList.Count(), 1);
}

TEST_F(PanelShowTipsTest, LongWordsAreAsLargeAsShortOnes) {
    tips->ShowWordTips("请阅读并勾选下方的游戏用户协议及隐私保护指引，即可进入游戏");
    world.Frames();
    const Text& words = *tips->specialAniList[0]->Get<ShowWordTips>()->wordTip;
    // A height of exactly one font size means the text was neither wrapped, which would make it
    // higher, nor shrunk, which would make it lower.
    EXPECT_FLOAT_EQ(words.WrittenSize().y, words.size);
}
