// How dangerous the plane stage of a chapter is: simple pilots steer the craft with a real finger,
// and the table tells what it cost them, in the waves and with the boss. The bold one only looks
// for targets, the careful one also leaves the way of what comes. Nobody falls: the craft is mended
// after each hit, so that a loss above its full HP means a lost level. A number behind the command
// chooses the chapter, counted from 1.
#include "Common.h"
#include "LevelRun.h"
#include "bosses/SkyBoss.h"
#include "combat/Bullet0.h"
#include "core/Pool.h"
#include "enemies/sky/FlyEnemyWave.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"

namespace {
constexpr int startsEach = 6;
constexpr float reaction = 0.25f;     // between two looks
constexpr float fastest = 60;         // that a finger drags, in units of the stage a second
constexpr float ahead = 45;           // so far off something counts as coming
constexpr float longestFlight = 400;  // seconds

class Pilot {
  public:
    explicit Pilot(bool isCareful) : isCareful(isCareful) {}

    void Steer() {
        const Vector3 own = FollowC::self->object.Position();
        if (Clock::time >= looksAt) {
            looksAt = Clock::time + reaction;
            wanted = ChoosePlace(own);
        }
        const Vector3 way = MoveTowards(Vector3::zero, wanted - own, fastest * Clock::step);
        const float pixels = Camera::screen.y / FlyShootModel::self->cameraYArea;
        finger += Vector2{way.z, way.y} * pixels;
        // At the edge it lets go, and begins anew in the middle.
        const Vector2 middle = Camera::screen * 0.5f;
        const bool isOut =
            std::abs(finger.x - middle.x) > 500 || std::abs(finger.y - middle.y) > 300;
        if (isOut) finger = middle;
        Input::FeedFinger(0, finger, !isOut);
        LevelRun::Hold("K", Clock::frameCount % 50 < 2);
    }

  private:
    Vector3 ChoosePlace(Vector3 own) const {
        const FlyShootModel& stage = *FlyShootModel::self;
        Vector3 best = own;
        float least = std::numeric_limits<float>::max();
        for (float y = 5; y < stage.cameraYArea; y += 4)
            for (const float z : {12.f, 24.f, 36.f}) {
                const Vector3 place{own.x, stage.cameraLimitY + y, stage.cameraLimitZ + z};
                const float cost = CostOf(place) + 0.01f * Distance(place, own);
                if (cost >= least) continue;
                least = cost;
                best = place;
            }
        return best;
    }
    float CostOf(Vector3 place) const {
        float cost = 0, target = std::numeric_limits<float>::max();
        for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts) {
            const Vector3 way = enemy->bodyCenterV3 - place;
            if (enemy->isDead || way.z < -5) continue;
            target = std::min(target, std::abs(way.y) + 0.1f * way.z);
            if (way.z < ahead && std::abs(way.y) < 10 && !enemy->Get<SkyBoss>())
                cost += Fear(way.z);
        }
        if (!isCareful) cost = 0;
        if (target < 100) cost += 0.02f * target;
        if (!isCareful) return cost;
        for (const Pool::Target& kind : Data::self->objectPool->targets)
            for (const Ref<Object>& thing : kind.spawnObjs) {
                if (!thing || !thing->IsActive()) continue;
                const Vector3 way = thing->Position() - place;
                const Ref<Bullet0> shot = thing->Get<Bullet0>();
                const bool isShot = shot && shot->selfType == Bullet::SelfType::Enemy;
                if (isShot && way.z > -4 && way.z < ahead && std::abs(way.y) < 7)
                    cost += Fear(way.z);
                if (kind.Obj->name == "FallMark" && std::abs(way.z) < 10) cost += 2;
            }
        return cost;
    }
    static float Fear(float way) { return 1.5f - way / ahead; }

    const bool isCareful;
    double looksAt = 0;
    Vector3 wanted;
    Vector2 finger = Camera::screen * 0.5f;
};

struct Result {
    float lostInWaves = 0, waves = 0, lostToBoss = 0, boss = 0;
    bool isWon = false;
};

Result Fly(int chapter, bool isCareful, int seed) {
    const LevelRun run(seed);
    LevelRun::StartLevel(chapter);
    ChapterMgr::self->ShowFlyShootModel();
    while (FlyShootModel::self->curFlyModelState != FlyModelState::Fly_Run) World::Frame();
    Result result;
    Pilot pilot(isCareful);
    FollowC& craft = *FollowC::self;
    const int full = craft.curHp = craft.maxHp;
    while (!Data::self->isGameWin && result.waves + result.boss < longestFlight) {
        pilot.Steer();
        World::Frame();
        const FlyEnemyWave& waves = *FlyShootModel::self->flyEnemyWave;
        const bool last = waves.curEnemyWaveIndex == waves.enemyCreatWaves.size();
        const float lost = static_cast<float>(full - craft.curHp);
        (last ? result.lostToBoss : result.lostInWaves) += lost;
        (last ? result.boss : result.waves) += Clock::step;
        craft.curHp = full;
    }
    result.isWon = Data::self->isGameWin;
    return result;
}
}  // namespace

int main(int count, char** arguments) {
    std::FILE* const table = OnlyTheTable();
    if (!table) return 1;
    const int chapter = count > 1 ? std::stoi(arguments[1]) - 1 : 2;
    std::fprintf(table, "pilot        waves: HP lost   time    boss: HP lost   time\n");
    for (const bool isCareful : {false, true}) {
        Result sum;
        int won = 0;
        for (int seed = 1; seed <= startsEach; ++seed) {
            const Result one = Fly(chapter, isCareful, seed);
            sum.lostInWaves += one.lostInWaves / startsEach;
            sum.waves += one.waves / startsEach;
            sum.lostToBoss += one.lostToBoss / startsEach;
            sum.boss += one.boss / startsEach;
            won += one.isWon;
        }
        std::fprintf(table, "%-8s %18.0f %5.0f s %16.0f %5.0f s%s\n",
                     isCareful ? "careful" : "bold", sum.lostInWaves, sum.waves, sum.lostToBoss,
                     sum.boss, won == startsEach ? "" : "  not won");
        std::fflush(table);
    }
}
