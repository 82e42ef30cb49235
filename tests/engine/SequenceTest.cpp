/*
 * Tests coroutine sequences by letting a component write words into a string and comparing that
 * string after a counted number of frames. Run starts a sequence, which goes on at once to its
 * first co_await and is then resumed from the frames of the world. OnFrame adds "f ", so the
 * string also shows where in a frame each part ran. Errors thrown inside a sequence are logged and
 * counted in world.errors.
 */
#include "engine/Sequence.h"

#include "engine/TestWorld.h"

namespace {
class Runner : public Component {
  public:
    std::string said;
    bool isCalled = false;
    // Takes the word by value, so the coroutine keeps its own copy. A reference to the caller's
    // temporary would dangle after the first wait.
    Sequence Speak(std::string word) {
        said += word + "1 ";
        co_await NextFrame();
        said += word + "2 ";
        co_await Seconds(0.1);
        said += word + "3 ";
    }
    Sequence HideThenGoOn() {
        // Hiding ends the sequence, but the code that is running goes on to its next wait. So
        // "still " is written and "never " is not.
        object.Hide();
        said += "still ";
        co_await NextFrame();
        said += "never ";
    }
    Sequence HideThenWaitForAnother(Running other) {
        object.Hide();
        co_await other;
        said += "never ";
    }
    Sequence BadCondition() {
        auto fails = []() -> bool { throw Error("oops"); };
        co_await Until(fails);
    }
    // Waits in two ways: for a Speak that is part of this sequence, then for a separate one that
    // it merely refers to. Stopping it must end the first kind and leave the second alone.
    Sequence Follow(Running other) {
        co_await Speak("own");
        co_await other;
    }
    Sequence Outer() {
        co_await Speak("inner");
        said += "outer ";
        throw Error("thrown late");
    }
    Sequence WaitUntil(const bool* flag) {
        // Copies the pointer, not the bool, so that later changes are seen. The caller's flag must
        // live as long as the sequence waits.
        auto isSet = [=] { return *flag; };
        co_await Until(isSet);
        said += "set ";
    }
    Sequence Pause(double seconds) { co_await Seconds(seconds); }
    Sequence AtTheEnd() {
        co_await EndOfFrame();
        said += "end ";
    }
    void OnFrame() override { said += "f "; }
    void Ring() { said += "ring "; }
};
BIND(Runner, Component) {
    // CallLater and CallRepeating find Ring by this name.
    CALL(Ring);
}
}  // namespace

// The 0.1 s wait is five steps of 0.02 s, counted from the frame that wrote a2. The second at time
// scale 0 doesn't count towards it: four frames later a3 is still missing, and the fifth brings
// it. In each frame OnFrame comes before the resumed sequence.
TEST(Sequences, RunAtOnceUpToTheFirstWaitAndOnWhenDue) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    runner->Run(runner->Speak("a"));
    EXPECT_EQ(runner->said, "a1 ");
    world.Frames();
    EXPECT_EQ(runner->said, "a1 f a2 ");
    Clock::timeScale = 0;
    world.Seconds(1);
    Clock::timeScale = 1;
    runner->said.clear();
    world.Frames(4);
    EXPECT_EQ(runner->said, "f f f f ");
    world.Frames();
    EXPECT_EQ(runner->said, "f f f f f a3 ");
}

// 600 s are 30000 steps. The wait must still run after 29999 and be over after one more, so
// rounding errors may not add up to a whole step.
TEST(Sequences, LongWaitsEndInTheirFrame) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    const Running running = runner->Run(runner->Pause(600));
    world.Seconds(600 - Clock::step);
    EXPECT_TRUE(running.IsRunning());
    world.Frames();
    EXPECT_FALSE(running.IsRunning());
}

TEST(Sequences, HidingEndsThemButNotTheCodeThatRuns) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    runner->Run(runner->HideThenGoOn());
    EXPECT_EQ(runner->said, "still ");
    runner->object.Show();
    world.Frames(3);
    EXPECT_EQ(runner->said, "still f f f ");
    runner->object.Hide();
    // Run on a hidden object is refused with one logged error, and not even the part before the
    // first wait runs, so no "x1 " appears.
    runner->Run(runner->Speak("x"));
    EXPECT_EQ(runner->said, "still f f f ");
    EXPECT_EQ(world.errors.size(), 1u);
}

TEST(Sequences, EndWithTheirOwner) {
    TestWorld world;
    Ref<Runner> destroyed = world.Add<Runner>()->Get<Runner>(),
                removed = world.Add<Runner>()->Get<Runner>(),
                hidden = world.Add<Runner>()->Get<Runner>();
    for (const Ref<Runner>& each : {destroyed, removed}) each->Run(each->Speak("a"));
    const Running none;
    // Waiting for a Running that stands for nothing must not carry on the hidden sequence, or
    // "never " would be written.
    hidden->Run(hidden->HideThenWaitForAnother(none));
    destroyed->object.Destroy();
    removed->Remove();
    world.Frames(3);
    EXPECT_EQ(hidden->said, "");
    EXPECT_TRUE(world.errors.empty());
}

TEST(Sequences, ErrorInAConditionEndsThem) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    const Running running = runner->Run(runner->BadCondition());
    // Three frames pass but one error is logged, so the condition is not asked again after it has
    // thrown.
    world.Frames(3);
    EXPECT_FALSE(running.IsRunning());
    EXPECT_EQ(world.errors.size(), 1u);
}

TEST(Sequences, StopTheirOwnPartsAlone) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    const Running other = runner->Run(runner->Speak("other"));
    Running follower = runner->Run(runner->Follow(other));
    runner->said.clear();
    follower.Stop();
    world.Frames(10);
    // `said` was cleared after own1, so any "own" found here would come from a Speak that outlived
    // its stopped follower.
    EXPECT_EQ(runner->said.find("own"), std::string::npos);
    EXPECT_NE(runner->said.find("other3"), std::string::npos);

    const Running longer = runner->Run(runner->WaitUntil(&runner->isCalled));
    follower = runner->Run(runner->Follow(longer));
    // Ten frames are more than the six that the follower's own Speak takes, so it is waiting for
    // `longer` when it is stopped. isCalled stays false, so `longer` can't end by itself.
    world.Frames(10);
    follower.Stop();
    EXPECT_TRUE(longer.IsRunning());
}

TEST(Sequences, WaitForOthersConditionsAndTheEndOfTheFrame) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    runner->Run(runner->Outer());
    world.Frames(7);
    // Frame 1 brings inner2, and frame 6, five steps later, brings inner3. "outer " follows in
    // that same frame, as the outer sequence goes on as soon as its part is done. Then it throws,
    // and frame 7 has just the "f ".
    EXPECT_EQ(runner->said, "inner1 f inner2 f f f f f inner3 outer f ");
    EXPECT_EQ(world.errors.size(), 1u);
    bool flag = false;
    runner->Run(runner->WaitUntil(&flag));
    runner->Run(runner->AtTheEnd());
    runner->said.clear();
    world.Frames();
    EXPECT_EQ(runner->said, "f end ");
    flag = true;
    world.Frames();
    EXPECT_EQ(runner->said, "f end f set ");
}

TEST(Sequences, StoppedOnesAndNamedCalls) {
    TestWorld world;
    Ref<Runner> runner = world.Add<Runner>()->Get<Runner>();
    Running running = runner->Run(runner->Speak("s"));
    running.Stop();
    runner->CallLater("Ring", 0.04f);
    runner->CallRepeating("Ring", 0.1f, 0.1f);
    runner->object.Hide();  // named calls come all the same
    runner->said.clear();
    world.Seconds(0.3f);
    // One ring comes at 0.04 s and the repeated ones at 0.1, 0.2 and 0.3 s, four in all. There is
    // no "f " because the object is hidden, and no "s2 " because the sequence was stopped.
    EXPECT_EQ(runner->said, "ring ring ring ring ");
    runner->CancelCalls("Ring");
    world.Seconds(0.3f);
    EXPECT_EQ(runner->said, "ring ring ring ring ");
    EXPECT_FALSE(running.IsRunning());
}
