/*
 * Runs small scripts against a toy component and judges them by what they leave on stderr. Play
 * writes a script to test.txt, hands it to Script::Play and returns the failure message, so an
 * empty result means that the expectations inside the script held as well. Scripts reach the toy
 * through the fields and calls bound by name below, and move it through simulated keys and
 * fingers. The last test needs no script: it feeds clock times to a Pace and counts the steps that
 * come back.
 */
#include "engine/play/Script.h"

#include "engine/DataFolder.h"
#include "engine/Input.h"
#include "engine/Settings.h"
#include "engine/play/Pace.h"

namespace {
struct Crate {
    std::string name = "none";
    List<int> weights;
};

// A toy of a game: D drives it, a finger paints it.
class Truck : public Component {
  public:
    // Static, so the count outlives each Truck: a script can still read it after `scene Empty`,
    // when no Truck is left.
    static inline int built = 0;
    int gear = 0, presses = 0, drags = 0;
    float way = 0, luck = 0;
    bool isFar = false;
    Vector2 finger;
    std::array<Crate, 2> crates;

    void OnCreate() override {
        ++built;
        // Drawn once at creation, so this number shows which seed the game started from.
        luck = Random::game.Fraction();
        crates[1].weights.Add(7);
    }
    void OnFrame() override {
        // One per frame while the key is held, which makes `way` a count of held frames: `hold D
        // 1` ends at 50.
        if (Input::IsHeld("D")) way += 1;
        if (Input::IsPressed("J")) ++presses;
        // Worked out after `way` has moved, so it turns true in the same frame in which the 50th
        // step is made.
        isFar = way >= 50;
        for (const Input::Finger& each : Input::Fingers()) {
            finger = each.point;
            // Counts frames with movement to the right, not gestures. A drag of 0.4 s gives 20,
            // and a finger moved for 0.2 s adds 10 more.
            if (each.isDown && each.moved.x > 0) ++drags;
        }
    }
    void Shift(int newGear) { gear = newGear; }
    bool IsFaster(int otherGear) const { return gear > otherGear; }
    void Park() { Settings::SetInt("parked in gear", gear); }
    int Remember() { return Settings::GetInt("parked in gear"); }
    static void Scrap() { built = 0; }
    void Honk() { Log::Info("the truck honks"); }
    void Crash() { Log::Error("the truck crashed"); }
};
BIND_RECORD(Crate) {
    FIELDS(name, weights);
}
BIND(Truck, Component) {
    FIELDS(built, gear, presses, drags, way, luck, isFar, finger, crates);
    CALL(Shift);
    CALL(IsFaster);
    CALL(Park);
    CALL(Remember);
    CALL(Scrap);
    CALL(Honk);
    CALL(Crash);
}

class Scripts : public testing::Test, public DataFolder {
  public:
    Scripts() {
        // Two children share the name Truck.1 and the first carries no component, so the path
        // Yard/Truck.1:Truck has to look past it to the second.
        Write("Scenes/Start.xml",
              R"(<scene><object name="Yard"><object name="Truck.1"/>
            <object name="Truck.1"><Truck/></object></object></scene>)");
        Write("Scenes/Empty.xml", "<scene/>");
    }
    // Where and why it failed; nothing when all went well.
    std::string Play(const std::string& text) {
        Write("test.txt", text);
        testing::internal::CaptureStderr();
        const int status = Script::Play(Path("test.txt"));
        const std::string said = testing::internal::GetCapturedStderr();
        // The name with its colon marks where a failure message gives its place. Whatever was
        // logged before it is cut off, what follows it is kept.
        const size_t failure = said.find("test.txt:");
        // Status and message must agree: zero comes without a failure text, anything else with
        // one.
        EXPECT_EQ(status == 0, failure == std::string::npos) << said;
        return failure == std::string::npos ? "" : said.substr(failure);
    }
};
}  // namespace

// `hold` with a time doesn't block the script, so `way` is still 0 right after it and 10 ten
// frames later. The first `repeat` starts at 55 and is left at 60, in the middle of an inner
// `until` that can't come true. In the second one the gear goes 0, 2, 4; the last `if` is skipped,
// so 9 is not reached. The finger's height is counted from the other edge: 20 arrives as 700,
// which together make 720.
TEST_F(Scripts, DriveTheGameThroughItsInput) {
    EXPECT_EQ(Play(R"(
# A comment
seed 7
press J
hold D 1        # one second is 50 steps
expect Truck.way == 0
wait 10f
expect Truck.way == 10
until Truck.isFar 1
wait 1
expect Truck.way == 50
expect Truck.presses == 1
hold D
wait 5f
release D
wait 5f
expect Truck.way == 55
repeat Truck.way >= 60 2
  hold D 0.2
  until Truck.gear == 9 1      # it never is: the way ends this
  tap btnNowhere
end
repeat Truck.gear >= 4 2
  repeat Truck.gear == 2 1
    call Truck.Shift 2
  end
  if Truck.gear == 2
    if btnNowhere
      tap btnNowhere
    end
    expect Truck.gear == 2
    call Truck.Shift 4
  end
  if Truck.gear == 2
    call Truck.Shift 9
  end
end
expect Truck.gear == 4
tap 640 20
expect Truck.finger == 640 700
drag 200 500 300 500 0.4
expect Truck.drags == 20
finger 1 down 10 10
finger 1 move 110 10 0.2
finger 1 up
expect Truck.drags == 30
)"),
              "");
}

// `log crashed` has to follow the crash, since an error that no `log` step names fails the script.
// After `scene Empty` the static field and the static call still work without a Truck, while a
// call to Honk there is a failure, as a case further down shows.
TEST_F(Scripts, ReachFieldsAndCalls) {
    EXPECT_EQ(Play(R"(
set Truck.crates[1].name "two words"
expect Truck.crates[1].name == "two words"
expect Yard/Truck.1:Truck.crates[1].weights[0] > 6
call Truck.Shift 3
expect Truck.gear == 3
expect Truck.IsFaster(2)
expect Truck.IsFaster(3) == false
expect Truck.IsFaster(2) != Truck.IsFaster(3)
expect btnNowhere == false
call Yard/Truck.1:Truck.Honk
log honks
call Truck.Crash
log crashed
scene Empty
expect Truck.built >= 1
call Truck.Scrap
expect Truck.built == 0
)"),
              "");
}

// Park sets the value without calling Settings::Save. `restart` keeps the 3 all the same and
// starts with a new Truck in gear 0. The 5 that is parked just before `kill` is lost, so the 3
// comes back.
TEST_F(Scripts, RestartTheGameWithWhatItSaved) {
    EXPECT_EQ(Play(R"(
call Truck.Shift 3
call Truck.Park
restart 3600
expect Truck.gear == 0
expect Truck.Remember() == 3
note luck Truck.luck
expect Truck.luck == luck
expect Truck.gear != luck
call Truck.Shift 5
call Truck.Park
kill
expect Truck.Remember() == 3
)"),
              "");
}

TEST_F(Scripts, RecordWhatIsHeard) {
    EXPECT_EQ(Play("record " + Path("heard.wav") + "\nwait 20f\nrecord\nwait 10f"), "");
    std::ifstream file(Path("heard.wav"), std::ios::binary);
    const std::string heard{std::istreambuf_iterator<char>(file), {}};
    // Twenty frames of 3528 bytes make 70560, so with the header the file must have at least 70604
    // bytes.
    constexpr size_t header = 44, perFrame = 882 * 4;
    ASSERT_GE(heard.size(), header + 20 * perFrame);
    uint32_t told = 0;
    // The last four bytes of the header hold the size of the sound data. They are copied out
    // because a char buffer need not be aligned for a uint32_t. The number fits only if the header
    // was completed when the recording ended.
    std::copy_n(heard.data() + header - sizeof told, sizeof told, reinterpret_cast<char*>(&told));
    EXPECT_EQ(told, heard.size() - header);
}

TEST_F(Scripts, FailuresNameTheLineAndWhatWasFound) {
    Write("part.txt", "expect Truck.gear == 1");
    // Each pair is a script and the text that must follow "test.txt" in its failure. The number in
    // front is the line of the script; in the case with part.txt it is the line that played the
    // other file, hence the bracket after it.
    const std::vector<std::pair<std::string, std::string>> cases{
        {"wait 1f\nexpect Truck.gear == 1", ":2: expected Truck.gear == 1, found 0"},
        {"wait 1f\nplay part.txt", ":2): expected Truck.gear == 1"},
        {"until Truck.isFar 0.5", ":1: expected Truck.isFar == true within 0.5 s, found false"},
        {"expect Truck.wheels == 1", ":1: Truck has no field wheels"},
        {"scene Empty\nexpect Truck.gear == 1", ":2: there is no Truck"},
        {"expect Truck.crates[2].name == a", R"(:1: "Truck.crates" has 2 entries)"},
        {"call Truck.Honk\nlog honks\nlog honks",
         R"(:3: expected "honks" in the log, found nothing)"},
        {"call Truck.Crash\nwait 1", ":2: an error was logged in line 1 that no `log` step names"},
        {"mash 9 1", ":1: there is no way on from here"},
        {"scene Empty\ncall Truck.Honk", ":2: there is no Truck"},
        {"tap btnNowhere", ":1: no button btnNowhere"},
        {"wait nan", R"(:1: "nan" is no number)"},
        {"wait 1\njump", R"(:2: "jump" is no step)"},
        {"expect Truck.gaer == 1", R"(:1: Truck has no field gaer, did you mean "gear"?)"},
        {"press", ":1: a word too few"},
        {"repeat Truck.isFar 1\npress J", ":1: this has no end"},
        {"if Truck.isFar\nend\nend", ":3: there is nothing to end"},
        {"repeat Truck.isFar 0.1\nexpect Truck.gear == 0\nend", ":1: expected Truck.isFar"},
        {"scene Nowhere", ":1: there is no scene Nowhere"}};
    for (const auto& [script, failure] : cases)
        EXPECT_NE(Play(script).find("test.txt" + failure), std::string::npos) << script << "\n"
                                                                              << failure;
    // An error that came before is most often the cause.
    EXPECT_TRUE(Play("call Truck.Crash\nexpect Truck.gear == 1").ends_with("the truck crashed\n"));
}

TEST_F(Scripts, SameSeedGivesTheSameGame) {
    const auto luck = [&](const std::string& seed) {
        // This expectation is meant to fail: its message tells what was found, and so carries the
        // drawn number out of the script for comparison.
        return Play(seed + "\nexpect Truck.luck == -1");
    };
    EXPECT_EQ(luck("seed 3"), luck("seed 3"));
    EXPECT_NE(luck("seed 3"), luck("seed 4"));
}

// With steps of 0.02 s, the first call gives one step at once. At 10.01 half a step has gathered,
// and at 10.051 there are 2.55, of which two are taken. The jump to 60 would be nearly 2500 steps
// but gives five, and the rest is dropped: a millisecond later nothing is due.
TEST(PaceOfTheGame, StepsFollowTheClockAndGiveUpWhatIsLate) {
    Pace pace;
    EXPECT_EQ(pace.Take(10), 1);
    EXPECT_EQ(pace.Take(10.01), 0);
    EXPECT_NEAR(pace.Share(), 0.5, 0.01);
    EXPECT_EQ(pace.Take(10.051), 2);
    EXPECT_EQ(pace.Take(60), 5);
    EXPECT_LT(pace.Share(), 1);
    EXPECT_EQ(pace.Take(60.001), 0);
}
