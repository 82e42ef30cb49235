/*
 * Drives an Animator through small clip and graph files and compares, as text, what happened in
 * each frame. Diary behaviours in the states and the Step event of Feet append to one shared
 * string, so "-Idle +Walk! Walk" reads: Idle left, Walk entered, event called, Walk updated.
 * Setting a parameter or calling Play only asks; the behaviours hear of it in the next frame, so a
 * test asks first, then runs a frame and reads the steps. A frame lasts 0.02 s, which makes ten
 * frames of a 0.2 s clip. Further tests cover faulty files, the loops among the game's own clips
 * and a graph written inside an object file.
 */
#include "engine/animation/Animator.h"

#include "engine/DataFolder.h"
#include "engine/TestWorld.h"
#include "engine/picture/Graphic.h"
#include "engine/screens/Canvas.h"

namespace {
std::string steps;  // what the behaviours of a test did, in order

// Empties the string as it hands it out, so a check sees just the steps since the last call. Steps
// that a test doesn't care about must be taken too, or they turn up in its next check.
std::string TakeSteps() {
    return std::exchange(steps, "");
}

class Diary : public StateBehaviour {
  public:
    // Shown behind the name from the second visit on, as in "+Idle2". It is bound as a field, so a
    // graph file can set where the count starts: visits="9" makes the first visit "+Walk10".
    int visits = 0;
    // Lets a test act from inside a behaviour. It is static, so the Diaries of all states share
    // it, and it must be cleared before the things it captured are gone.
    static inline std::function<void(Animator&, const std::string& step)> then;

    void OnEnter() override {
        ++visits;
        Note(*animator, "+" + std::string(clip.name) + (visits > 1 ? std::to_string(visits) : ""));
    }
    void OnUpdate() override { Note(*animator, std::string(clip.name)); }
    void OnLeave() override { Note(*animator, "-" + std::string(clip.name)); }

  private:
    void Note(Animator& animator, const std::string& step) {
        steps += (steps.empty() ? "" : " ") + step;
        // Comes last, when the step is already written down, because the callback may hide or
        // destroy the figure this behaviour belongs to. It gets the bare step, such as "-Idle",
        // without the space or the steps before it.
        if (then) then(animator, step);
    }
};
BIND(Diary, StateBehaviour) {
    FIELD(visits);
}

class Feet : public Component {
  public:
    // Adds no space, so the mark sticks to the step before it: "+Walk!" means that the event came
    // after OnEnter and before OnUpdate.
    void Step() { steps += "!"; }
};
BIND(Feet, Component) {
    CALL(Step);
}

// Gives the head a colour, so that the alpha track of "nod" has something to change.
class Paint : public Graphic {};
BIND(Paint, Component) {}

// Keys are time:value, with the time as a fraction of the clip: in "nod" the event at 0.5 is due
// after 0.1 s, the fifth frame. "nod" moves Head and Tail but not Body, "hop" only Body; the tests
// rely on this to see parts return once a clip no longer names them.
constexpr const char* clips = R"(
<ClipSet parts="Body Head Tail">
  <clip name="rest" length="1" loop="true"/>
  <clip name="nod" length="0.2">
    <part name="Head" y="0:0:Linear 1:10:Linear" alpha="0:1 1:0:Linear"/>
    <part name="Tail" x="0:1"/>
    <event at="0.5" call="Step"/>
  </clip>
  <clip name="hop" length="0.2" loop="true">
    <part name="Body" y="0:0 1:4:Linear" pitch="0:90"/>
    <event at="0" call="Step"/>
  </clip>
</ClipSet>)";

// A bare number in "on" is compared with StateI, further terms with the parameter they name, and
// Insult is a trigger. Idle stands first and is the state a fresh animator begins in. Land has no
// "on": it is reached through the "next" of Fall, and left when its clip has ended and IsTired is
// false.
constexpr const char* graph = R"(
<AnimatorGraph clips="Clips" blend="0">
  <state name="Idle" on="1" clip="rest"><Diary/></state>
  <state name="Walk" on="2" clip="hop"><Diary/></state>
  <state name="Attack0" on="3" clip="nod"><Diary/></state>
  <state name="Attack1" on="3 AttackI=1" clip="nod" speed="2"><Diary/></state>
  <state name="Fall" on="4" clip="nod" next="Land"><Diary/></state>
  <state name="Land" clip="nod"><Diary/><go to="Idle" when="end !IsTired"/></state>
  <state name="Angry" on="Insult" clip="rest"><Diary/></state>
</AnimatorGraph>)";

class Animators : public testing::Test {
  public:
    Animators() {
        steps.clear();
        // A callback left by an earlier test would still hold references into that test's fixture.
        Diary::then = nullptr;
        files.Write("Clips.xml", clips);
        files.Write("Wolf.xml", graph);
        figure = world.Add<Feet>("Wolf");
        body = world.Add("Body", figure);
        head = world.Add<Paint>("Head", body);
        animator = figure->Add<Animator>();
        animator->graph = Resources::Load<AnimatorGraph>("Wolf");
    }
    // The steps of the next frame.
    std::string Frame() {
        world.Frames();
        return TakeSteps();
    }
    // Sets the number even if it is the same as before, which still counts as asking, then returns
    // the steps of one frame.
    std::string Ask(int state) {
        animator->SetInteger("StateI", state);
        return Frame();
    }

    DataFolder files;
    // Declared after the folder, so it is destroyed before it.
    TestWorld world;
    Ref<Object> figure, body, head;
    Ref<Animator> animator;
};
}  // namespace

TEST_F(Animators, StatesFollowWhatIsWritten) {
    // The default state can be read before any frame has run, though its behaviour is entered only
    // in the first one.
    EXPECT_TRUE(animator->State().IsName("Idle"));
    EXPECT_EQ(Frame(), "+Idle Idle");
    EXPECT_EQ(Frame(), "Idle");
    EXPECT_EQ(Ask(1), "Idle") << "a state does not restart for its own number";
    EXPECT_EQ(Ask(99), "Idle") << "a number that no state waits for does nothing";
    animator->SetInteger("Nonsense", 3);
    EXPECT_EQ(animator->GetInteger("Nonsense"), 0);
    animator->SetInteger("StateI", 2);
    EXPECT_EQ(TakeSteps(), "") << "nothing happens inside the call";
    EXPECT_TRUE(animator->State().IsName("Idle"));
    EXPECT_EQ(Frame(), "-Idle +Walk! Walk");
    EXPECT_EQ(Ask(3), "-Walk +Attack0 Attack0");
    animator->SetInteger("AttackI", 1);
    EXPECT_EQ(Frame(), "-Attack0 +Attack1 Attack1") << "the longest condition that fits wins";
    // The clip takes 0.2 s and the state runs it at speed 2, so the length given is 0.1 s.
    EXPECT_FLOAT_EQ(animator->State().length, 0.1f);
    EXPECT_EQ(Ask(1), "-Attack1 +Idle2 Idle") << "a behaviour keeps its fields between visits";
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(Animators, ClipEndLeadsOnOnlyAfterAnUpdateSawIt) {
    // The frame that enters Fall leaves its time at 0. Nine more frames bring it to 0.9 and the
    // tenth to 1, where Fall is still updated once; only a later frame moves on to Land.
    Ask(4);
    world.Frames(9);
    EXPECT_LT(animator->State().normalizedTime, 0.95f);
    TakeSteps();
    world.Frames();
    EXPECT_NEAR(animator->State().normalizedTime, 1, 1e-4f);
    EXPECT_EQ(TakeSteps(), "Fall");
    animator->SetBool("IsTired", true);
    for (int i = 0; i < 3 && !animator->State().IsName("Land"); ++i) world.Frames();
    ASSERT_TRUE(animator->State().IsName("Land"));
    // 1 s is five rounds of the 0.2 s clip. One frame is 0.1 of a round, so the tolerance allows
    // for a single frame more or less.
    world.Seconds(1);
    EXPECT_NEAR(animator->State().normalizedTime, 5, 0.11f) << "it grows on in a finished clip";
    TakeSteps();
    animator->SetBool("IsTired", false);
    EXPECT_EQ(Frame(), "-Land +Idle2 Idle");
}

TEST_F(Animators, TriggersWaitUntilTheyAreUsed) {
    animator->SetTrigger("Insult");
    // A trigger taken back before the next frame leaves no trace, so Angry isn't entered here.
    animator->ResetTrigger("Insult");
    EXPECT_EQ(Frame(), "+Idle Idle");
    animator->SetTrigger("Insult");
    animator->Play("Walk");  // touches no parameter
    // Play and the trigger both count within one frame: Walk is entered and left again for Angry.
    // Its clip never gets to run, hence no "!" although "hop" has an event at 0. Entering Angry
    // uses the trigger up.
    EXPECT_EQ(Frame(), "-Idle +Walk -Walk +Angry Angry");
    EXPECT_FALSE(animator->GetBool("Insult"));
    EXPECT_EQ(Ask(2), "-Angry +Walk2! Walk");
}

TEST_F(Animators, PlayStartsAStateWhateverTheParametersSay) {
    animator->Play("Walk");
    EXPECT_EQ(Frame(), "+Walk! Walk") << "no default state when one was played first";
    Ask(3);
    world.Frames(3);
    TakeSteps();
    animator->SetInteger("StateI", 1);
    animator->Play("Attack0");
    EXPECT_EQ(animator->State().normalizedTime, 0) << "a read in the same frame sees the new start";
    // "+Attack02" is the second visit to Attack0, not a state called Attack02. Playing the current
    // state leaves it and starts it anew.
    EXPECT_EQ(Frame(), "-Attack0 +Attack02 Attack0") << "the later command wins";
    EXPECT_EQ(animator->GetInteger("StateI"), 1);
    EXPECT_EQ(Frame(), "Attack0");
    // StateI is still 1 from before Play, which would fit Idle, but writing another parameter
    // doesn't bring that request back.
    animator->SetInteger("AttackI", 0);
    EXPECT_EQ(Frame(), "Attack0") << "an old number does not ask again";
    EXPECT_EQ(Ask(1), "-Attack0 +Idle Idle") << "the same number written again does";
    animator->Play("Missing");
    EXPECT_EQ(Frame(), "Idle");
}

TEST_F(Animators, HidingLeavesTheStateAndResets) {
    Ask(3);
    TakeSteps();
    animator->Play("Walk");  // too late: it is another state that ends
    // Asks for Fall while Attack0 is being left. Hiding clears the parameters after the behaviours
    // have run, so this 4 is lost, and so is the Walk played before.
    Diary::then = [](Animator& of, const std::string&) { of.SetInteger("StateI", 4); };
    figure->Hide();
    Diary::then = nullptr;
    EXPECT_EQ(TakeSteps(), "-Attack0");
    EXPECT_EQ(animator->GetInteger("StateI"), 0);
    EXPECT_TRUE(animator->State().IsName("Idle"));
    figure->Show();
    EXPECT_EQ(TakeSteps(), "");
    // The reset goes back to the default state but keeps the behaviours themselves, so Idle counts
    // its second visit.
    EXPECT_EQ(Frame(), "+Idle2 Idle");

    // Off, it stands still in its state, until the figure itself is hidden.
    Ask(2);
    world.Frames(2);
    const float time = animator->State().normalizedTime;
    animator->SetOn(false);
    TakeSteps();
    EXPECT_EQ(Ask(3), "");
    EXPECT_EQ(animator->State().normalizedTime, time);
    figure->Hide();
    figure->Show();
    EXPECT_TRUE(animator->State().IsName("Idle"));
    animator->SetOn(true);
    // While the animator was off, Walk could not be told that it ended, so its "-Walk" comes with
    // the first frame after switching on. The 3 asked for meanwhile was dropped by hiding.
    EXPECT_EQ(Frame(), "-Walk +Idle3 Idle");
}

TEST_F(Animators, BehavioursMayHideShowOrDestroyTheirFigure) {
    Diary::then = [&](Animator&, const std::string& step) {
        // Without this test the "-Walk" that Hide causes would hide the figure again from within
        // itself.
        if (step != "Walk") return;
        figure->Hide();
        figure->Show();
    };
    // A first frame enters the default state even if another is asked for at once, hence "+Idle
    // -Idle". The update of Walk then hides the figure, which leaves Walk within the same frame.
    EXPECT_EQ(Ask(2), "+Idle -Idle +Walk! Walk -Walk");
    EXPECT_EQ(Frame(), "+Idle2 Idle");
    Diary::then = [&](Animator&, const std::string& step) {
        // Destroys the figure between leaving Idle and entering Walk, so neither "+Walk" nor
        // "-Walk" may follow.
        if (step == "-Idle") figure->DestroyNow();
    };
    EXPECT_EQ(Ask(2), "-Idle") << "what never began is not left";
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(Animators, GraphsAreExchangedAndMayKeepTheirParameters) {
    // A state written again replaces that of the base as a whole: this Walk names no clip, so its
    // steps show no "!". Fly and Dive form a second layer, which has a default state of its own
    // and runs beside the first.
    files.Write("Rider.xml", R"(
<AnimatorGraph base="Wolf" keepParameters="true">
  <state name="Walk" on="2 !AttackI=7"><Diary visits="9"/></state>
  <state name="Fly" layer="1"><Diary/></state>
  <state name="Dive" layer="1" on="DiveI=1"><Diary/></state>
</AnimatorGraph>)");
    Ask(2);
    TakeSteps();
    animator->graph = Resources::Load<AnimatorGraph>("Rider");
    // The new graph begins at its default state and, as StateI is still 2, goes on to Walk in the
    // same frame. Its Diaries are new ones: Idle starts without a number and Walk at 9 + 1.
    EXPECT_EQ(Frame(), "-Walk +Idle -Idle +Walk10 +Fly Walk Fly") << "it goes on in the same state";
    animator->SetInteger("DiveI", 1);
    EXPECT_EQ(Frame(), "-Fly +Dive Walk Dive");
    EXPECT_TRUE(animator->State(1).IsName("Dive"));
    animator->Play("Fly");
    EXPECT_EQ(Frame(), "-Dive +Fly2 Walk Fly") << "a state is played on the layer that has it";
    figure->Hide();
    figure->Show();
    TakeSteps();
    EXPECT_EQ(animator->GetInteger("StateI"), 2);
    // StateI=2 and DiveI=1 have outlived the hiding, so both layers pass through their default
    // states and return to where they were.
    EXPECT_EQ(Frame(), "+Idle2 -Idle +Walk11 +Fly3 -Fly +Dive2 Walk Dive");
}

TEST_F(Animators, SpeedAndRealTime) {
    Ask(1);
    animator->speed = 0;
    world.Seconds(0.5f);
    EXPECT_EQ(animator->State().normalizedTime, 0);
    // Half a second at speed 2 is one round of the 1 s clip. The time isn't wrapped in a loop, so
    // the later checks count on to 2 and 3.
    animator->speed = 2;
    world.Seconds(0.5f);
    EXPECT_NEAR(animator->State().normalizedTime, 1, 1e-3f);
    Clock::timeScale = 0;
    world.Seconds(1);
    EXPECT_NEAR(animator->State().normalizedTime, 1, 1e-3f);
    animator->realTime = true;
    world.Seconds(0.5f);
    EXPECT_NEAR(animator->State().normalizedTime, 2, 1e-3f);
    animator->realTime = false;
    // A Canvas on the figure that runs in real time takes the animator along, though its own flag
    // is off again.
    figure->Add<Canvas>()->isRealTime = true;
    world.Seconds(0.5f);
    EXPECT_NEAR(animator->State().normalizedTime, 3, 1e-3f);
    // The time scale is shared by the whole program and would stand still for later tests.
    Clock::timeScale = 1;
}

TEST_F(Animators, ClipsMovePartsFromWhereTheyStoodAndBack) {
    head->SetLocalPosition({0, 5, 0});
    head->SetLocalScale({2, 2, 2});
    const Ref<Object> rider = world.Add<Animator>("Rider", body), tail = world.Add("Tail", rider);
    // After a frame without a graph the animator takes up Wolf anew, with the head already at y 5
    // and the Rider in place.
    animator->graph = nullptr;
    Frame();
    animator->graph = Resources::Load<AnimatorGraph>("Wolf");
    Ask(3);
    world.Frames(5);
    // Entering takes one frame and five more reach half of the clip: 5 of the 10 are added to the
    // 5 where the head stood. At the end it is 5 + 10 = 15.
    EXPECT_NEAR(head->LocalPosition().y, 10, 0.01f);
    EXPECT_EQ(head->LocalScale().x, 2) << "a clip touches only what it names";
    EXPECT_EQ(tail->LocalPosition().x, 0) << "a rider's parts are its own";
    EXPECT_NEAR(head->Get<Graphic>()->colour.a, 0.5f, 0.01f);
    world.Seconds(1);
    EXPECT_NEAR(head->LocalPosition().y, 15, 0.01f);
    Ask(2);
    EXPECT_NEAR(head->LocalPosition().y, 5, 0.01f);
    EXPECT_EQ(head->Get<Graphic>()->colour.a, 1);
    EXPECT_NEAR(Angle(body->LocalRotation(), Quaternion::Euler({90, 0, 0})), 0, 0.1f);

    // A clip that asks for smooth ends is blended in, but never from a former life.
    const_cast<AnimatorGraph&>(*animator->graph).blend = 0.1f;
    Ask(3);
    // "nod" doesn't name Body, so it turns back from the 90 degrees of "hop". One frame into a
    // blend of 0.1 s it must be somewhere between.
    const float turned = Angle(body->LocalRotation(), Quaternion());
    EXPECT_GT(turned, 10);
    EXPECT_LT(turned, 89);
    figure->Hide();
    figure->Show();
    Frame();
    EXPECT_NEAR(Angle(body->LocalRotation(), Quaternion()), 0, 0.1f);
}

TEST_F(Animators, ClipEventsCallTheNearestWhoKnowsThem) {
    Ask(3);
    world.Frames(4);
    TakeSteps();
    // The fifth frame after entering reaches 0.5, where the event is due. It is called before the
    // update of the state.
    EXPECT_EQ(Frame(), "! Attack0");
    world.Seconds(1);
    EXPECT_EQ(TakeSteps().find('!'), std::string::npos) << "an end comes once";
    Ask(2);
    // The event at time 0 of the first round was already taken by Ask, so the four counted here
    // come from the loop starting over.
    world.Frames(40);  // four rounds of 0.2 s
    const std::string walked = TakeSteps();
    EXPECT_EQ(std::count(walked.begin(), walked.end(), '!'), 4);
}

TEST_F(Animators, MistakesInFilesAreErrors) {
    // Pairs of a file's text and a part of the error it must give. Each text has one mistake and
    // must give exactly one error.
    const std::pair<const char*, const char*> cases[] = {
        {R"(<AnimatorGraph><state name="A" next="B"/></AnimatorGraph>)",
         "state A: there is no state \"B\""},
        {R"(<AnimatorGraph clips="Clips"><state name="A" clip="x"/></AnimatorGraph>)",
         "there is no clip \"x\""},
        {R"(<AnimatorGraph><state name="A"><Nobody/></state></AnimatorGraph>)", "Nobody"},
        {R"(<ClipSet parts="A"><clip name="c"><part name="B" x="0:1"/></clip></ClipSet>)",
         "clip c: no figure has a part \"B\""},
        {R"(<ClipSet parts="A"><clip name="c"><part name="A" x="0 1"/></clip></ClipSet>)",
         "no time:value"},
        {R"(<ClipSet>
  <clip name="c" length="99999999"/></ClipSet>)",
         ".xml:2: clip c: it is cut to 60 seconds"},
    };
    for (const auto& [text, expected] : cases) {
        const std::string name = "Faulty" + std::to_string(&text - &cases[0].first);
        files.Write(name + ".xml", text);
        world.errors.clear();
        // The root element decides which type the file is loaded as.
        if (std::string_view(text).starts_with("<Clip"))
            Resources::Load<ClipSet>(name);
        else
            Resources::Load<AnimatorGraph>(name);
        ASSERT_EQ(world.errors.size(), 1u) << text;
        EXPECT_NE(world.errors[0].find(expected), std::string::npos) << world.errors[0];
    }
    files.Write("Snake.xml", R"(<AnimatorGraph base="Snake"><state name="A"/></AnimatorGraph>)");
    Resources::Load<AnimatorGraph>("Snake");
    EXPECT_EQ(world.errors.back(), "data/Snake.xml:1: Snake contains itself");
}

TEST(SharedClips, LoopsEndWhereTheyBegin) {
    const TestWorld world;
    // An empty folder name stands for the game's own data, so this checks the clips that ship with
    // it.
    Resources::SetFolder("");
    int loops = 0;
    for (const std::string& file : Resources::Below("Clips")) {
        const Ref<ClipSet> set = Resources::Load<ClipSet>(file.substr(0, file.rfind('.')));
        ASSERT_TRUE(set) << file;
        for (const AnimationClip& clip : set->clips) {
            if (!clip.loop) continue;
            ++loops;
            std::vector<Vector4> first, last;
            clip.Read(0, first);
            clip.Read(1, last);
            for (size_t i = 0; i < first.size(); ++i) {
                const Vector4 a = first[i], b = last[i];
                const bool isTurn = clip.tracks[i].channel == AnimationClip::Channel::Turn;
                // A quaternion and its negative are the same rotation, so a turn may end with all
                // signs flipped and still close the loop.
                const float sign = isTurn && Dot(a, b) < 0 ? -1 : 1;
                EXPECT_LT(std::abs(a.x - sign * b.x) + std::abs(a.y - sign * b.y) +
                              std::abs(a.z - sign * b.z),
                          1e-3f)
                    << file << " " << clip.name << ", " << set->partNames[clip.tracks[i].part];
            }
        }
    }
    // Without this the test would pass if no clips were found at all.
    EXPECT_GT(loops, 0);
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(Animators, FigureBringsStatesOfItsOwn) {
    files.Write("Hopper.xml", R"(
<object><Feet/><Animator>
  <graph base="Wolf"><state name="Walk" on="2" clip="rest"><Diary/></state></graph>
</Animator></object>)");
    // Two copies of one template must both get the graph that stands inside the object file.
    for (int copy = 0; copy < 2; ++copy) {
        const Ref<Object> hopper = Object::Copy(Resources::Template("Hopper"));
        hopper->Show();
        const Ref<Animator> own = hopper->Get<Animator>();
        ASSERT_TRUE(own->graph);
        EXPECT_NE(own->graph, animator->graph);
        own->SetInteger("StateI", 2);
        world.Frames();
        EXPECT_TRUE(own->State().IsName("Walk"));
        // "rest" lasts 1 s, the "hop" of the base's Walk only 0.2 s.
        EXPECT_FLOAT_EQ(own->State().length, 1) << "its own clip, not the base's";
    }
}
