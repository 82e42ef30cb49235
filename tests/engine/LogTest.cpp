#include "TestWorld.h"

TEST(LogTest, ShowsWhatIsSaidInPassingOnceAndTellsItEachTime) {
    TestWorld world;
    testing::internal::CaptureStdout();
    for (int i = 0; i < 3; ++i) Log::Passing("a door opens");
    Log::Info("a boss comes");
    EXPECT_EQ(testing::internal::GetCapturedStdout(), "a door opens\na boss comes\n");
    EXPECT_EQ(world.lines.size(), 4u);
}
