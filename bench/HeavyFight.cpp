// What a frame of a heavy fight costs without a window: wolves around a jeep that fires and drives
// to and fro, and many of their bombs in the air, beside as many bodies stepped by Bullet alone.
// Then with the hero's squad and his pet, with all kinds of land enemies, and above the clouds,
// beside hammer wolves alone.
#include <btBulletDynamicsCommon.h>

#include <cstdio>
#include <filesystem>

#include "Common.h"
#include "Measure.h"
#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "core/USDKDataSupport.h"
#include "engine/Settings.h"
#include "engine/physics/Space.h"
#include "player/FollowC.h"
#include "player/RabbitBase.h"
#include "player/Vehicle.h"
#include "world/CameraMgr.h"
#include "world/MovePathControl.h"

namespace {
constexpr int framesEach = 1500;

using Kinds = std::vector<std::string>;
const Kinds hammersAlone{"HammerWolf"};
// A captain comes before its followers.
const Kinds allKinds{"HammerWolf",  "ShieldWolf", "BombWolf",    "KungFuWolf",  "ParachuteWolf",
                     "DrillWolf",   "PanWolf",    "MaceWolf",    "FlagCaptain", "FlagFollower",
                     "CoinGod",     "VacuumWolf", "CyclistWolf", "RamWolf",     "BoxerWolf",
                     "DustbinWolf", "GoldenWolf", "BombMouse",   "Fox",         "BatWolf",
                     "WizardWolf"};
constexpr int unbeatable = std::numeric_limits<int>::max();

// All move about in one view of a level, 100 wide and 30 high.
Vector3 PlaceOf(int number, bool isShot, double time) {
    const float phase = static_cast<float>(time) * (0.5f + 0.01f * static_cast<float>(number % 50));
    const float z = std::sin(phase + static_cast<float>(number) * 1.7f) * 50;
    const float y = isShot ? 15 + std::sin(phase * 1.3f + static_cast<float>(number)) * 15 : 0;
    return {0, y, z};
}

// Nobody dies, and each bomb that has burst is followed by another.
class Fight {
  public:
    Fight(int fighterCount, int shotCount, Kinds kinds = hammersAlone)
        : kinds(std::move(kinds)),
          wolves(static_cast<size_t>(fighterCount)),
          shots(static_cast<size_t>(shotCount)) {
        Clock::SetByFrames(0);
        Settings::SetFolder(std::filesystem::temp_directory_path() / "convoy-bench");
        UDataSupport::Instance = std::make_unique<USDKDataSupport>();
        Object::Make("Program")->Add<ToolUpdate>();
        for (const char* part : {"Core/Data", "Core/Sounds", "Core/Chapters", "World/Ground"})
            Place(part);
        Data& data = *Data::self;
        for (Ref<Pool>* pool : {&data.objectPool, &data.uiPool})
            *pool = Object::Make("Pool")->Add<Pool>();
        const Ref<CameraMgr> camera = Place("World/LevelCamera")->Get<CameraMgr>();
        camera->doorS = camera->doorE = Object::Make("Door");
        camera->Oriwide = 0;
        data.selectChapterI = 1;
        data.isAttackMode = data.beGameRunning = true;
        data.CurPlayer = Place("Car/Jeep")->Get<Vehicle>();
        World::Frame();
        data.CurPlayer->curHp = unbeatable;
        CallMissing();
    }
    // Four helpers and the pet: so many bodies more.
    static constexpr int helpers = 5;
    void CallHelpers() {
        Place("Core/Squad");
        RabbitMgr::self->attributeAdded = true;  // their bonus would be more than a number holds
        Place("Pet/Leopard")->Get<FollowC>()->curHp = unbeatable;
        for (const int kind : {0, 1, 3, 5}) {
            const Ref<RabbitBase> member = RabbitMgr::self->SummonRabbit(kind);
            member->object.Show();
            member->curHp = unbeatable;
        }
    }
    void Step() {
        Player& hero = *Data::self->CurPlayer;
        hero.SetControlAttack(true);
        // Whoever stands still falls asleep in physics, and costs nothing.
        hero.SetControlMove(true, std::fmod(Clock::time, 4) < 2);
        for (size_t i = 0; i < shots.size(); ++i)
            if (!shots[i]) shots[i] = Throw(static_cast<int>(i));
        CallMissing();
        World::Frame();
    }

    bool IsOn() const {
        return Data::self->CurPlayer->curHp < unbeatable &&
               std::ranges::all_of(wolves, [](const Live<Enemy>& wolf) { return bool(wolf); });
    }

  protected:
    // Some kinds burst, or ride through and away.
    void CallMissing() {
        for (size_t i = 0; i < wolves.size(); ++i) {
            if (wolves[i]) continue;
            const Vector3 place{0, 0, PlaceOf(static_cast<int>(i), false, 0).z};
            wolves[i] = Spawn("Enemy/" + kinds[i % kinds.size()], place)->Get<Enemy>();
            wolves[i]->SpawnInit(false, IdleType::Idle0);
            wolves[i]->curHp = unbeatable;
        }
    }
    static Ref<Object> Place(const std::string& path) {
        return Object::Copy(Resources::Template(path));
    }
    static Ref<Object> Spawn(const std::string& path, Vector3 place) {
        return Data::self->objectPool->SetSpawn(Resources::Template(path), place);
    }
    static Ref<Object> Throw(int number) {
        const Ref<Object> bomb = Spawn("Shots/WolfBomb", PlaceOf(number, true, Clock::time));
        if (number % 2) bomb->SetEulerAngles({0, 180, 0});
        return bomb;
    }

    World world;
    Kinds kinds;
    std::vector<Live<Enemy>> wolves;
    std::vector<Live<Object>> shots;
};

// Flyers of all kinds on their paths around the craft, which fires, and the shots of eyes.
class SkyFight : public Fight {
  public:
    SkyFight(int flyerCount, int shotCount)
        : Fight(0, 0),
          flyers(static_cast<size_t>(flyerCount)),
          bolts(static_cast<size_t>(shotCount)) {
        Data::self->pathPool = Object::Make("Paths")->Add<Pool>();
        Data::self->beFlyModel = true;
        CameraMgr::self->SetOn(false);
        CameraMgr::self->object.SetPose({109, 28, 0}, Quaternion::Euler({0, -90, 0}));
        craft = Place("Pet/Leopard")->Get<FollowC>();
        craft->object.SetPosition({0, 28, -26});
        craft->SetFlyControl(true);
    }
    void Step() {
        static const char* const kinds[] = {"Glider", "Eye", "Airship", "BallMouth", "ArmouredEye"};
        craft->curHp = unbeatable;
        for (size_t i = 0; i < flyers.size(); ++i) {
            if (flyers[i]) continue;
            const float share = static_cast<float>(i) / static_cast<float>(flyers.size());
            flyers[i] = Spawn(std::string("Enemy/Sky/") + kinds[i % 5],
                              {0, 8 + 40 * share, 50 - 90 * share});
            flyers[i]->Get<MovePathControl>()->SetInit(
                {{.movePath = Resources::Template("World/Flight/Wave")}});
        }
        for (size_t i = 0; i < bolts.size(); ++i)
            if (!bolts[i]) {
                bolts[i] =
                    Spawn("Shots/Sky/EyeBolt", PlaceOf(static_cast<int>(i), true, Clock::time));
                bolts[i]->SetEulerAngles({0, 180, 0});
            }
        World::Frame();
    }

  private:
    std::vector<Live<Object>> flyers, bolts;
    Ref<FollowC> craft;
};

class BulletAlone {
  public:
    BulletAlone(int fighterCount, int shotCount) : fighterCount(fighterCount) {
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
            const bool isShot = static_cast<int>(i) > fighterCount;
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
    int fighterCount;
};

bool Compare(int fighters, int shots, bool isHelped = false) {
    BulletAlone bullet(fighters + (isHelped ? Fight::helpers : 0), shots);
    Fight fight(fighters, shots);
    if (isHelped) fight.CallHelpers();
    const double bare = Measure([&] { bullet.Step(); }, framesEach);
    const double frame = Measure([&] { fight.Step(); }, framesEach);
    std::printf("%8d  %5d  %5d   %8.1f us   %8.1f us   %5.2f%s\n", fighters, shots,
                Space::Get().AwakeCount(), frame, bare, frame / bare,
                isHelped ? "  with squad and pet" : "");
    return fight.IsOn();
}

// The mean, for a burst or a suction costs much in few frames.
double FrameOf(const Kinds& kinds) {
    Fight fight(40, 50, kinds);
    const double start = WorkedSoFar();
    for (int i = 0; i < framesEach; ++i) fight.Step();
    return (WorkedSoFar() - start) / framesEach;
}

void CompareSky() {
    double land = 0, sky = 0;
    for (int i = 0; i < 3; ++i) {
        land += FrameOf(hammersAlone) / 3;
        SkyFight fight(30, 60);
        const double start = WorkedSoFar();
        for (int frame = 0; frame < framesEach; ++frame) fight.Step();
        sky += (WorkedSoFar() - start) / framesEach / 3;
    }
    std::printf(
        "40 hammer wolves and 50 shots: %.1f us, 30 flyers and 60 shots: %.1f us, ratio %.2f\n",
        land, sky, sky / land);
}

void CompareKinds() {
    // In turns, so that a busy machine disturbs both.
    double hammers = 0, mixed = 0;
    for (int i = 0; i < 3; ++i) {
        hammers += FrameOf(hammersAlone) / 3;
        mixed += FrameOf(allKinds) / 3;
    }
    std::printf("\n40 hammer wolves: %.1f us, 40 of all kinds: %.1f us, ratio %.2f\n", hammers,
                mixed, mixed / hammers);
}
}  // namespace

// Measures the usual sizes, or the one that is named: `bench_HeavyFight FIGHTERS SHOTS`.
int main(int count, char** words) {
    std::vector<std::pair<int, int>> sizes{{40, 50},  {40, 100}, {40, 200}, {40, 400},
                                           {40, 800}, {160, 50}, {320, 50}, {640, 50}};
    if (count == 3) sizes = {{std::atoi(words[1]), std::atoi(words[2])}};
    std::printf("fighters  shots  awake   whole frame  Bullet alone   ratio\n");
    for (const auto& [fighters, shots] : sizes)
        if (!Compare(fighters, shots)) {
            std::printf("the fight has ended: there is nothing to measure\n");
            return 1;
        }
    if (!Compare(40, 50, true)) return 1;
    CompareKinds();
    CompareSky();
}
