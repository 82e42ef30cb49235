/*
 * Watches the loading panel frame by frame while scenes change and while the pool of the levels is
 * filled. Its coroutines advance only as the world runs frames, so the tests count frames until a
 * condition holds instead of measuring time.
 */
#include "menus/PanelLoading.h"

#include "core/Pool.h"
#include "engine/screens/Image.h"
#include "shop/ShowGiftBox.h"
#include "ui/ScreenWorld.h"

namespace {
class PanelLoadingTest : public testing::Test {
  protected:
    // How many frames it takes; a thousand when it never comes.
    template <class Condition>
    int FramesUntil(Condition&& isThere) {
        // The condition is asked before each frame, so one that already holds costs 0, and giving
        // up returns 1000 after 999 frames.
        int frames = 0;
        while (!isThere() && ++frames < 1000) world.Frames();
        return frames;
    }

    ScreenWorld world;
    PanelLoading& panel = *UiMgr::self->panelLoading;
};
}  // namespace

TEST_F(PanelLoadingTest, AQuickSceneStillFillsTheBar) {
    panel.openPanel();
    UiMgr::self->Run(panel.StartLoadScene("Clear"));
    const int half = FramesUntil([&] { return panel.progressImg->fillAmount >= 0.5f; });
    EXPECT_EQ(Scenes::Current(), "Clear");
    // Counted from the half on, so the whole bar takes at least 50 frames.
    const int all = FramesUntil([&] { return !panel.object.IsActive(); });
    EXPECT_GE(half, 25);
    EXPECT_GE(all, 25);
    const float end = panel.particle_load->Position().x;
    panel.openPanel();
    EXPECT_LT(panel.particle_load->Position().x, end - 100);  // its spark starts anew with it
    EXPECT_EQ(Scenes::Current(), "PanelCarport");
}

TEST_F(PanelLoadingTest, ThePoolOfTheLevelsComesBeforeTheChapterMap) {
    const Ref<Object> program = Object::Make("Program");
    program->KeepAcrossScenes();
    program->Add<ShowGiftBox>();
    UiMgr::self->loadGameData();
    EXPECT_TRUE(panel.object.IsActive());
    const int frames = FramesUntil([] { return bool(Data::self->objectPool); });
    EXPECT_GE(frames, 100);
    // A count of 1000 would mean that the pool never came.
    EXPECT_LT(frames, 1000);
    EXPECT_TRUE(Data::self->objectPool->IsFilled());
    EXPECT_EQ(world.errors, std::vector<std::string>{});
}

TEST_F(PanelLoadingTest, ALoadingSceneEndsTheLoadingOfThePool) {
    UiMgr::self->loadGameData();
    // Lets the loading of the pool get under way before another scene cuts it off.
    world.Frames(5);
    UiMgr::self->Run(panel.LoadScene("Clear"));
    FramesUntil([&] { return !panel.object.IsActive(); });
    // Time enough for a load that had survived to show itself.
    world.Seconds(3);
    EXPECT_FALSE(Data::self->objectPool);
}
