/*
 * Lets bodies fall, collide and overlap in a small world and checks where they end and what their
 * components are told. Stage builds the scenery, fighters and shots, and Witness writes down each
 * trigger or contact call as words, which the tests compare frame by frame. Rays and spheres are
 * asked directly, and the last test runs one scene twice to show that the outcome repeats exactly.
 */
#include "engine/physics/Physics.h"

#include "engine/TestWorld.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
// Writes down what it is told, such as "enter Wolf".
class Witness : public Component {
  public:
    std::vector<std::string> heard;
    std::function<void(Object&)> atEnter;  // once

    void OnTriggerEnter(Object& other) override {
        heard.push_back("enter " + other.name);
        // The function is taken out before it is called, so a later or nested enter cannot run it
        // again. It also lives on in a local variable if the act removes this very component.
        if (const auto act = std::exchange(atEnter, nullptr)) act(other);
    }
    void OnTriggerStay(Object& other) override { heard.push_back("stay " + other.name); }
    void OnTriggerExit(Object& other) override { heard.push_back("exit " + other.name); }
    void OnContactEnter(Object& other) override { heard.push_back("hit " + other.name); }
    void OnContactStay(Object& other) override { heard.push_back("lean " + other.name); }
};
BIND(Witness, Component) {}

using Words = std::vector<std::string>;

// Kept apart from the fixture so that a test can also build a fresh world of its own, as the last
// one does twice.
struct Stage {
    TestWorld world;

    // The place is the middle of the box: a height of 2 at y -1 puts the surface at y 0.
    Ref<Object> AddScenery(Vector3 place, Vector3 size, const std::string& name = "Ground") {
        Ref<Object> object = world.Add<BoxCollider>(name);
        object->layer = Layers::Number("Scene");
        object->Get<BoxCollider>()->size = size;
        object->SetPosition(place);
        return object;
    }
    // A capsule 6 high and 4 wide that stands on its object's place.
    Ref<Object> AddFighter(Vector3 place, const std::string& name = "Wolf") {
        Ref<Object> object = world.Add<Body, CapsuleCollider>(name);
        object->layer = Layers::Number("Enemy");
        Ref<CapsuleCollider> capsule = object->Get<CapsuleCollider>();
        capsule->radius = 2;
        capsule->height = 6;
        // Half the height, so that the object's own place is at the feet: a fighter at y 0 stands
        // on ground whose surface is at 0.
        capsule->centre = {0, 3, 0};
        object->SetPosition(place);
        return object;
    }
    // A box of 2 that hangs in the air.
    Ref<Object> AddShot(Vector3 place, const std::string& name = "Shot") {
        // It keeps the layer a new object gets, which the case with two shots of one layer depends
        // on.
        Ref<Object> object = world.Add<Body, BoxCollider, Witness>(name);
        object->Get<Body>()->useGravity = false;
        object->Get<BoxCollider>()->isTrigger = true;
        object->Get<BoxCollider>()->size = Vector3::one * 2;
        object->SetPosition(place);
        return object;
    }
};

class PhysicsTest : public testing::Test, public Stage {};
}  // namespace

TEST_F(PhysicsTest, BodiesFallOnSceneryAndPassFighters) {
    AddScenery({0, -1, 0}, {100, 2, 100});
    // The two overlap, being only 0.5 apart in z with a radius of 2. Both must reach the ground
    // instead of piling up, and the wolf must not be pushed aside.
    Ref<Object> wolf = AddFighter({0, 10, 0}), other = AddFighter({0, 3, 0.5f}, "Pig");
    world.Seconds(5);
    EXPECT_NEAR(wolf->Position().y, 0, 0.1f);
    EXPECT_NEAR(other->Position().y, 0, 0.1f);
    EXPECT_NEAR(wolf->Position().z, 0, 0.01f);
}

TEST_F(PhysicsTest, SleepersWakeWhenTheGroundGoes) {
    Ref<Object> ground = AddScenery({0, -1, 0}, {100, 2, 100});
    Ref<Object> wolf = AddFighter({0, 0, 0});
    // Long enough for the body to come to rest and fall asleep. It then has to notice that the
    // surface has sunk from 0 to -5.
    world.Seconds(10);
    ground->SetY(-6);
    world.Seconds(2);
    EXPECT_NEAR(wolf->Position().y, -5, 0.1f);
    ground->Hide();
    world.Seconds(1);
    // Falling freely from -5, it has to cover more than 15 within a second.
    EXPECT_LT(wolf->Position().y, -20);
}

// Game code moves fighters by their transforms, and trusts walls to stop them.
TEST_F(PhysicsTest, ThinWallsStopDrivenFighters) {
    AddScenery({0, -1, 0}, {100, 2, 400});
    // The near face of the wall is at 19.9; less the radius of 2 the wolf stops at about 18.
    AddScenery({0, 10, 20}, {100, 20, 0.2f}, "Wall");
    for (const float speed : {45.f, 120.f, 500.f}) {
        Ref<Object> wolf = AddFighter({0, 0, 0});
        for (int i = 0; i < 100; ++i) {
            wolf->Move({0, 0, speed * Clock::step});
            world.Frames();
        }
        EXPECT_NEAR(wolf->Position().z, 18, 0.7f) << speed;
        // From 18 to 60 in one frame counts as being put there, so the wall does not hold the wolf
        // back.
        wolf->SetZ(60);  // that far is no movement
        world.Frames();
        EXPECT_NEAR(wolf->Position().z, 60, 0.1f);
        wolf->DestroyNow();
    }
}

TEST_F(PhysicsTest, PushesLocksAndSwitches) {
    Ref<Object> wolf = AddFighter({0, 0, 0});
    Ref<Body> body = wolf->Get<Body>();
    body->useGravity = false;
    // The x part of the push is lost to the lock, and a push of 10 along z carries the body 10 in
    // a second.
    body->lockX = true;
    body->Push({10, 0, -10});
    world.Seconds(1);
    EXPECT_TRUE(Approximately(wolf->Position(), {0, 0, -10})) << wolf->Position().z;

    body->velocity = {};
    // The blast is 5 away with a reach of 10, so half of its strength of 10 is left. The last
    // argument moves its source 5 down, as far below the body as it is behind it, which makes the
    // upward and the forward part equal.
    body->PushFromBlast(10, {0, 0, -15}, 10, 5);
    EXPECT_NEAR(body->velocity.y, body->velocity.z, 1e-4f);
    EXPECT_NEAR(body->velocity.Length(), 5, 1e-4f);
    body->isKinematic = true;
    // A kinematic body loses its velocity with the next frame, so nothing of the blast is left
    // when it is freed again.
    world.Frames();
    EXPECT_EQ(body->velocity, Vector3::zero);
    body->isKinematic = false;
    body->useGravity = true;
    wolf->Get<CapsuleCollider>()->SetOn(false);  // nothing to stop it, but it falls
    world.Seconds(1);
    // After one second of falling from rest the way is half of gravity.
    EXPECT_NEAR(wolf->Position().y, -Physics::gravity / 2, 1);
    wolf->Hide();
    wolf->Show();
    EXPECT_EQ(body->velocity, Vector3::zero) << "a new life begins at rest";
}

TEST_F(PhysicsTest, RidersStayOnTheirPlatform) {
    Ref<Object> platform = AddScenery({0, -1, 0}, {20, 2, 20});
    Ref<Object> wolf = AddFighter({0, 0, 5});
    // A mirrored rider, so that following the platform must also work through a negative scale.
    wolf->SetLocalScale({-1, 1, 1});
    wolf->SetParent(platform);
    for (int i = 0; i < 100; ++i) {
        platform->Move({0, 0.2f, 0.5f});
        world.Frames();
    }
    // A hundred frames of 0.2 up and 0.5 along z make 20 and 50, and the wolf began at z 5.
    EXPECT_NEAR(wolf->Position().y, 20, 0.3f);
    EXPECT_NEAR(wolf->Position().z, 55, 0.1f);
}

// What a shot hears from one step to the next.
TEST_F(PhysicsTest, TriggersReportOnceForEachObject) {
    struct Case {
        // Each case prepares what the shot will meet, moves things before each of four frames, and
        // lists the words expected in each.
        const char* what;
        std::function<void(Stage&, Ref<Object> shot)> prepare;
        std::function<void(Ref<Object> shot, int frame)> move;
        std::vector<Words> heard;
    };
    // The shot stays put for frames 1 and 2 and is far away from frame 3 on. That makes enter,
    // stay, exit and then silence.
    const auto fly = [](Ref<Object> shot, int frame) { shot->SetZ(frame >= 3 ? 50.f : 0.f); };
    const auto wait = [](Ref<Object>, int) {};
    const std::vector<Words> passing = {{"enter Wolf"}, {"stay Wolf"}, {"exit Wolf"}, {}};
    const std::vector<Words> nothing(4);
    const Case cases[] = {
        {"it meets a fighter",
         [](auto& t, auto) {
             t.AddFighter({0, 0, 0});
         },
         fly, passing},
        {"a kinematic fighter",
         [](auto& t, auto) {
             // The word template is needed because t is an auto parameter: its type is unknown
             // here, and the < would otherwise be read as a comparison.
             t.AddFighter({0, 0, 0})->template Get<Body>()->isKinematic = true;
         },
         fly, passing},
        {"another trigger",
         [](auto& t, auto) {
             // The second trigger gets another layer. In the next case both keep the same one, and
             // then neither hears of the other.
             t.AddShot({0, 0, 0}, "Wolf")->layer = Layers::Number("Enemy");
         },
         fly, passing},
        {"another shot of its own layer",
         [](auto& t, auto) {
             t.AddShot({0, 0, 0}, "Wolf");
         },
         fly, nothing},
        {"scenery",
         [](auto& t, auto) {
             t.AddScenery({0, 0, 0}, Vector3::one, "Wolf");
         },
         fly, passing},
        {"an object with two colliders",
         [](auto& t, auto) {
             // The fighter now overlaps the shot with two colliders but must be reported once, as
             // one object.
             t.AddFighter({0, 0, 0})->template Add<BoxCollider>();
         },
         fly, passing},
        {"the other one moves away",
         [](auto& t, auto shot) {
             // Here the shot waits and the fighter leaves by its own velocity; the exit has to
             // come in the same way.
             t.AddFighter({0, 0, 0})->template Get<Body>()->velocity.z = 80;
             shot->SetZ(1);
         },
         wait, passing},
        {"a sibling on the same body",
         [](auto& t, auto shot) {
             t.AddFighter({0, 0, 0});
             // Without a body of its own and hung below the wolf, the shot belongs to the wolf's
             // body, and the parts of one body do not report each other.
             shot->template Get<Body>()->Remove();
             shot->SetParent(World::Find("Wolf"));
         },
         wait, nothing},
        {"still things, when it has no body itself",
         [](auto& t, auto shot) {
             t.AddScenery({0, 0, 0}, Vector3::one);
             // Now neither side has a body, and two still things tell each other nothing.
             shot->template Get<Body>()->Remove();
         },
         wait, nothing},
        {"it is switched off and on",
         [](auto& t, auto) {
             t.AddFighter({0, 0, 0});
         },
         [](Ref<Object> shot, int frame) { shot->Get<BoxCollider>()->SetOn(frame != 2); },
         {{"enter Wolf"}, {}, {"enter Wolf"}, {"stay Wolf"}}},
        {"it is hidden and shown between two steps",
         [](auto& t, auto) {
             t.AddFighter({0, 0, 0});
         },
         [](Ref<Object> shot, int) {
             shot->Hide();
             shot->Show();
         },
         {{"enter Wolf"}, {"enter Wolf"}, {"enter Wolf"}, {"enter Wolf"}}},
        {"it turns solid",
         [](auto& t, auto) {
             t.AddFighter({0, 0, 0});
         },
         [](Ref<Object> shot, int frame) { shot->Get<BoxCollider>()->isTrigger = frame < 2; },
         {{"enter Wolf"}, {"exit Wolf", "hit Wolf"}, {"lean Wolf"}, {"lean Wolf"}}},
    };
    for (const Case& each : cases) {
        Ref<Object> shot = AddShot({0, 0, 0});
        each.prepare(*this, shot);
        // Nothing may fall out of the overlap during the four frames, so gravity goes off for all
        // bodies, the fighters that prepare added included.
        for (const Ref<Object>& object : World::Roots())
            if (Ref<Body> body = object->Get<Body>()) body->useGravity = false;
        for (int frame = 1; frame <= 4; ++frame) {
            each.move(shot, frame);
            world.Frames();
            const Ref<Witness> witness = shot->Get<Witness>();
            EXPECT_EQ(witness->heard, each.heard[static_cast<size_t>(frame - 1)])
                << each.what << ", frame " << frame;
            // Emptied so that the next frame is compared by itself.
            witness->heard.clear();
        }
        // Clears the stage for the next case, which adds a new shot and would otherwise meet the
        // old objects too.
        for (const Ref<Object>& object : World::Roots()) object->DestroyNow();
    }
}

TEST_F(PhysicsTest, SolidThingsReportThatTheyLean) {
    AddScenery({0, -1, 0}, {100, 2, 100});
    Ref<Object> wolf = AddFighter({0, 0.5f, 0});
    Ref<Witness> witness = wolf->Add<Witness>();
    witness->SetOn(false);  // contacts reach it all the same
    world.Seconds(1);
    ASSERT_GT(witness->heard.size(), 10u);
    EXPECT_EQ(witness->heard[0], "hit Ground");
    // One hit at the beginning and nothing but leaning after it: an exit or a second hit during
    // the rest would upset the count.
    EXPECT_EQ(std::count(witness->heard.begin(), witness->heard.end(), "lean Ground"),
              static_cast<int>(witness->heard.size()) - 1);
}

// Two shots and a fighter overlap; the first shot's contact does its worst to one of them.
TEST_F(PhysicsTest, AnythingMayHappenInsideAContact) {
    // Five deeds on three victims make fifteen runs, each in the middle of the first shot's
    // contact call.
    const std::pair<const char*, void (*)(Object&)> deeds[] = {
        {"hide", [](Object& object) { object.Hide(); }},
        {"reuse",
         [](Object& object) {
             object.Hide();
             object.SetPosition({0, 0, 500});
             object.Show();
         }},
        {"move",
         [](Object& object) {
             object.SetPosition({0, 0, 500});
         }},
        {"destroy", [](Object& object) { object.DestroyNow(); }},
        {"strip", [](Object& object) {
             for (const Ref<Component>& component : object.GetAll<Component>()) component->Remove();
         }}};
    for (const auto& [deed, act] : deeds)
        for (const std::string victimName : {"First", "Second", "Wolf"}) {
            SCOPED_TRACE(deed + (" " + victimName));
            Ref<Object> first = AddShot({0, 3, 0}, "First"), second = AddShot({0, 3, 0}, "Second");
            Ref<Object> wolf = AddFighter({0, 0, 0});
            wolf->Get<Body>()->useGravity = false;
            const Ref<Object> victim = World::Find(victimName);
            // Inside the function deed is the act to carry out, not the text that has this name
            // outside; a name from a structured binding is captured here by giving it a copy.
            first->Get<Witness>()->atEnter = [&, deed = act](Object&) { deed(*victim); };
            world.Frames();
            // Who is gone before a contact's turn comes is met by nobody.
            if (const Ref<Witness> witness = second ? second->Get<Witness>() : nullptr) {
                // The second shot still meets the wolf if only the first was harmed. A move alone
                // does not cancel a contact already found in this step, but hiding, reusing,
                // destroying or stripping either side does.
                const bool isMet = victimName == "First" || deed == std::string("move");
                EXPECT_EQ(std::count(witness->heard.begin(), witness->heard.end(), "enter Wolf"),
                          isMet);
            }
            // A few more frames bring out errors that show only after the deed, as the list of
            // errors is checked at the end.
            world.Frames(3);
            for (const Ref<Object>& object : World::Roots()) object->DestroyNow();
        }
    EXPECT_EQ(world.errors, Words{});
}

TEST_F(PhysicsTest, RaysAndSpheresMeetWhatStandsThereNow) {
    Ref<Object> ground = AddScenery({0, -1, 0}, {100, 2, 100});
    Ref<Object> wolf = AddFighter({0, 0, 0});
    // A second collider on the wolf: the searches below must still list the wolf once.
    wolf->Add<BoxCollider>()->centre = {0, 3, 0};
    const int scene = Layers::Mask("Scene"), enemy = Layers::Mask("Enemy");

    // The direction has a length of 2, yet the ray has to meet the top of the capsule at y 6.
    RayHit hit = Physics::Ray({0, 50, 0}, {0, -2, 0}, 100);
    EXPECT_EQ(hit.object, wolf);
    EXPECT_NEAR(hit.point.y, 6, 0.01f);
    // The mask lets the ray pass through the wolf, and from y 50 to the surface at 0 it is 50.
    EXPECT_NEAR(Physics::Ray({0, 50, 0}, {0, -1, 0}, 100, scene).distance, 50, 0.001f);
    // A reach of 40 ends at y 10, still above the wolf.
    EXPECT_FALSE(Physics::Ray({0, 50, 0}, {0, -1, 0}, 40));
    EXPECT_EQ(Physics::Ray({0, 3, 0}, {0, -1, 0}, 100).object, ground) << "it begins in the wolf";
    EXPECT_NEAR(Physics::Ray({0, 3, -30}, {0, 0, 1}, 100).point.z, -2, 0.01f);

    // The sphere reaches down to y -1, below the surface at 0, so it finds the ground as well as
    // the wolf.
    EXPECT_EQ(Physics::InSphere({0, 3, 5}, 4).size(), 2u);
    EXPECT_EQ(Physics::InSphere({0, 3, 5}, 4, enemy), std::vector{wolf});
    // From z 5 to the wolf's side at z 2 it is 3, just too far for 2.9.
    EXPECT_TRUE(Physics::InSphere({0, 3, 5}, 2.9f, enemy).empty());

    // No frame runs between these changes and the questions: the answers must follow the new poses
    // at once.
    wolf->SetZ(20);
    ground->SetEulerAngles({45, 0, 0});
    EXPECT_EQ(Physics::InSphere({0, 3, 25}, 4, enemy).size(), 1u);
    // The ground turns about its middle at y -1. At z 10 a slope of 45 degrees is 10 lower, and
    // half the thickness of 1, measured straight up, adds the root of 2: about -9.59.
    EXPECT_NEAR(Physics::Ray({0, 50, 10}, {0, -1, 0}, 100, scene).point.y, -11 + std::sqrt(2.f),
                0.001f);
    wolf->Hide();
    EXPECT_TRUE(Physics::InSphere({0, 3, 20}, 4, enemy).empty());
}

TEST(PhysicsAgainTest, TheSameFightGoesTheSameWayTwice) {
    const auto fight = [] {
        // A new stage for each run, so that nothing of the first fight can carry over into the
        // second.
        Stage stage;
        stage.AddScenery({0, -1, 0}, {100, 2, 100});
        std::vector<Ref<Object>> barrels;
        for (int i = 0; i < 12; ++i) {
            barrels.push_back(
                stage.AddFighter({0, 4.f + 5.f * static_cast<float>(i), 0}, "Barrel"));
            barrels.back()->layer = Layers::Number("Scene");  // they tumble over each other
            // Lets them tip over, so that their angles become part of the result too.
            barrels.back()->Get<Body>()->isUpright = false;
        }
        stage.world.Seconds(3);
        std::vector<float> end;
        for (const Ref<Object>& barrel : barrels)
            for (const Vector3 v : {barrel->Position(), barrel->EulerAngles()})
                end.insert(end.end(), {v.x, v.y, v.z});
        return end;
    };
    const std::vector<float> first = fight();
    // Numbers 0 and 2 are x and z of the lowest barrel. Had it stayed in place, two equal runs
    // would prove little.
    EXPECT_GT(std::abs(first[0]) + std::abs(first[2]), 1) << "they should have fallen apart";
    // Compared without tolerance: the same steps in the same order have to give the very same
    // numbers.
    EXPECT_EQ(fight(), first);
}
