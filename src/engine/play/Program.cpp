#include "engine/play/Program.h"

#include <SDL.h>

#include <csignal>
#include <iostream>
#include <random>
#include <thread>

#include "engine/DataFile.h"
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
// Most often it is why the game can't go on.
std::string firstError;

// A player's terminal shows what goes wrong, the file log.txt beside his progress everything.
void KeepLog() {
    Log::Subscribe([](const std::string& text, const std::string&, Log::Kind kind) {
        if (kind == Log::Kind::Error && firstError.empty()) firstError = text;
    });
    const std::string file = Settings::Folder() + "/log.txt";
    // Where it can't be written stdout is closed by now, and the next socket would take its number.
    if (!std::freopen(file.c_str(), "w", stdout) && !std::freopen("/dev/null", "w", stdout)) return;
    std::setvbuf(stdout, nullptr, _IOLBF, BUFSIZ);
    Log::Subscribe([](const std::string& text, const std::string& stack, Log::Kind kind) {
        if (kind == Log::Kind::Info) return;
        const char* const mark = kind == Log::Kind::Error ? "Error" : "Warning";
        std::printf("%s: %s\n%s", mark, text.c_str(), stack.c_str());
    });
}

// Most players see no terminal.
int Refuse(const std::string& reason) {
    std::cerr << reason << "\n";
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, "Convoy", reason.c_str(), nullptr);
    return 1;
}

std::vector<void (*)()> checks;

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
    // Whoever reads its errors, such as a launcher, may end before the game.
    std::signal(SIGPIPE, SIG_IGN);
    // Two would write over each other's progress.
    const FolderClaim progress(Settings::Folder());
    if (!progress.IsHeld()) return Refuse("The game is open already.");
    KeepLog();
    Random::game.Seed(std::random_device()());
    try {
        Play();
        return 0;
    } catch (const std::exception& error) {
        std::string reason = error.what();
        if (reason.find(firstError) == std::string::npos)
            reason += "\nThe first error: " + firstError;
        return Refuse("Convoy can't go on: " + reason);
    }
}

void Program::CheckFirst(void (*check)()) {
    checks.push_back(check);
}

void Program::Start() {
    if (!Resources::Has("Scenes/Start.xml"))
        throw Error(
            "data/Scenes/Start.xml is missing. The game's folder data/ lies beside it, or where it "
            "is started.");
    for (void (*const check)() : checks) check();
    const SceneLoad load = Scenes::Load("Start");
    while (!load.IsDone()) World::Frame();
    if (load.IsFailed()) throw Error(DataFile::FaultIn("Scenes/Start.xml"));
    World::SetProgramFocus(true);
}

void Program::End() {
    World::Quit();
    Settings::Save();
    // What the game tells at its end may leave, too.
    for (int tried = 0; tried < 25 && Http::KeepSending(); ++tried)
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
}
