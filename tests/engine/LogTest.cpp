/*
 * Checks how the log holds back repeats: a passing remark is printed once but told to listeners
 * each time, and a warning that keeps returning reaches them a hundred times at most.
 */
#include "TestWorld.h"

TEST(LogTest, ShowsWhatIsSaidInPassingOnceAndTellsItEachTime) {
    TestWorld world;
    testing::internal::CaptureStdout();
    for (int i = 0; i < 3; ++i) Log::Passing("a door opens");
    Log::Info("a boss comes");
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "a door opens\na boss comes\n");
    EXPECT_EQ(world.lines.size(), 4u);
}

TEST(LogTest, TellsOfAProblemThatReturnsInEachFrameAHundredTimes) {
    int told = 0;
    const int number =
        Log::Subscribe([&](const std::string&, const std::string&, Log::Kind) { ++told; });
    for (int frame = 0; frame < 500; ++frame) Log::Warning("the road has a hole");
    // The listener refers to a local variable, so it has to be gone before the test returns.
    Log::Unsubscribe(number);
    EXPECT_EQ(told, 100);
}
