/*
 * Checks three unrelated parts that adapt a screen: store variants, the pause of a panel, and the
 * size at which the world is drawn. Each test builds its own ScreenWorld.
 */
#include "menus/PanelGameSettle.h"
#include "platform/TarvikManager.h"
#include "ui/RenderSizeSwitch.h"
#include "ui/ScreenWorld.h"
#include "ui/ShowBTUi.h"

TEST(VariantsTest, TheStoreChoosesWhichPartsAScreenShows) {
    const ScreenWorld world;
    for (const bool isOn : {true, false}) {
        TarvikManager::GetInstance().ShowBtUI = isOn;
        const Ref<Object> screen = Object::Make("Screen");
        screen->Hide();
        const Ref<Object> plain = Object::Make("Plain", screen),
                          bright = Object::Make("Bright", screen);
        const Ref<ShowBTUi> variants = screen->Add<ShowBTUi>();
        // The lists must be filled before the screen is shown, as the choice has been made once
        // Show returns. The null entry checks that an empty slot is passed over.
        variants->YG_UITF = {plain, nullptr};
        variants->KS_UITF = {bright};
        screen->Show();
        EXPECT_EQ(bright->IsActive(), isOn);
        EXPECT_EQ(plain->IsActive(), !isOn);
    }
}

TEST(VariantsTest, TheGameStandsStillUntilTheBackKeyIsPressed) {
    ScreenWorld world;
    Object::Make("Rest")->Add<PanelGameSettle>();
    EXPECT_TRUE(TimeScale::GetCurIsPause());
    world.Press("Escape");
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}

TEST(VariantsTest, LargeScreensShowTheWorldMoreCoarsely) {
    struct Case {
        Vector2 screen;
        int width, height, widthAfterReturn;
    };
    // The picture shrinks until it just covers 960 by 540: 2340 by 1080 is halved to 1170 by 540,
    // and 2048 by 1536 becomes 960 by 720. A screen of 960 by 540 is left alone, with sizes of 0.
    // The first width is one larger than this, the one after a return is not.
    for (const Case& each : {Case{{2340, 1080}, 1171, 540, 1170},
                             {{1920, 1080}, 961, 540, 960},
                             {{2048, 1536}, 961, 720, 960},
                             {{960, 540}, 0, 0, 0}}) {
        const ScreenWorld world(ScreenWorld::Begin::Later, each.screen);
        RenderSizeSwitch& size = *World::FindFirst<RenderSizeSwitch>();
        EXPECT_EQ(size.scaleWidth, each.width);
        EXPECT_EQ(size.scaleHeight, each.height);
        size.OnProgramPause(false);
        EXPECT_EQ(size.scaleWidth, each.widthAfterReturn);
    }
}
