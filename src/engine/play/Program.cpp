#include "engine/play/Program.h"

#include <iostream>
#include <random>
#include <thread>

#include "engine/Settings.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/play/Pace.h"
#include "engine/sound/Audio.h"

namespace {
void Play() {
    Window window;
    const Audio audio;
    const World world;
    Program::Start();
    for (Pace pace; !World::IsQuitting();) {
        window.Listen();
        if (World::IsProgramPaused()) {
            pace = {};
            std::this_thread::sleep_for(std::chrono::milliseconds(20));
            continue;
        }
        for (int due = pace.Take(Clock::RealTime()); due > 0 && !World::IsQuitting(); --due)
            World::Frame();
        Picture::Draw(pace.Share());
        window.Show();
    }
    Program::End();
}
}  // namespace

int Program::Run() {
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
}
