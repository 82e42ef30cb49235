// How dangerous and how lively each chapter is: simple drivers play it from the program's real
// start, with real keys, and the table tells what it did to them. Numbers behind the command choose
// chapters, counted from 1.
//
// All shoot and turn to the nearest enemy. The bold one avoids nothing; the careful one also
// drives away from blows that it sees announced. The last one calls two helpers. Nobody falls:
// whoever is nearly beaten is mended, so that a loss above the full HP means a lost level.
#include "Common.h"
#include "LevelRun.h"
#include "combat/Enemy.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

namespace {
struct Kind {
    const char* name;
    bool leavesBlows, usesSkill, callsHelpers = false;
};
constexpr Kind kinds[] = {{"bold", false, false},
                          {"bold, skill", false, true},
                          {"careful", true, false},
                          {"with squad", false, true, true}};
constexpr int startsEach = 8;  // no two are alike

constexpr float reaction = 0.2f;       // until the driver answers what it sees
constexpr float reachOfBlows = 25;     // from the middle of the hero
constexpr float respect = 40;          // nobody drives towards a raised weapon that is so near
constexpr float momentOfBlow = 0.76f;  // of the clip
constexpr float breath = 1.5f;         // between two flights from a corner
constexpr float longestLevel = 600;    // seconds
constexpr float mendBelow = 0.3f;      // of the HP

struct Result {
    float lost = 0, blows = 0, took = 0;
    float emptyFor = 0, emptyInAll = 0;  // without an enemy in the picture
    bool isWon = false;
};

class Driver {
  public:
    Driver(const Kind& kind, int seed) : kind(kind), chance(static_cast<uint64_t>(seed)) {}

    void Steer() {
        const Player& hero = *Data::self->CurPlayer;
        const float threat = kind.leavesBlows && !IsCornered(hero) ? ThreatTo(hero) : 0;
        const bool isFleeing = std::abs(threat) >= 1;
        LevelRun::Hold("J", !isFleeing);  // nobody who shoots drives fast
        LevelRun::Hold("K",
                       kind.usesSkill && Data::self->isAttackMode && Clock::frameCount % 50 < 2);
        LevelRun::Hold("1", kind.callsHelpers && Clock::frameCount % 50 < 2);
        LevelRun::Hold("2", kind.callsHelpers && Clock::frameCount % 50 > 47);
        float way = isFleeing ? -threat : WayToGo(hero);
        if (!isFleeing && way * threat > 0) way = 0;
        LevelRun::Hold("D", way > 0);
        LevelRun::Hold("A", way < 0);
    }

  private:
    // > 0 is right.
    float WayToGo(const Player& hero) {
        if (!ChapterMgr::IsInLockedRoom()) return 1;
        const float z = hero.object.Position().z;
        const Ref<Biont> target = Nearest(z);
        const float way = target ? target->object.Position().z - z : 0;
        const bool isBehind = target && (way > 0) != hero.IsLookRight();
        if (!isBehind) turnsAt = Clock::time + chance.Between(0.5f, 1.5f) * reaction;
        return Clock::time >= turnsAt ? way : 0;
    }
    static Ref<Biont> Nearest(float z) {
        Ref<Biont> nearest;
        float best = std::numeric_limits<float>::max();
        const Data& data = *Data::self;
        for (const LiveList<Biont>* list :
             {&data.curGroundEnemyBionts, &data.curSkyEnemyBionts, &data.curCages}) {
            for (const Ref<Biont>& biont : *list) {
                const float way = std::abs(biont->object.Position().z - z);
                if (biont->isDead || way >= best) continue;
                best = way;
                nearest = biont;
            }
            if (nearest && list != &data.curGroundEnemyBionts) break;
        }
        return nearest;
    }
    // Where a barrier stops his flight he turns and fights.
    bool IsCornered(const Player& hero) {
        if (hero.curMoveSpeed > hero.WalkSpeed && hero.curMoveV3 == Vector3::zero)
            fightsUntil = Clock::time + breath;
        return Clock::time < fightsUntil;
    }
    // Where those stand who raise their weapons: > 0 is right, and 1 or more too near.
    float ThreatTo(const Player& hero) {
        float threat = 0;
        for (const Ref<Biont>& biont : Data::self->curGroundEnemyBionts) {
            const Ref<Enemy> enemy = biont->Get<Enemy>();
            if (!enemy) continue;
            const float way = enemy->object.Position().z - hero.object.Position().z;
            const bool isRaised = !enemy->isDead &&
                                  enemy->curStateType == Enemy::StateEnum::Attack &&
                                  enemy->myAnimator->State().normalizedTime < momentOfBlow;
            double& since = seen[enemy.Get()];
            if (!isRaised || std::abs(way) > respect)
                since = 0;
            else if (since == 0)
                since = Clock::time;
            else if (Clock::time - since >= reaction)
                threat += std::copysign(std::abs(way) < reachOfBlows ? 1.f : 0.1f, way);
        }
        return threat;
    }
    const Kind& kind;
    Random chance;
    double turnsAt = 0, fightsUntil = 0;
    std::map<const Enemy*, double> seen;  // since when each raises its weapon
};

bool IsEnemyInPicture() {
    const Data& data = *Data::self;
    for (const LiveList<Biont>* list : {&data.curGroundEnemyBionts, &data.curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list)
            if (!biont->isDead && biont->GetBeInCamera()) return true;
    return false;
}

Result Play(int chapter, const Kind& kind, int seed) {
    const LevelRun run(seed);
    LevelRun::StartLevel(chapter);
    Result result;
    Driver driver(kind, seed);
    Player& hero = *Data::self->CurPlayer;
    int hp = hero.curHp;
    float empty = 0;
    // Above the clouds others steer: see bench_Pilots.
    const auto isDone = [] { return Data::self->isGameWin || Data::self->beFlyModel; };
    while (!isDone() && result.took < longestLevel) {
        driver.Steer();
        World::Frame();
        result.took += Clock::step;
        if (hero.curHp < hp) {
            ++result.blows;
            result.lost += static_cast<float>(hp - hero.curHp);
        }
        if (static_cast<float>(hero.curHp) < mendBelow * static_cast<float>(hero.maxHp))
            hero.curHp = hero.maxHp;
        hp = hero.curHp;
        const bool isEmpty = !IsEnemyInPicture();
        empty = isEmpty ? empty + Clock::step : 0;
        if (isEmpty) result.emptyInAll += Clock::step;
        result.emptyFor = std::max(result.emptyFor, empty);
    }
    result.isWon = isDone();
    return result;
}

std::FILE* table;

void Report(int chapter) {
    for (const Kind& kind : kinds) {
        Result sum;
        int won = 0;
        for (int seed = 1; seed <= startsEach; ++seed) {
            const Result one = Play(chapter, kind, seed);
            sum.lost += one.lost / startsEach;
            sum.blows += one.blows / startsEach;
            sum.took += one.took / startsEach;
            sum.emptyInAll += one.emptyInAll / startsEach;
            sum.emptyFor = std::max(sum.emptyFor, one.emptyFor);
            won += one.isWon;
        }
        std::fprintf(table, "%7d  %-11s %7.0f %6.0f %8.1f s %5.0f of %.0f s%s\n", chapter + 1,
                     kind.name, sum.lost, sum.blows, sum.emptyFor, sum.emptyInAll, sum.took,
                     won == startsEach ? "" : "  not won");
        std::fflush(table);
    }
}
}  // namespace

int main(int count, char** arguments) {
    table = OnlyTheTable();
    if (!table) return 1;
    std::fprintf(table, "                                    no enemy in the picture\n");
    std::fprintf(table, "chapter  driver      HP lost  blows    longest      in all\n");
    try {
        std::vector<int> chapters;
        for (int i = 1; i < count; ++i) chapters.push_back(std::stoi(arguments[i]) - 1);
        if (chapters.empty()) chapters = {0, 1, 2, 3};
        for (const int chapter : chapters) Report(chapter);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
