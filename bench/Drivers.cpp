// How dangerous and how lively each chapter is: simple drivers play it from the program's real
// start, with real keys, and the table tells what it did to them. Numbers behind the command choose
// chapters, counted from 1.
//
// All shoot and turn to the nearest enemy. The bold one avoids nothing; the careful one also
// drives away from blows that it sees announced. The last one calls two helpers. Nobody falls:
// whoever was hit is mended at once, so that a loss above the full HP means a lost level.
#include "Common.h"
#include "GameRun.h"
#include "combat/Enemy.h"
#include "testdrive/RoadDriver.h"

namespace {
constexpr Habits kinds[] = {{"bold", 0, false, false},
                            {"bold, skill", 0, true, false},
                            {"careful", 1, false, false},
                            {"with squad", 0, true, true}};
constexpr int startsEach = 8;  // no two are alike

constexpr float longestLevel = 600;  // seconds

struct Result {
    float lost = 0, blows = 0, took = 0;
    float emptyFor = 0, emptyInAll = 0;  // without an enemy in the picture
    bool isWon = false;
};

bool IsEnemyInPicture() {
    const Data& data = *Data::self;
    for (const LiveList<Biont>* list : {&data.curGroundEnemyBionts, &data.curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list)
            if (!biont->isDead && biont->GetBeInCamera()) return true;
    return false;
}

Result Play(int chapter, const Habits& kind, int seed) {
    const GameRun run(seed);
    GameRun::StartUnprotected(chapter);
    Result result;
    RoadDriver driver(kind, seed);
    float empty = 0;
    // Above the clouds others steer: see bench_Pilots.
    const auto isDone = [] { return Data::self->isGameWin || Data::self->beFlyModel; };
    while (!isDone() && result.took < longestLevel) {
        driver.Steer();
        World::Frame();
        result.took += Clock::step;
        Player& hero = *Data::self->CurPlayer;  // he may have changed vehicles
        if (const int lost = hero.maxHp - hero.curHp; lost > 0) {
            ++result.blows;
            result.lost += static_cast<float>(lost);
            hero.curHp = hero.maxHp;
        }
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
    for (const Habits& kind : kinds) {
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
