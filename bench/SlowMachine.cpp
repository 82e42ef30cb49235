// How many of its 50 steps a second the game keeps in a busy level without a graphics card, on few
// and many cores: with the world always drawn whole, and as finely as there is time.
#include <sched.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>

#include "Common.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Gl.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/play/Pace.h"
#include "engine/play/WorldDetail.h"

namespace {
constexpr double seconds = 10, settling = 4;

struct Played {
    double stepsASecond = 0;
    float detail = 1;
};

Played Play(bool isEased) {
    const World world;
    Resources::SetFolder("data");
    const Window window(Window::Kind::Unseen);
    Scenes::Load("LookLevel");
    WorldDetail detail;
    Played played;
    Pace pace;
    const double begin = Clock::RealTime();
    int steps = 0;
    for (double start = begin; start < begin + seconds; start = Clock::RealTime()) {
        const int due = pace.Take(start);
        for (int i = 0; i < due; ++i) World::Frame();
        if (start > begin + settling) steps += due;
        Picture::Draw(pace.Share());
        glFinish();
        if (!isEased) continue;
        played.detail = detail.After(Clock::RealTime() - start);
        Picture::SetWorldDetail(played.detail);
    }
    played.stepsASecond = steps / (seconds - settling);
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
    std::printf("steps a second    whole    eased    drawn at\n");
    for (const int cores : {2, 4, 8}) {
        const Played whole = PlayOn(cores, false), eased = PlayOn(cores, true);
        std::printf("%d cores          %6.1f   %6.1f    %6.2f\n", cores, whole.stepsASecond,
                    eased.stepsASecond, static_cast<double>(eased.detail));
    }
}
