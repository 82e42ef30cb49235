// What a frame of a heavy fight costs without a window: wolves around a jeep that fires and drives
// to and fro, and many of their bombs in the air, beside Bullet alone, which steps as many bodies
// at the same places, where the same kinds meet. Then with the hero's squad and his pet, with all
// kinds of land enemies, and above the clouds, beside hammer wolves alone.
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
// The largest int, so that no fight here uses it up. Anything added to it would overflow, and any
// hit at all leaves less than this, which is how IsOn knows that the hero was struck.
constexpr int unbeatable = std::numeric_limits<int>::max();

// All move about in one view of a level, 100 wide and 30 high.
Vector3 PlaceOf(int number, bool isShot, double time) {
    // The speed depends on the number, from 0.5 to 0.99 radians a second, so that neighbours drift
    // apart and meet others. The place follows from number and time alone: number 0 at time 0 as a
    // shot is at height 15 and z 0.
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
        // `world` is the first member and exists by now, so objects can be made from here on.
        Clock::SetByFrames(0);
        Settings::SetFolder(std::filesystem::temp_directory_path() / "convoy-bench");
        UDataSupport::Instance = std::make_unique<USDKDataSupport>();
        Object::Make("Program")->Add<ToolUpdate>();
        // Data::self is used right below, so these parts have to be placed first.
        for (const char* part : {"Core/Data", "Core/Sounds", "Core/Chapters", "World/Ground"})
            Place(part);
        Data& data = *Data::self;
        // Spawn takes everything from objectPool, so the pools must be there before CallMissing
        // fills the places at the end.
        for (Ref<Pool>* pool : {&data.objectPool, &data.uiPool})
            *pool = Object::Make("Pool")->Add<Pool>();
        const Ref<CameraMgr> camera = Place("World/LevelCamera")->Get<CameraMgr>();
        camera->doorS = camera->doorE = Object::Make("Door");
        camera->Oriwide = 0;
        data.selectChapterI = 1;
        data.isAttackMode = data.beGameRunning = true;
        data.CurPlayer = Place("Car/Jeep")->Get<Vehicle>();
        World::Frame();
        // Set after the first frame, so that nothing which that frame does to the HP remains.
        data.CurPlayer->curHp = unbeatable;
        CallMissing();
    }
    // Call it before TellPlaces and before BulletAlone is made: it adds four members and the pet
    // to `called`, and BulletAlone gets its number of bodies from the places that it is given
    // first.
    void CallHelpers() {
        Place("Core/Squad");
        RabbitMgr::self->attributeAdded = true;  // their bonus would be more than a number holds
        Place("Pet/Leopard")->Get<FollowC>()->curHp = unbeatable;
        for (const int kind : {0, 1, 3, 5}) {
            const Ref<RabbitBase> member = RabbitMgr::self->SummonRabbit(kind);
            member->object.Show();
            member->curHp = unbeatable;
            called.emplace_back(member->object);
        }
        called.emplace_back(FollowC::self->object);
    }
    void Step() {
        Player& hero = *Data::self->CurPlayer;
        // The direction changes every two seconds: at 5 s the remainder is 1, and he drives one
        // way; at 7 s it is 3, and he drives the other.
        hero.SetControlAttack(true);
        // Whoever stands still falls asleep in physics, and costs nothing.
        hero.SetControlMove(true, std::fmod(Clock::time, 4) < 2);
        // Refilled before the frame, so that each frame starts with the full number of shots. The
        // first call throws them all, for the constructor makes none.
        for (size_t i = 0; i < shots.size(); ++i)
            if (!shots[i]) shots[i] = Throw(static_cast<int>(i));
        CallMissing();
        World::Frame();
    }

    // What has ended keeps its last place.
    void TellPlaces(std::vector<Vector3>& fighters, std::vector<Vector3>& bombs) const {
        // The hero comes first, then the wolves, then the helpers. With 40 wolves and 5 helpers
        // there are 46 places, and the first helper is at 41. BulletAlone gives its bodies the
        // same order.
        fighters.resize(1 + wolves.size() + called.size());
        bombs.resize(shots.size());
        fighters[0] = Data::self->CurPlayer->object.Position();
        for (size_t i = 0; i < wolves.size(); ++i)
            if (wolves[i]) fighters[1 + i] = wolves[i]->object.Position();
        for (size_t i = 0; i < called.size(); ++i)
            if (called[i]) fighters[1 + wolves.size() + i] = called[i]->Position();
        for (size_t i = 0; i < shots.size(); ++i)
            if (shots[i]) bombs[i] = shots[i]->Position();
    }
    // True if the hero has been hit at least once and every wolf is there. Step replaces missing
    // wolves before its frame, so one that goes in the last frame makes this false. Without wolves
    // the second half holds by itself.
    bool IsOn() const {
        return Data::self->CurPlayer->curHp < unbeatable &&
               std::ranges::all_of(wolves, [](const Live<Enemy>& wolf) { return bool(wolf); });
    }

  protected:
    // Some kinds burst, or ride through and away.
    void CallMissing() {
        // A place keeps its kind for the whole fight, since the kind follows from the index. With
        // the 21 mixed kinds, place 8 is a captain and 9 its follower, and so are 29 and 30.
        // Because the loop goes upwards, a captain that is missing together with its follower is
        // called first.
        for (size_t i = 0; i < wolves.size(); ++i) {
            if (wolves[i]) continue;
            // Time 0, and not the present: a substitute starts where the first one of its place
            // did.
            const Vector3 place{0, 0, PlaceOf(static_cast<int>(i), false, 0).z};
            wolves[i] = Spawn("Enemy/" + kinds[i % kinds.size()], place)->Get<Enemy>();
            wolves[i]->SpawnInit(false, IdleType::Idle0);
            // After SpawnInit, so that this value is the one that stays.
            wolves[i]->curHp = unbeatable;
        }
    }
    // A copy outside the pool, for what is placed once. Whatever is replaced during the fight goes
    // through Spawn.
    static Ref<Object> Place(const std::string& path) {
        return Object::Copy(Resources::Template(path));
    }
    static Ref<Object> Spawn(const std::string& path, Vector3 place) {
        return Data::self->objectPool->SetSpawn(Resources::Template(path), place);
    }
    static Ref<Object> Throw(int number) {
        const Ref<Object> bomb = Spawn("Shots/WolfBomb", PlaceOf(number, true, Clock::time));
        // Every second bomb is turned round, so that they do not all face the same way.
        if (number % 2) bomb->SetEulerAngles({0, 180, 0});
        return bomb;
    }

    // Declared first, so that it is made before the handles below and destroyed after them.
    World world;
    Kinds kinds;
    std::vector<Live<Enemy>> wolves;
    std::vector<Live<Object>> shots, called;  // his helpers
};

// Flyers of all kinds on their paths around the craft, which fires, and the shots of eyes.
class SkyFight : public Fight {
  public:
    // No wolves and no bombs of the land fight, but its constructor still sets up the world, the
    // data, the pools, the camera and the jeep.
    SkyFight(int flyerCount, int shotCount)
        : Fight(0, 0),
          flyers(static_cast<size_t>(flyerCount)),
          bolts(static_cast<size_t>(shotCount)) {
        Data::self->pathPool = Object::Make("Paths")->Add<Pool>();
        Data::self->beFlyModel = true;
        CameraMgr::self->SetOn(false);
        // Posed by hand, with the camera's own control switched off before.
        CameraMgr::self->object.SetPose({109, 28, 0}, Quaternion::Euler({0, -90, 0}));
        craft = Place("Pet/Leopard")->Get<FollowC>();
        craft->object.SetPosition({0, 28, -26});
        craft->SetFlyControl(true);
    }
    // Hides Fight::Step and does not override it: which one runs depends on the declared type of
    // the variable. Through a Fight& the flyers would be left out.
    void Step() {
        static const char* const kinds[] = {"Glider", "Eye", "Airship", "BallMouth", "ArmouredEye"};
        craft->curHp = unbeatable;
        for (size_t i = 0; i < flyers.size(); ++i) {
            if (flyers[i]) continue;
            // Spreads the flyers along a slanting line, from height 8 at z 50 towards height 48 at
            // z -40. Of 30 flyers, number 15 has the share 0.5 and starts at height 28 and z 5.
            const float share = static_cast<float>(i) / static_cast<float>(flyers.size());
            flyers[i] = Spawn(std::string("Enemy/Sky/") + kinds[i % 5],
                              {0, 8 + 40 * share, 50 - 90 * share});
            // Each new flyer is given its path again, since it may come from the pool.
            flyers[i]->Get<MovePathControl>()->SetInit(
                {{.movePath = Resources::Template("World/Flight/Wave"), .startAngle = {}}});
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

// Fighters stand on the ground and walk through each other; shots meet fighters alone.
class BulletAlone {
  public:
    // Body 0 is the ground, then come the fighters, then the shots. Step counts on this order.
    BulletAlone(const std::vector<Vector3>& fighters, const std::vector<Vector3>& shots) {
        world.setGravity({0, -40, 0});
        Add(ground, &groundShape, fighter);
        // Bullet tests a pair only if each side's mask has the other's group. Fighters leave out
        // their own group, and so pass through each other.
        for (size_t i = 0; i < fighters.size(); ++i) Add(fighter, &capsule, ground | shot);
        for (size_t i = 0; i < shots.size(); ++i) Add(shot, &box, fighter);
        // The box is 10 high from its middle, so its top lies at height 0. Along z it reaches from
        // -300 to 2100.
        Place(*bodies[0], {0, -10, 900});
    }
    // `bodies` is destroyed before `world`, which would then still point to deleted bodies if they
    // were not taken out here.
    ~BulletAlone() {
        for (auto& body : bodies) world.removeRigidBody(body.get());
    }
    // Needs as many places as the constructor got, for the index is not checked. With 41 fighters
    // and 50 shots, the fighters are bodies 1 to 41 and the shots 42 to 91.
    void Step(const std::vector<Vector3>& fighters, const std::vector<Vector3>& shots) {
        size_t next = 1;
        // Bullet places a capsule by its middle. With radius 3 and 6 between the centres of its
        // caps it reaches 6 down, so this lifts its foot to the ground.
        for (const Vector3 place : fighters) Place(*bodies[next++], place + Vector3{0, 6, 0});
        for (const Vector3 place : shots) Place(*bodies[next++], place);
        // With 0 substeps Bullet makes exactly one step of this length, instead of dividing the
        // time into fixed steps of its own.
        world.stepSimulation(Clock::step, 0);
    }

  private:
    // Single bits, so that they can be joined into a mask.
    enum Group { ground = 1, fighter = 2, shot = 4 };

    void Add(Group group, btCollisionShape* shape, int meets) {
        // Serves as the mass: 1 for fighters, which fall and are pushed, and 0 for the others,
        // which Bullet then holds to be static.
        const bool isMoved = group == fighter;
        btRigidBody& body = *bodies.emplace_back(std::make_unique<btRigidBody>(
            btRigidBody::btRigidBodyConstructionInfo(isMoved, nullptr, shape, {1, 1, 1})));
        body.setAngularFactor(0);
        // Replaces the static flag that came with the mass of 0. A kinematic body may be moved by
        // hand, and without a response it reports contacts but pushes nobody.
        if (group == shot)
            body.setCollisionFlags(btCollisionObject::CF_KINEMATIC_OBJECT |
                                   btCollisionObject::CF_NO_CONTACT_RESPONSE);
        // A body that fell asleep would make Bullet look cheaper than it is.
        if (group != ground) body.setActivationState(DISABLE_DEACTIVATION);
        world.addRigidBody(&body, group, meets);
    }
    static void Place(btRigidBody& body, Vector3 place) {
        body.getWorldTransform().setOrigin({place.x, place.y, place.z});
    }

    // The world keeps pointers to the four members before it, and the bodies to the shapes.
    // Members are destroyed in reverse order, so whatever is pointed to must be declared earlier.
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
    btBoxShape groundShape{{40, 10, 1200}}, box{{2, 2, 2}};
    btCapsuleShape capsule{3, 6};
    std::vector<std::unique_ptr<btRigidBody>> bodies;
};

bool Compare(int fighterCount, int shotCount, bool isHelped = false) {
    Fight fight(fighterCount, shotCount);
    if (isHelped) fight.CallHelpers();
    std::vector<Vector3> fighters, shots;
    fight.TellPlaces(fighters, shots);
    BulletAlone bullet(fighters, shots);
    Rounds whole, bare;
    for (int i = 0; i < framesEach; ++i) {
        // The two are timed in turns, frame by frame, so that a disturbance of the machine falls
        // on both. Copying the places between them is not timed.
        whole.Time([&] { fight.Step(); });
        fight.TellPlaces(fighters, shots);
        bare.Time([&] { bullet.Step(fighters, shots); });
    }
    // The median, so that a few slow frames do not change the result.
    const double frame = whole.Median(), alone = bare.Median();
    std::printf("%8d  %5d  %5d   %8.1f us   %8.1f us   %5.2f%s\n", fighterCount, shotCount,
                Space::Get().AwakeCount(), frame, alone, frame / alone,
                isHelped ? "  with squad and pet" : "");
    return fight.IsOn();
}

// The mean, for a burst or a suction costs much in few frames.
double FrameOf(const Kinds& kinds) {
    // Made before the clock is read, so that loading and the first wolves do not count. The first
    // bombs do, since Step throws them.
    Fight fight(40, 50, kinds);
    const double start = WorkedSoFar();
    for (int i = 0; i < framesEach; ++i) fight.Step();
    return (WorkedSoFar() - start) / framesEach;
}

void CompareSky() {
    double land = 0, sky = 0;
    for (int i = 0; i < 3; ++i) {
        land += FrameOf(hammersAlone) / 3;
        // A new one in each round. The land fight of FrameOf is gone by then, so there is one
        // World at a time.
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
    // The first five sizes raise the shots at 40 fighters. The last three, together with the
    // first, raise the fighters at 50 shots.
    std::vector<std::pair<int, int>> sizes{{40, 50},  {40, 100}, {40, 200}, {40, 400},
                                           {40, 800}, {160, 50}, {320, 50}, {640, 50}};
    // Replaces this list alone: the comparisons with helpers, with all kinds and in the sky follow
    // in any case.
    if (count == 3) sizes = {{std::atoi(words[1]), std::atoi(words[2])}};
    std::printf("fighters  shots  awake   whole frame  Bullet alone   ratio\n");
    // Compare has printed its row before it tells whether the fight was still on, so the last row
    // before this message is not to be used.
    for (const auto& [fighters, shots] : sizes)
        if (!Compare(fighters, shots)) {
            std::printf("the fight has ended: there is nothing to measure\n");
            return 1;
        }
    if (!Compare(40, 50, true)) return 1;
    CompareKinds();
    CompareSky();
}
