/*
 * Checks game time against real time under a changing time scale, the splitting of seconds into a
 * date, and the limits of random numbers. Ticker counts the calls it gets, and the test runs a
 * world for a set time and compares the counts with the clocks.
 */
#include "engine/Clock.h"

#include "engine/TestWorld.h"

namespace {
class Ticker : public Component {
  public:
    int physicsSteps = 0, frames = 0;
    float physicsTime = 0;
    void OnPhysicsStep() override {
        ++physicsSteps;
        physicsTime += Clock::deltaTime;
    }
    void OnFrame() override { ++frames; }
};
BIND(Ticker, Component) {}
}  // namespace

TEST(TimeOfTheGame, StandsStillOrRunsSlowlyWhileRealTimeGoesOn) {
    TestWorld world;
    const Ref<Ticker> ticker = world.Add<Ticker>()->Get<Ticker>();
    const Ref<Object> doomed = world.Add("Doomed");
    doomed->DestroyAfter(0.5f);
    const double start = Clock::time, realStart = Clock::RealTime();
    const int64_t date = Clock::UtcSeconds();
    Clock::timeScale = 0;
    world.Seconds(1);
    // With the scale at 0 frames go on, 50 to the second, but there are no physics steps.
    EXPECT_EQ(ticker->physicsSteps, 0);
    EXPECT_EQ(ticker->frames, 50);
    EXPECT_EQ(Clock::deltaTime, 0);
    Clock::timeScale = 0.5f;
    world.Seconds(1);
    Clock::timeScale = 1;
    EXPECT_EQ(ticker->physicsSteps, 50) << "one a frame, however short";
    // At half speed each of the 50 steps is 0.01 s long, 0.5 s in all. The real clock has counted
    // both seconds.
    EXPECT_NEAR(ticker->physicsTime, 0.5f, 1e-4f);
    EXPECT_NEAR(Clock::time - start, 0.5, 1e-4);
    EXPECT_NEAR(Clock::RealTime() - realStart, 2, 1e-4);
    EXPECT_EQ(Clock::UtcSeconds() - date, 2);
    EXPECT_FALSE(doomed);
}

TEST(TimeOfTheGame, DatesAreReadFromSeconds) {
    // Midnight of 29 February 2024 plus 1 h, 1 min and 1 s, so the last check packs 01:01:01 into
    // 10101. The day of the year counts from 1: 31 + 29 = 60.
    const DateTime leapDay = Clock::ToDate(1'709'164'800 + 3661);
    EXPECT_EQ(leapDay.year, 2024);
    EXPECT_EQ(leapDay.month, 2);
    EXPECT_EQ(leapDay.day, 29);
    EXPECT_EQ(leapDay.dayOfYear, 60);
    EXPECT_EQ(leapDay.dayOfWeek, 4);
    EXPECT_EQ(leapDay.hour * 10000 + leapDay.minute * 100 + leapDay.second, 10101);
}

TEST(Chance, KeepsToItsEnds) {
    Random chance(3);
    int counts[3] = {};
    for (int i = 0; i < 3000; ++i) {
        // The upper end is left out, so the results are -1, 0 and 1, and adding 1 gives the index.
        const int number = chance.Below(-1, 2);
        ASSERT_TRUE(number >= -1 && number < 2);
        ++counts[number + 1];
        const float fraction = chance.Between(2, 5);
        ASSERT_TRUE(fraction >= 2 && fraction <= 5);
    }
    // 3000 draws over three numbers make about 1000 each; chance alone strays by some 26, far less
    // than 150.
    for (const int count : counts) EXPECT_NEAR(count, 1000, 150);
    EXPECT_EQ(chance.Below(4, 4), 4);
    constexpr int low = std::numeric_limits<int>::min(), high = std::numeric_limits<int>::max();
    // The distance between these ends doesn't fit into an int.
    EXPECT_NE(chance.Below(low, high), chance.Below(low, high));
}
