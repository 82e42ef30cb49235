// How dangerous the plane stage of a chapter is: simple pilots steer the craft with a real finger,
// and the table tells what it cost them, in the waves and with the boss. The idle one never touches
// the screen, the bold one only looks for targets, the careful one also leaves the way of what
// comes. Nobody falls: the craft is mended after each hit, so that a loss above its full HP means a
// lost level. A number behind the command
// chooses the chapter, counted from 1.
#include "Common.h"
#include "GameRun.h"
#include "enemies/sky/FlyEnemyWave.h"
#include "player/FollowC.h"
#include "testdrive/Pilot.h"
#include "world/FlyShootModel.h"

namespace {
constexpr int startsEach = 6;
constexpr float longestFlight = 400;  // seconds

enum class Habit { Idle, Bold, Careful };

struct Result {
    float lostInWaves = 0, waves = 0, lostToBoss = 0, boss = 0;
    bool isWon = false;
};

Result Fly(int chapter, Habit habit, int seed) {
    const GameRun run(seed);
    GameRun::StartUnprotected(chapter);
    ChapterMgr::self->ShowFlyShootModel();
    while (FlyShootModel::self->curFlyModelState != FlyModelState::Fly_Run) World::Frame();
    Result result;
    Pilot pilot(habit == Habit::Careful ? 1 : 0, seed);
    FollowC& craft = *FollowC::self;
    const int full = craft.curHp = craft.maxHp;
    while (!Data::self->isGameWin && result.waves + result.boss < longestFlight) {
        if (habit != Habit::Idle) pilot.Steer();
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
    for (const auto& [name, habit] :
         {std::pair{"idle", Habit::Idle}, {"bold", Habit::Bold}, {"careful", Habit::Careful}}) {
        Result sum;
        int won = 0;
        for (int seed = 1; seed <= startsEach; ++seed) {
            const Result one = Fly(chapter, habit, seed);
            sum.lostInWaves += one.lostInWaves / startsEach;
            sum.waves += one.waves / startsEach;
            sum.lostToBoss += one.lostToBoss / startsEach;
            sum.boss += one.boss / startsEach;
            won += one.isWon;
        }
        std::fprintf(table, "%-8s %18.0f %5.0f s %16.0f %5.0f s%s\n", name, sum.lostInWaves,
                     sum.waves, sum.lostToBoss, sum.boss, won == startsEach ? "" : "  not won");
        std::fflush(table);
    }
}
