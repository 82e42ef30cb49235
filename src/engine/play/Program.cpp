#include "engine/play/Program.h"

#include <SDL.h>

#include <iostream>
#include <random>
#include <thread>

#include "engine/Files.h"
#include "engine/Http.h"
#include "engine/Settings.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/play/Pace.h"
#include "engine/play/WorldDetail.h"
#include "engine/screens/TextField.h"
#include "engine/sound/Audio.h"

namespace {
// A player's terminal shows what goes wrong, the file log.txt beside his progress everything.
void KeepLog() {
    if (!std::freopen((Settings::Folder() + "/log.txt").c_str(), "w", stdout)) return;
    std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);
    Log::Subscribe([](const std::string& text, const std::string& stack, Log::Kind kind) {
        if (kind == Log::Kind::Info) return;
        const char* const mark = kind == Log::Kind::Error ? "Error" : "Warning";
        std::printf("%s: %s\n%s", mark, text.c_str(), stack.c_str());
    });
}

// Told by the date: the steady clock sleeps with the machine. `awakeAt` is when it was last asked.
bool HasSlept(int64_t& awakeAt) {
    constexpr int longestPicture = 10;  // seconds, on the slowest machine
    const int64_t now = Clock::UtcSeconds();
    return now - std::exchange(awakeAt, now) > longestPicture;
}

void Play() {
    Window window;
    const Audio audio;
    const World world;
    Program::Start();
    WorldDetail detail;
    int64_t awakeAt = Clock::UtcSeconds();
    for (Pace pace; !World::IsQuitting();) {
        window.SetTyping(TextField::IsTyping());
        window.Listen();
        if (HasSlept(awakeAt)) World::Wake();
        if (World::IsProgramPaused()) {
            pace = {};
            Http::KeepSending();
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            continue;
        }
        Audio::KeepHeard();
        const double start = Clock::RealTime();
        for (int due = pace.Take(start); due > 0 && !World::IsQuitting(); --due) World::Frame();
        Picture::Draw(pace.Share());
        window.Show();
        if (Window::IsSoftware()) Picture::SetWorldDetail(detail.After(Clock::RealTime() - start));
    }
    Program::End();
}
}  // namespace

int Program::Run() {
    // Two would write over each other's progress.
    const FolderClaim progress(Settings::Folder());
    if (!progress.IsHeld()) {
        constexpr const char* reason = "The game is open already.";
        std::cerr << reason << "\n";
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Convoy", reason, nullptr);
        return 1;
    }
    KeepLog();
    Random::game.Seed(std::random_device()());
    try {
        Play();
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "Convoy can't go on: " << error.what() << "\n";
        return 1;
    }
}

void Program::Start() {
    const SceneLoad load = Scenes::Load("Start");
    while (!load.IsDone()) World::Frame();
    if (load.IsFailed()) throw Error("the game's first scene, data/Scenes/Start.xml, is not there");
    World::SetProgramFocus(true);
}

void Program::End() {
    World::Quit();
    Settings::Save();
    // What the game tells at its end may leave, too.
    for (int tried = 0; tried < 25 && Http::KeepSending(); ++tried)
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
}
