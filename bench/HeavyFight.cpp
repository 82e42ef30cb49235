// What a frame of a heavy fight costs without a window: 40 fighters and many shots over solid
// ground, beside the same bodies stepped by Bullet alone.
#include <btBulletDynamicsCommon.h>

#include <chrono>
#include <cstdio>

#include "Common.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace {
constexpr int fighterCount = 40, framesEach = 1500;

// All move about in one view of a level, 100 wide and 30 high.
Vector3 PlaceOf(int number, bool isShot, double time) {
    const float phase = static_cast<float>(time) * (0.5f + 0.01f * static_cast<float>(number % 50));
    const float z = std::sin(phase + static_cast<float>(number) * 1.7f) * 50;
    const float y = isShot ? 15 + std::sin(phase * 1.3f + static_cast<float>(number)) * 15 : 0;
    return {0, y, z};
}

class Fighter : public Component {
  public:
    int number = 0;
    void OnFrame() override { object.SetZ(PlaceOf(number, false, Clock::time).z); }
};
BIND(Fighter, Component) {}

class Shot : public Component {
  public:
    int number = 0, hits = 0;
    void OnFrame() override { object.SetPosition(PlaceOf(number, true, Clock::time)); }
    void OnTriggerEnter(Object&) override { ++hits; }
};
BIND(Shot, Component) {}

// A walk of two parts, over and over.
struct Walk {
    ClipSet clips;
    AnimatorGraph graph;

    Walk() {
        clips.parts = "Body Head";
        AnimationClip& clip = clips.clips.emplace_back();
        clip.name = "walk";
        clip.loop = true;
        AnimationClip::Part body, head;
        body.name = "Body";
        body.y = "0:0 .5:1 1:0";
        head.name = "Head";
        head.pitch = "0:0 .5:20 1:0";
        clip.parts = {body, head};
        clips.OnLoaded();
        graph.clips = &clips;
        AnimatorGraph::State& state = graph.states.emplace_back();
        state.name = state.clip = "walk";
        graph.OnLoaded();
    }
};

class Fight {
  public:
    explicit Fight(int shotCount) {
        Clock::SetByFrames(0);
        Ref<Object> ground = Object::Make("Ground");
        ground->layer = Layers::Number("Scene");
        ground->Add<BoxCollider>()->size = {100, 10, 1000};
        ground->SetY(-5);
        for (int i = 0; i < fighterCount; ++i) {
            Ref<Object> object = Object::Make("Fighter");
            object->layer = Layers::Number("Enemy");
            object->Add<Fighter>()->number = i;
            Animate(object);
            object->Add<Body>();
            Ref<CapsuleCollider> capsule = object->Add<CapsuleCollider>();
            capsule->radius = 3;
            capsule->height = 10;
            capsule->centre = {0, 5, 0};
            object->SetPosition(PlaceOf(i, false, 0));
        }
        for (int i = 0; i < shotCount; ++i) {
            Ref<Object> object = Object::Make("Shot");
            object->Add<Shot>()->number = i;
            Animate(object);
            object->Add<Body>()->useGravity = false;
            Ref<BoxCollider> box = object->Add<BoxCollider>();
            box->isTrigger = true;
            box->size = {2, 2, 4};
            object->SetPosition(PlaceOf(i, true, 0));
        }
    }
    void Step() { World::Frame(); }

  private:
    void Animate(Ref<Object> object) {
        Object::Make("Head", Object::Make("Body", object));
        object->Add<Animator>()->graph = &walk.graph;
    }

    Walk walk;
    World world;
};

class BulletAlone {
  public:
    explicit BulletAlone(int shotCount) {
        world.setGravity({0, -40, 0});
        Add(0, &groundShape, {0, -5, 0});
        for (int i = 0; i < fighterCount; ++i) {
            Add(1, &capsule, PlaceOf(i, false, 0) + Vector3{0, 5, 0});
            bodies.back()->setAngularFactor(0);
        }
        for (int i = 0; i < shotCount; ++i) {
            Add(0, &box, PlaceOf(i, true, 0));
            bodies.back()->setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT |
                                             btCollisionObject::CF_NO_CONTACT_RESPONSE);
        }
        for (auto& body : bodies) {
            body->setActivationState(DISABLE_DEACTIVATION);
            world.addRigidBody(body.get());
        }
    }
    ~BulletAlone() {
        for (auto& body : bodies) world.removeRigidBody(body.get());
    }
    void Step() {
        time += Clock::step;
        for (size_t i = 1; i < bodies.size(); ++i) {
            const bool isShot = i > fighterCount;
            const int number = static_cast<int>(i) - (isShot ? fighterCount + 1 : 1);
            btTransform pose = bodies[i]->getWorldTransform();
            const Vector3 place = PlaceOf(number, isShot, time);
            pose.getOrigin().setZ(place.z);
            if (isShot) pose.getOrigin().setY(place.y);
            bodies[i]->setWorldTransform(pose);
        }
        world.stepSimulation(Clock::step, 0);
    }

  private:
    void Add(float mass, btCollisionShape* shape, Vector3 place) {
        btRigidBody::btRigidBodyConstructionInfo info(mass, nullptr, shape, {1, 1, 1});
        info.m_startWorldTransform.setIdentity();
        info.m_startWorldTransform.setOrigin({place.x, place.y, place.z});
        bodies.push_back(std::make_unique<btRigidBody>(info));
    }

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
    btBoxShape groundShape{{50, 5, 500}}, box{{1, 1, 2}};
    btCapsuleShape capsule{3, 4};
    std::vector<std::unique_ptr<btRigidBody>> bodies;
    double time = 0;
};

// The median, in microseconds: other programs disturb single frames.
template <class Stage>
double Measure(Stage& stage) {
    std::vector<double> times;
    for (int i = 0; i < framesEach; ++i) {
        const auto start = std::chrono::steady_clock::now();
        stage.Step();
        times.push_back(
            std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start)
                .count());
    }
    std::nth_element(times.begin(), times.begin() + framesEach / 2, times.end());
    return times[framesEach / 2];
}
}  // namespace

int main() {
    std::printf("shots   whole frame  Bullet alone   ratio\n");
    for (const int shots : {50, 100, 200, 400, 800}) {
        BulletAlone bullet(shots);
        Fight fight(shots);
        const double bare = Measure(bullet), frame = Measure(fight);
        std::printf("%5d   %8.1f us   %8.1f us   %5.2f\n", shots, frame, bare, frame / bare);
    }
}
