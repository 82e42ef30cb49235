/*
 * Tests parts that show, hide or turn by the clock, including what hiding does to them.
 */
#include "LevelWorld.h"
#include "world/TimedMotion.h"
#include "world/TimedShow.h"

TEST(TimedPartsTest, ALampBlinksInGroups) {
    LevelWorld world;
    const Ref<Object> light = world.At(0);
    DealyHideOrShow& blink = *Object::Make("Lamp")->Add<DealyHideOrShow>();
    // Kept hidden while its fields are set, so that its clock starts with the final values.
    blink.object.Hide();
    blink.ControlObj = light;
    blink.showTm = 1;
    blink.hideTm = 0.5f;
    blink.ShowNum = 3;
    blink.ShowDelayTm = 4;
    blink.object.Show();
    std::string seen;  // in the middle of each half second
    world.Seconds(0.25f);
    for (int i = 0; i < 26; ++i) {
        seen += light->IsActive() ? '#' : '.';
        world.Seconds(0.5f);
    }
    // It began shown, which doesn't count into the first group.
    EXPECT_EQ(seen, "##.##.##.##........##.##.#");
}

TEST(TimedPartsTest, WhatComesLaterCountsWhileItIsHidden) {
    LevelWorld world;
    const Ref<Object> late = world.At(0);
    late->Add<Delay>();
    world.Frames(2);
    EXPECT_FALSE(late->IsActive());
    // The object is inactive all this time, so its delay must not depend on its own updates.
    // Showing it a second time causes no new delay.
    world.Seconds(1.1f);
    EXPECT_TRUE(late->IsActive());
    late->Hide();
    late->Show();
    world.Frames(2);
    EXPECT_TRUE(late->IsActive());
}

TEST(TimedPartsTest, AWheelThatIsHiddenInMidTurnStandsAsItStood) {
    LevelWorld world;
    const Ref<Object> pump = LevelWorld::Place("Scenery/WindPump", 0);
    const Ref<Object> wheel = pump->FindChild("Wheel");
    world.Seconds(0.5f);
    // Makes sure the wheel has really turned, or finding it at 0 after hiding would prove nothing.
    EXPECT_GT(wheel->LocalEulerAngles().x, 5);
    pump->Hide();
    EXPECT_NEAR(wheel->LocalEulerAngles().x, 0, 1e-3);
}
