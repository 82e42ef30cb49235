/*
 * Checks in which order objects and components are created, shown, stepped, hidden and destroyed,
 * and how references, copies, searches and parents behave meanwhile. Witness writes each call it
 * gets into one shared text, and TakeSteps hands that text out and empties it, so an expectation
 * sees only what happened since the last one. A test that calls TakeSteps without looking at the
 * result throws away the steps of its preparation.
 */
#include "engine/TestWorld.h"

namespace {
std::string steps;  // what the components of a test did, in order

// Adds an entry such as "A.create", with a space before all but the first, so that the expected
// texts can be written as one line.
void Note(const Component& component, const char* step) {
    steps += (steps.empty() ? "" : " ") + component.object.name + "." + step;
}

std::string TakeSteps() {
    return std::exchange(steps, "");
}

class LifeCycle : public testing::Test {
  public:
    // The text outlives a single test, so whatever the previous one left is dropped here.
    LifeCycle() { steps.clear(); }
    TestWorld world;
};

class Witness : public Component {
  public:
    // Each of these runs after its step has been noted, so whatever it causes appears behind that
    // step. Empty ones are skipped.
    std::function<void()> inCreate, inShow, inFrame;
    Ref<Object> other;
    int number = 0;

    void OnCreate() override {
        Note(*this, "create");
        if (inCreate) inCreate();
    }
    void OnShow() override {
        Note(*this, "show");
        if (inShow) inShow();
    }
    void OnHide() override { Note(*this, "hide"); }
    void OnFirstFrame() override { Note(*this, "first"); }
    void OnPhysicsStep() override { Note(*this, "physics"); }
    void OnFrame() override {
        Note(*this, "frame");
        if (inFrame) inFrame();
    }
    void OnLateFrame() override { Note(*this, "late"); }
    void OnDestroy() override { Note(*this, "destroy"); }
    void OnProgramPause(bool isPaused) override { Note(*this, isPaused ? "pause" : "resume"); }
    void OnProgramFocus(bool hasFocus) override { Note(*this, hasFocus ? "focus" : "blur"); }
    void OnProgramQuit() override { Note(*this, "quit"); }
    void Call() { Note(*this, "call"); }
};

class HidesChild : public Component {
  public:
    // Runs while the parent is being created, thus before the creation of the child has had its
    // turn.
    void OnCreate() override { object.FindChild("Child")->Hide(); }
};

BIND(Witness, Component) {
    // The copy test relies on these two being carried over from the original to its copy.
    FIELDS(other, number);
    CALL(Call);
}
BIND(HidesChild, Component) {}

// A hidden parent with two children, so that the test chooses the moment of showing.
Ref<Object> HiddenFamily(TestWorld& world) {
    Ref<Object> parent = world.Add("Parent");
    // Hidden before it gets its components, as otherwise they would be created at once and not at
    // the moment the test chooses.
    parent->Hide();
    parent->Add<Witness>();
    world.Add<Witness>("Child", parent);
    world.Add<Witness>("Second", parent);
    return parent;
}
}  // namespace

TEST_F(LifeCycle, ShowingCreatesTheWholeTreeBeforeItShowsAny) {
    Ref<Object> parent = HiddenFamily(world);
    EXPECT_EQ(TakeSteps(), "");
    parent->Show();
    // Creation runs through the whole tree first, parent before children and children in their
    // order; only then does the showing start. A component may thus count on its relatives having
    // been created when it is shown.
    EXPECT_EQ(TakeSteps(),
              "Parent.create Child.create Second.create Parent.show Child.show Second.show");
    parent->Show();
    EXPECT_EQ(TakeSteps(), "");
    parent->Hide();
    EXPECT_EQ(TakeSteps(), "Parent.hide Child.hide Second.hide");
    // Creation happens once in a life: the second showing brings only the show steps.
    parent->Show();
    EXPECT_EQ(TakeSteps(), "Parent.show Child.show Second.show");
}

TEST_F(LifeCycle, PartHiddenByItsParentsCreationIsNotCreated) {
    Ref<Object> parent = world.Add("Parent");
    parent->Hide();
    parent->Add<HidesChild>();
    Ref<Object> child = world.Add<Witness>("Child", parent);
    parent->Show();
    // The child was hidden before its turn, so its creation waits for its own Show. Its component
    // can be found before that all the same.
    EXPECT_EQ(TakeSteps(), "");
    EXPECT_TRUE(parent->FindChild("Child")->Get<Witness>());
    child->Show();
    EXPECT_EQ(TakeSteps(), "Child.create Child.show");
}

TEST_F(LifeCycle, PreparingCreatesAHiddenObjectAndLeavesNothingShown) {
    Ref<Object> parent = world.Add("Parent");
    Ref<Object> object = world.Add("A", parent);
    object->Hide();
    // Creating A adds a new child in the middle of Prepare. The child is created and shown like
    // any other and hidden again at the end, while A itself is neither shown nor hidden.
    object->Add<Witness>()->inCreate = [&] { world.Add<Witness>("New", object); };
    object->Prepare();
    EXPECT_EQ(TakeSteps(), "A.create New.create New.show New.hide");
    world.Frames();
    EXPECT_EQ(TakeSteps(), "");
}

TEST_F(LifeCycle, FirstFrameStepComesOnceBeforePhysicsAndNeverInsideAShow) {
    Ref<Object> object = world.Add<Witness>("A");
    object->Hide();
    object->Show();
    object->Hide();
    EXPECT_EQ(TakeSteps(), "A.create A.show A.hide A.show A.hide");
    world.Frames();
    // No frame passed while A was shown, so its first frame step is still owed and comes only with
    // the frame after the next Show.
    EXPECT_EQ(TakeSteps(), "");
    object->Show();
    world.Frames(2);
    EXPECT_EQ(TakeSteps(), "A.show A.first A.physics A.frame A.late A.physics A.frame A.late");
    object->Hide();
    object->Show();
    world.Frames();
    // Hiding and showing again does not bring back the first frame step.
    EXPECT_EQ(TakeSteps(), "A.hide A.show A.physics A.frame A.late");
}

TEST_F(LifeCycle, WhatIsShownDuringAFrameTakesPartFromTheNext) {
    Ref<Object> first = world.Add<Witness>("A"), second = world.Add<Witness>("B");
    second->Hide();
    world.Frames();
    TakeSteps();
    // B is shown halfway through a frame. It hears of that at once but gets neither the frame step
    // nor the late one; in the next frame its first step comes before all physics.
    first->Get<Witness>()->inFrame = [&] { second->Show(); };
    world.Frames();
    EXPECT_EQ(TakeSteps(), "A.physics A.frame B.show A.late");
    world.Frames();
    EXPECT_EQ(TakeSteps(), "B.first A.physics B.physics A.frame B.frame A.late B.late");
}

TEST_F(LifeCycle, SwitchOfAComponentStopsItsStepsButNotItsCreation) {
    Ref<Object> object = world.Add("A");
    object->Hide();
    Ref<Witness> witness = object->Add<Witness>();
    // A component that is switched off is still created with its object, but it is shown only once
    // it is switched on.
    witness->SetOn(false);
    object->Show();
    world.Frames();
    EXPECT_EQ(TakeSteps(), "A.create");
    witness->SetOn(true);
    EXPECT_EQ(TakeSteps(), "A.show");
}

TEST_F(LifeCycle, NewParentShowsAndHides) {
    Ref<Object> hidden = world.Add("Hidden"), object = world.Add<Witness>("A");
    hidden->Hide();
    TakeSteps();
    object->SetParent(hidden);
    EXPECT_EQ(TakeSteps(), "A.hide");
    object->SetParent(nullptr);
    EXPECT_EQ(TakeSteps(), "A.show");
}

TEST_F(LifeCycle, DestroyedThingsReadAsNoneEverywhereAfterTheFrame) {
    Ref<Object> object = world.Add<Witness>("A");
    Ref<Witness> witness = object->Get<Witness>();
    world.Frames();
    TakeSteps();
    witness->inFrame = [&] {
        // Destroy waits for the end of the frame: the references stay valid, the late step still
        // comes, and only then follow hide and destroy.
        object->Destroy();
        EXPECT_TRUE(object);
        witness->number = 7;  // the running method goes on
    };
    world.Frames();
    EXPECT_EQ(TakeSteps(), "A.physics A.frame A.late A.hide A.destroy");
    EXPECT_FALSE(object);
    EXPECT_FALSE(witness);
    // Using a reference to something destroyed throws an Error instead of writing into dead
    // memory.
    EXPECT_THROW(witness->number = 1, Error);
}

TEST_F(LifeCycle, MethodSurvivesTheImmediateEndOfItsOwnObject) {
    Ref<Object> object = world.Add<Witness>("A");
    // A plain pointer, since a Ref reads as none once DestroyNow has run. The write after it needs
    // the component's memory to last until the running method returns.
    Witness* const witness = object->Get<Witness>().Get();
    witness->inFrame = [=] {
        object->DestroyNow();
        witness->number = 7;
        EXPECT_FALSE(object);
    };
    world.Frames();
    EXPECT_TRUE(world.errors.empty());
}

TEST_F(LifeCycle, CopiesPointIntoThemselvesAndKeepTheTemplatesSwitch) {
    Ref<Object> original = world.Add<Witness>("Wolf");
    Ref<Object> part = world.Add("Part", original), outside = world.Add("Outside");
    original->Get<Witness>()->other = part;
    original->Get<Witness>()->number = 5;
    TakeSteps();
    Ref<Object> copy = Object::Copy(original);
    EXPECT_EQ(TakeSteps(), "Wolf(Clone).create Wolf(Clone).show");
    // A reference to something inside the original points to the matching part of the copy,
    // whereas one to something outside stays as it is.
    EXPECT_EQ(copy->Get<Witness>()->other, copy->FindChild("Part"));
    EXPECT_EQ(copy->Get<Witness>()->number, 5);
    original->Get<Witness>()->other = outside;
    // The copy of a hidden original is hidden too, so nothing is created or shown.
    original->Hide();
    TakeSteps();
    Ref<Object> hidden = Object::Copy(original);
    EXPECT_EQ(TakeSteps(), "");
    EXPECT_EQ(hidden->Get<Witness>()->other, outside);
}

TEST_F(LifeCycle, LiveReferencesForgetAThingThatWasHidden) {
    Ref<Object> a = world.Add<Witness>("A"), b = world.Add<Witness>("B"),
                c = world.Add<Witness>("C");
    LiveList<Object> list;
    for (const Ref<Object>& each : {a, b, c}) list.Add(each);
    Live<Object> target = a;
    std::string seen;
    // The list is changed while it is walked: each object seen is taken out, and B is hidden and
    // shown before its turn. B must be skipped although it is in sight again, and C must still be
    // reached.
    for (Ref<Object> each : list) {
        seen += each->name;
        b->Hide();
        b->Show();  // the pool hands it out again: it is somebody else now
        list.Remove(each.Get());
    }
    EXPECT_EQ(seen, "AC");
    EXPECT_TRUE(list.IsEmpty());
    a->Hide();
    a->Show();
    EXPECT_FALSE(target);
}

TEST_F(LifeCycle, ShownOnesAreToldOnceWhatHappensToTheProgram) {
    world.Add<Witness>("A");
    world.Add<Witness>("Hidden")->Hide();
    TakeSteps();
    // Each state is told twice in a row, but only a change is passed on, and the hidden object
    // hears of none.
    for (const bool isSo : {true, true, false, false}) {
        World::SetProgramFocus(isSo);
        World::SetProgramPaused(isSo);
    }
    World::Quit();
    World::Quit();
    EXPECT_EQ(TakeSteps(), "A.focus A.pause A.blur A.resume A.quit");
}

TEST_F(LifeCycle, ThingsAreFoundWhereTheyHang) {
    // The tree is Figure, below it Body, and below that Spare, which gets hidden, and Seat. The
    // variables are made from left to right, so body exists before the two that hang on it.
    Ref<Object> figure = world.Add<Witness>("Figure"), body = world.Add("Body", figure),
                spare = world.Add<Witness>("Spare", body), seat = world.Add<Witness>("Seat", body);
    spare->Hide();
    body->tag = seat->tag = "Enemy";
    // Body has no component of its own, so the search goes on to Figure.
    EXPECT_EQ(&body->GetInParents<Component>()->object, figure.Get());
    EXPECT_EQ(&body->GetInChildren<Witness>()->object, seat.Get());
    // With true the hidden ones count as well, and Spare comes before Seat.
    EXPECT_EQ(&body->GetInChildren<Witness>(true)->object, spare.Get());
    EXPECT_EQ(figure->GetAllInChildren<Witness>().size(), 2u);
    EXPECT_EQ(figure->GetAllInChildren<Witness>(true).size(), 3u);
    EXPECT_EQ(body->FindChild("Spare"), spare);
    // FindChild looks only at direct children, and Spare is a grandchild of Figure.
    EXPECT_FALSE(figure->FindChild("Spare"));
    // Find passes over hidden objects, while a path still leads to one if each step in it is a
    // direct child.
    EXPECT_FALSE(World::Find("Spare"));
    EXPECT_EQ(World::FindPath("Body/Spare"), spare);
    EXPECT_FALSE(World::FindPath("Figure/Spare"));
    const Ref<Object> copy = Object::Copy(spare, seat);
    copy->Show();
    EXPECT_EQ(World::FindPath("Spare"), copy) << "shown ones first";
    copy->DestroyNow();
    EXPECT_EQ(World::FindAllWithTag("Enemy").size(), 2u);
    EXPECT_EQ(&World::FindFirst<Witness>()->object, figure.Get());
    const Witness* const removed = figure->Get<Witness>().Get();
    figure->Get<Witness>()->Remove();
    // Removal takes effect at once for those who ask, though the plain pointer may still be read
    // within this frame.
    EXPECT_FALSE(removed->IsActive()) << "for those that still know it in this frame";
    // Spare is hidden and Figure has lost its Witness, so Seat is the first one left.
    EXPECT_EQ(&World::FindFirst<Witness>()->object, seat.Get());
}

TEST_F(LifeCycle, NewParentKeepsTheWorldPoseOrTheLocalOne) {
    Ref<Object> parent = world.Add("Parent"), child = world.Add("Child");
    parent->SetPose({10, 0, 0}, Quaternion::Euler({0, 90, 0}));
    // Turned, enlarged and mirrored, so that keeping the child's place and size in the world takes
    // a real conversion.
    parent->SetLocalScale({2, 2, -2});
    child->SetPosition({1, 2, 3});
    child->SetParent(parent);
    EXPECT_TRUE(Approximately(child->Position(), {1, 2, 3}));
    EXPECT_TRUE(Approximately(child->Scale(), Vector3::one));
    child->SetParent(nullptr);
    // With false the local numbers stay as they are, so the child moves in the world.
    child->SetParent(parent, false);
    EXPECT_TRUE(Approximately(child->LocalPosition(), {1, 2, 3}));
    world.Add("Second", parent);
    // Second was added behind the child; this swaps them and gives the child index 1.
    child->SetAsLastSibling();
    EXPECT_EQ(parent->Child(1), child);
    // The child hangs below this parent, so the tree would become a ring.
    EXPECT_THROW(parent->SetParent(child), Error);
}

TEST_F(LifeCycle, WhatSurvivesScenesEndsLastAndTheYoungestFirst) {
    for (const char* const name : {"Data", "Jeep", "Pool", "Wolf"}) world.Add<Witness>(name);
    for (const char* const name : {"Data", "Pool"}) World::Find(name)->KeepAcrossScenes();
    TakeSteps();
    world.End();
    // First go the objects that end with their scene, in the order in which they were made: Jeep,
    // then Wolf. Those kept across scenes follow in reverse, so Data, made first, outlasts
    // everything.
    EXPECT_EQ(TakeSteps(),
              "Jeep.hide Jeep.destroy Wolf.hide Wolf.destroy Pool.hide Pool.destroy Data.hide "
              "Data.destroy");
}

TEST_F(LifeCycle, ErrorEndsOneStepAlone) {
    Ref<Object> bad = world.Add<Witness>("Bad");
    world.Add<Witness>("Good");
    bad->Get<Witness>()->inFrame = [] { throw Error("oops"); };
    TakeSteps();
    world.Frames();
    // Bad loses only the rest of its own frame step: Good still gets its one, and Bad itself goes
    // on to the late step.
    EXPECT_EQ(
        TakeSteps(),
        "Bad.first Good.first Bad.physics Good.physics Bad.frame Good.frame Bad.late Good.late");
    ASSERT_EQ(world.errors.size(), 1u);
    EXPECT_EQ(world.errors[0], "Witness of Bad, OnFrame: oops");
}
