/*
 * Feeds keys and fingers to Input and checks that they show only from the next frame on. A press
 * and its release between two frames must both be seen in one frame, and ReleaseAll must let go of
 * whatever is held.
 */
#include "engine/Input.h"

#include "engine/TestWorld.h"

TEST(InputOfAFrame, TapsBetweenTwoStepsCountOnce) {
    TestWorld world;
    Input::FeedKey("J", true);
    Input::FeedKey("J", false);
    // Down and up of finger 2 merge into one entry that keeps the last point, so 40 and not 10 is
    // expected.
    Input::FeedFinger(2, {10, 20}, true);
    Input::FeedFinger(2, {40, 20}, false);
    EXPECT_FALSE(Input::IsPressed("J")) << "nothing changes within a frame";
    world.Frames();
    EXPECT_TRUE(Input::IsPressed("J") && Input::IsHeld("J") && Input::IsReleased("J"));
    ASSERT_EQ(Input::Fingers().size(), 1u);
    const Input::Finger finger = Input::Fingers()[0];
    EXPECT_TRUE(finger.wentDown && finger.wentUp && !finger.isDown);
    EXPECT_EQ(finger.point, Vector2(40, 20));
    world.Frames();
    EXPECT_FALSE(Input::IsPressed("J") || Input::IsHeld("J") || Input::IsReleased("J"));
    EXPECT_TRUE(Input::Fingers().empty());
}

TEST(InputOfAFrame, LosingTheFocusLetsGoOfEverything) {
    TestWorld world;
    Input::FeedKey("D", true);
    Input::FeedFinger(0, {10, 20}, true);
    world.Frames();
    Input::FeedFinger(1, {30, 20}, true);  // not seen by any frame yet
    Input::ReleaseAll();
    world.Frames();
    EXPECT_TRUE(Input::IsReleased("D") && !Input::IsHeld("D"));
    // Whichever fingers are listed must be up, including finger 1, whose touch was fed but not yet
    // taken by a frame.
    for (const Input::Finger& finger : Input::Fingers())
        EXPECT_TRUE(finger.wentUp && !finger.isDown) << finger.id;
    world.Frames();
    EXPECT_TRUE(Input::Fingers().empty());
}
