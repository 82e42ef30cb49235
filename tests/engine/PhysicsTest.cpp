#include "engine/physics/Physics.h"

#include "engine/TestWorld.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace {
// Writes down what it is told, such as "enter Wolf".
class Witness : public Component {
  public:
    std::vector<std::string> heard;
    std::function<void(Object&)> atEnter;

    void OnTriggerEnter(Object& other) override {
        heard.push_back("enter " + other.name);
        if (atEnter) atEnter(other);
    }
    void OnTriggerStay(Object& other) override { heard.push_back("stay " + other.name); }
    void OnTriggerExit(Object& other) override { heard.push_back("exit " + other.name); }
    void OnContactEnter(Object& other) override { heard.push_back("hit " + other.name); }
    void OnContactStay(Object& other) override { heard.push_back("lean " + other.name); }
};
BIND(Witness, Component) {}

using Words = std::vector<std::string>;

class PhysicsTest : public testing::Test {
  protected:
    TestWorld world;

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
        capsule->centre = {0, 3, 0};
        object->SetPosition(place);
        return object;
    }
    // A box of 2 that hangs in the air.
    Ref<Object> AddShot(Vector3 place, const std::string& name = "Shot") {
        Ref<Object> object = world.Add<Body, BoxCollider, Witness>(name);
        object->Get<Body>()->useGravity = false;
        object->Get<BoxCollider>()->isTrigger = true;
        object->Get<BoxCollider>()->size = Vector3::one * 2;
        object->SetPosition(place);
        return object;
    }
};
}  // namespace

TEST_F(PhysicsTest, BodiesFallOnSceneryAndPassFighters) {
    AddScenery({0, -1, 0}, {100, 2, 100});
    Ref<Object> wolf = AddFighter({0, 10, 0}), other = AddFighter({0, 3, 0.5f}, "Pig");
    world.Seconds(2);
    EXPECT_NEAR(wolf->Position().y, 0, 0.1f);
    EXPECT_NEAR(other->Position().y, 0, 0.1f);
    EXPECT_NEAR(wolf->Position().z, 0, 0.01f);
}
