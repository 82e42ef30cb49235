// How many of its 50 steps a second the game keeps in a fight without a graphics card, on few and
// many cores: with the world always drawn whole, and as finely as there is time. A driver plays a
// level from the program's real start, and is timed from its first closed room on.
#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>

#include "Common.h"
#include "GameRun.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/play/Pace.h"
#include "engine/play/WorldDetail.h"
#include "testdrive/RoadDriver.h"

namespace {
constexpr int chapter = 20;  // more than a driver without upgrades can beat
constexpr double seconds = 12, settling = 4;

struct Played {
    double stepsASecond = 0, enemies = 0;
    float detail = 1;
};

// The game's own clocks move by frames here.
double Now() {
    const auto now = std::chrono::steady_clock::now().time_since_epoch();
    return std::chrono::duration<double>(now).count();
}

Played Play(bool isEased) {
    const Window window(Window::Kind::Unseen);
    const GameRun run(1);
    GameDataSave::AddPassChapterI(chapter + 1, true);
    GameRun::StartLevel(chapter);
    RoadDriver driver({"careful", 1, true, true}, 1);
    Played played;
    const auto step = [&] {
        Data::self->CurPlayer->curHp = Data::self->CurPlayer->maxHp;  // so that the fight goes on
        driver.Steer();
        World::Frame();
    };
    while (!ChapterMgr::IsInLockedRoom()) step();
    WorldDetail detail;
    Pace pace;
    const double begin = Now();
    int steps = 0;
    for (double start = begin; start < begin + seconds; start = Now()) {
        const int due = pace.Take(start);
        for (int i = 0; i < due; ++i) step();
        if (start > begin + settling) {
            steps += due;
            played.enemies += due * Data::self->curGroundEnemyBionts.Count();
        }
        Picture::Draw(pace.Share());
        glFinish();
        if (!isEased) continue;
        played.detail = detail.After(Now() - start);
        Picture::SetWorldDetail(played.detail);
    }
    played.stepsASecond = steps / (seconds - settling);
    played.enemies /= steps;
    return played;
}

// In a process of its own: the driver counts the cores when it starts.
Played PlayOn(int cores, bool isEased) {
    int ends[2];
    if (pipe(ends) != 0) throw Error("no pipe");
    if (fork() == 0) {
        cpu_set_t own;
        CPU_ZERO(&own);
        for (int i = 0; i < cores; ++i) CPU_SET(i, &own);
        sched_setaffinity(0, sizeof own, &own);
        const Played played = Play(isEased);
        _exit(write(ends[1], &played, sizeof played) == sizeof played ? 0 : 1);
    }
    close(ends[1]);
    Played played;
    if (read(ends[0], &played, sizeof played) != sizeof played) throw Error("a game broke off");
    close(ends[0]);
    wait(nullptr);
    return played;
}
}  // namespace

int main() {
    std::FILE* const table = OnlyTheTable();
    std::fprintf(table, "steps a second    whole    eased    drawn at   enemies\n");
    for (const int cores : {2, 4, 8}) {
        const Played whole = PlayOn(cores, false), eased = PlayOn(cores, true);
        std::fprintf(table, "%d cores          %6.1f   %6.1f    %6.2f   %4.1f, %4.1f\n", cores,
                     whole.stepsASecond, eased.stepsASecond, static_cast<double>(eased.detail),
                     whole.enemies, eased.enemies);
        std::fflush(table);
    }
}
