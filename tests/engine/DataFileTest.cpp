/*
 * Writes small XML files into a folder of the test's own and checks what the engine builds from
 * them: objects with fields of each bound kind, templates placed and changed inside others, and
 * whole scenes. Cart and the types around it exist to be filled from such files. Faults don't stop
 * the loading; they are gathered in world.errors with file and line, so the tests compare those
 * texts as well as the objects. The scene tests record the life of objects in a shared string,
 * since there the order of the calls matters.
 */
#include <set>

#include "engine/DataFile.h"
#include "engine/DataFolder.h"
#include "engine/TestWorld.h"
#include "engine/picture/Light.h"

namespace {
// One name lies outside ASCII, so reading it and listing it in an error are both tested.
enum class Gear { Low, High, 倒车 };
struct Spoke {
    std::string name;
    List<int> lengths;
};
struct Wheel {
    float radius = 1;
    List<Spoke> spokes;
};
class Habit : public Thing {
  public:
    int strength = 1;
};
class Sleeping : public Habit {
  public:
    float hours = 8;
};

class Cart : public Component {
  public:
    float speed = 3;
    Gear gear = Gear::Low;
    Vector3 offset;
    Colour paint;
    Curve push;
    std::array<int, 3> rewards{};
    List<Wheel> wheels;
    Ref<Object> seat, blast;
    Ref<Cart> trailer;
    List<Ref<Object>> guests;
    // Holds Habits of any derived type; the element's name, such as Sleeping, chooses which one
    // Make creates.
    List<Prototype<Habit>> habits;
};

BIND_ENUM(Gear, Low, High, 倒车)
BIND_RECORD(Spoke) {
    FIELDS(name, lengths);
}
BIND_RECORD(Wheel) {
    FIELDS(radius, spokes);
}
BIND(Habit, Thing) {
    FIELD(strength);
}
BIND(Sleeping, Habit) {
    FIELD(hours);
}
BIND(Cart, Component) {
    FIELDS(speed, gear, offset, paint, push, rewards, wheels, seat, blast, trailer, guests, habits);
}

// The folder is a base class and the world a member, so the folder exists before the world and is
// removed after it.
class DataFiles : public testing::Test, public DataFolder {
  public:
    TestWorld world;
};
}  // namespace

TEST_F(DataFiles, TemplateWithEveryKindOfField) {
    Write("Blast.xml", R"(<object name="Blast"/>)");
    // Simple fields are attributes, lists of records are repeated child elements. References are
    // paths: "Body/Seat" is a part of the same object, "Body:Cart" the component on a part, and
    // "Blast", which is no part, the template of that name.
    Write("Cart.xml", R"(
<object name="Cart" layer="Player" tag="Player" at="1 2 3" scale="2">
  <Cart speed="12.5" gear="倒车" offset="0 1 2" paint="#ff0000" push="0:0 1:10" rewards="4 5 6"
        seat="Body/Seat" blast="Blast" trailer="Body:Cart">
    <wheels radius="2"><spokes name="a" lengths="1 2"/><spokes name="b"/></wheels>
    <wheels/>
    <guests>Body</guests>
    <guests>Blast</guests>
    <Sleeping hours="9" strength="3"/>
  </Cart>
  <object name="Body" active="false"><Cart on="false"/><object name="Seat" turn="0 90 0"/></object>
</object>)");
    const Ref<Object> copy = Object::Copy(Resources::Template("Cart"));
    const Ref<Cart> cart = copy->Get<Cart>();
    ASSERT_TRUE(world.errors.empty()) << world.errors[0];
    EXPECT_EQ(copy->name, "Cart(Clone)");
    EXPECT_EQ(copy->LocalScale(), Vector3(2, 2, 2));
    EXPECT_EQ(cart->speed, 12.5f);
    EXPECT_EQ(cart->gear, Gear::倒车);
    EXPECT_EQ(cart->paint, (Colour{1, 0, 0, 1}));
    EXPECT_EQ(cart->push.At(0.5f), 5);
    EXPECT_EQ(cart->rewards[2], 6);
    ASSERT_EQ(cart->wheels.Count(), 2);
    EXPECT_EQ(cart->wheels[0].spokes[0].lengths[1], 2);
    // References to parts lead into the copy, not back to the template it was made from, while the
    // reference to another template stays with that template.
    EXPECT_EQ(cart->seat, copy->FindPath("Body/Seat"));
    EXPECT_EQ(cart->blast, Resources::Template("Blast"));
    EXPECT_EQ(&cart->trailer->object, copy->FindChild("Body").Get());
    EXPECT_FALSE(cart->trailer->IsOn());
    EXPECT_EQ(cart->guests[0], copy->FindChild("Body"));
    // Make hands over a new object that the caller has to delete.
    const std::unique_ptr<Habit> habit(cart->habits[0].Make());
    EXPECT_EQ(dynamic_cast<Sleeping&>(*habit).hours, 9);
    EXPECT_EQ(habit->strength, 3);
}

TEST_F(DataFiles, PlacedTemplateIsChangedAtAnyDepth) {
    Write("Cart.xml",
          R"(<object name="Cart"><Cart speed="1"><wheels/><wheels/><Habit/><Sleeping/></Cart>
        <object name="Body"><object name="Seat"/><object name="Roof"/></object></object>)");
    // The path names the part as the template calls it, while the seat reference uses the new name
    // Bench, so references are looked up after the changes. A <Cart> in the root changes the
    // existing one, and one in Bench is added there.
    Write("Fast.xml", R"(
<use template="Cart" name="Fast">
  <Cart speed="9" seat="Body/Bench"><wheels radius="5"/><Sleeping/></Cart>
  <object path="Body/Seat" name="Bench" at="0 5 0"><Cart/></object>
  <object path="Body/Roof" remove="true"/>
  <object name="Flag"/>
</use>)");
    const Ref<Object> fast = Resources::Template("Fast");
    ASSERT_TRUE(world.errors.empty()) << world.errors[0];
    const Ref<Cart> cart = fast->Get<Cart>();
    EXPECT_EQ(fast->GetAll<Cart>().size(), 1u);
    EXPECT_EQ(cart->speed, 9);
    // A list given here replaces that of the template as a whole: two wheels become one, and so do
    // the habits. Fields that aren't lists are changed one by one.
    EXPECT_EQ(cart->wheels.Count(), 1);
    EXPECT_EQ(cart->habits.Count(), 1);
    EXPECT_EQ(cart->seat->LocalPosition(), Vector3(0, 5, 0));
    EXPECT_FALSE(fast->FindPath("Body/Roof"));
    EXPECT_TRUE(fast->FindChild("Flag"));
    // The changes must not reach back into the template that was placed.
    EXPECT_EQ(Resources::Template("Cart")->Get<Cart>()->speed, 1);
}

TEST_F(DataFiles, DefaultsFillInWhatElementsLeaveOut) {
    Write("Cart.xml", R"(
<object name="Cart">
  <defaults><wheels radius="2"/><spokes lengths="1 2"/><weels radius="4"/></defaults>
  <Cart><wheels/><wheels radius="3"><spokes name="a"/></wheels></Cart>
</object>)");
    const Ref<Cart> cart = Resources::Template("Cart")->Get<Cart>();
    EXPECT_EQ(cart->wheels[0].radius, 2);
    EXPECT_EQ(cart->wheels[1].radius, 3);
    EXPECT_EQ(cart->wheels[1].spokes[0].lengths[1], 2);
    EXPECT_EQ(world.errors,
              std::vector<std::string>{"data/Cart.xml:3: there is no <weels> to fill in"});
}

TEST_F(DataFiles, FaultsNameFileAndLineAndSpareTheRest) {
    Write("Bad.xml", R"(<object name="Bad">
  <Cart speed="fast"/>
  <Cart sped="1" speed="2"/>
  <Card/>
  <Cart gear="Middle" seat="Nowhere"/>
  <object nmae="x"/>
  <use template="Missing"/>
  <Cart on="maybe"/>
  <object path="" remove="true"/>
  <use template="Wheel"><Cart speed="4"/><Cart speed="5"/></use>
</object>)");
    Write("Wheel.xml", "<object><Cart/></object>");
    Write("Broken.xml", "<object name='Bad'>\n<Cart>\n</object>");
    Write("Loop.xml", "<object><use template='Loop'/></object>");
    EXPECT_EQ(Resources::Template("Bad")->GetAll<Cart>()[1]->speed, 2);
    const std::set<std::string> expected{
        R"(data/Bad.xml:2: "fast" is no number)",
        R"(data/Bad.xml:3: Cart has no field "sped", did you mean "speed"?)",
        R"(data/Bad.xml:4: there is no component <Card>, did you mean "Cart"?)",
        R"(data/Bad.xml:5: "Middle" is no name out of Low High 倒车)",
        R"(data/Bad.xml:6: an object has no "nmae", did you mean "name"?)",
        R"(data/Bad.xml:7: nothing is called "Missing")",
        R"(data/Bad.xml:8: "maybe" is no flag (true or false))",
        R"(data/Bad.xml:9: the path of a part is empty)",
        R"(data/Bad.xml:10: a second <Cart> changes the same one; more of them stand in an object of their own)",
        R"(data/Bad.xml:5: nothing is called "Nowhere")"};
    // Compared as sets, so neither the order of the errors nor repeats matter.
    EXPECT_EQ(std::set(world.errors.begin(), world.errors.end()), expected);
    EXPECT_FALSE(Resources::Template("Broken"));
    EXPECT_TRUE(world.errors.back().starts_with("data/Broken.xml:3: ")) << world.errors.back();
    // A template that contains itself is still built, only without the inner one, whereas a file
    // that is broken as XML gives none.
    EXPECT_TRUE(Resources::Template("Loop"));
    EXPECT_EQ(world.errors.back(), "data/Loop.xml:1: Loop contains itself");
    Write("Codes.json", "{\n\"a\" 1}");
    EXPECT_FALSE(Resources::Text("Codes.json").empty());
    EXPECT_TRUE(world.errors.back().starts_with("data/Codes.json:2: ")) << world.errors.back();
}

TEST_F(DataFiles, TheGameFindsItsOwnWhereverItIsStarted) {
    const std::filesystem::path before = std::filesystem::current_path();
    // A folder called "data" in the working directory must not be mistaken for the game's own.
    Write("data/letter.txt", "somebody's");
    std::filesystem::current_path(Path(""));
    Resources::SetFolder("");
    EXPECT_TRUE(Resources::Has("Scenes/Start.xml"));
    // The working directory belongs to the whole process, so later tests would run in the wrong
    // place.
    std::filesystem::current_path(before);
}

TEST_F(DataFiles, WhatOthersLeaveBesideThemIsNone) {
    for (const char* const file :
         {"Roles/Jeep.xml", "Roles/._Jeep.xml", "Roles/.directory", "Roles/Jeep.xml~"})
        Write(file, "");
    EXPECT_EQ(Resources::Below("Roles"), std::vector<std::string>{"Roles/Jeep.xml"});
}

namespace {
// Marks behind a name: + created, ! shown, ? hidden, - destroyed.
std::string order;
class Resident : public Component {
  public:
    void OnCreate() override { order += object.name + "+ "; }
    void OnShow() override { order += object.name + "! "; }
    void OnHide() override { order += object.name + "? "; }
    void OnDestroy() override { order += object.name + "- "; }
};
BIND(Resident, Component) {}
class Heir : public Component {
  public:
    // Makes a new object at the worst moment, while its scene is being cleared away.
    void OnDestroy() override { Object::Make("Inheritance"); }
};
BIND(Heir, Component) {}
}  // namespace

TEST_F(DataFiles, ScenesReplaceEachOtherInOrder) {
    Write("Scenes/Town.xml", R"(<scene><object name="Mayor" single="true"><Resident/></object>
        <object name="Baker"><Resident/></object></scene>)");
    Scenes::OnChange([] { order += "reset "; });
    const SceneLoad town = Scenes::Load("Town");
    EXPECT_EQ(town.Progress(), 0);
    while (!town.IsDone()) world.Frames();
    // The change is reported before the first object is made. All objects are created before the
    // first one is shown, so OnShow can count on the others being there.
    EXPECT_EQ(std::exchange(order, ""), "reset Mayor+ Baker+ Mayor! Baker! ");
    World::Find("Mayor")->KeepAcrossScenes();
    Light::now.fogStart = 1;
    const SceneLoad again = Scenes::Load("Town");
    while (!again.IsDone()) world.Frames();
    // The Mayor was kept and is marked single, so the new scene brings no second one; only the
    // Baker is replaced. The report comes after the old objects are gone and before the new ones.
    EXPECT_EQ(std::exchange(order, ""), "Baker? Baker- reset Baker+ Baker! ");
    EXPECT_EQ(Light::now.fogStart, Light().fogStart);
    const SceneLoad nowhere = Scenes::Load("Nowhere");
    while (!nowhere.IsDone()) world.Frames();
    // A failed load is also done, or the loop above would not end. The current scene stays
    // untouched: no object is hidden or destroyed.
    EXPECT_TRUE(nowhere.IsFailed());
    EXPECT_EQ(Scenes::Current(), "Town");
    EXPECT_EQ(order, "");
}

TEST_F(DataFiles, ScenesLeaveNothingBehind) {
    Write("Scenes/Town.xml", "<scene><object name='Baker'><Heir/></object></scene>");
    Write("Scenes/Desert.xml", "<scene/>");
    // Loading the empty Desert clears Town away, and with it the object that Heir makes while
    // being destroyed.
    for (const std::string name : {"Town", "Desert"})
        for (const SceneLoad load = Scenes::Load(name); !load.IsDone();) world.Frames();
    EXPECT_TRUE(World::Roots().empty()) << "what last steps bring goes too";

    const SceneLoad town = Scenes::Load("Town");
    // Three frames leave the load unfinished when its world ends, so it must count as failed and
    // not carry on in the next world.
    world.Frames(3);
    world.End();
    EXPECT_TRUE(town.IsFailed());
    const World next;
    for (int i = 0; i < 10; ++i) World::Frame();
    EXPECT_TRUE(World::Roots().empty()) << "a load ends with its world";
}
