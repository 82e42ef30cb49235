// Plays a level from the program's real start, with real keys and fingers. The play scripts know
// the way to the road: start measurements in the folder above tests/.
#pragma once

#include <unistd.h>

#include <filesystem>

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "engine/Clock.h"
#include "engine/Input.h"
#include "engine/Settings.h"
#include "engine/play/Program.h"
#include "engine/play/Script.h"
#include "engine/screens/Screens.h"
#include "menus/PanelUserPrivacy.h"
#include "player/Player.h"
#include "world/ChapterMgr.h"

// A game of its own, from an empty folder. The same number meets the same chances.
class GameRun {
  public:
    explicit GameRun(int seed)
        : folder(std::filesystem::temp_directory_path() /
                 ("convoy-bench-" + std::to_string(::getpid()))) {
        std::filesystem::remove_all(folder);
        Settings::SetFolder(folder);
        // Whoever drives has agreed to the terms.
        PanelUserPrivacy::SetBePopPanelUserServerPrivacy(true);
        Clock::SetByFrames(0);
        Random::game.Seed(static_cast<uint64_t>(seed));
        world.emplace();
        Program::Start();
        Script::PlayPart("tests/play/parts/title.txt");
    }
    // Closes the game, and opens it again so many seconds later.
    void Restart(int seconds) {
        Input::ReleaseAll();
        Program::End();
        world.reset();
        Clock::SetByFrames(Clock::UtcSeconds() + seconds);
        Settings::Reload();
        world.emplace();
        Program::Start();
        Script::PlayPart("tests/play/parts/quiet.txt");
    }
    ~GameRun() {
        Input::ReleaseAll();
        Program::End();
        world.reset();
        std::filesystem::remove_all(folder);
    }

    static void StartLevel(int chapter) {
        Data::self->selectChapterI = chapter;
        Script::PlayPart("tests/play/parts/road.txt");
        MendHero();
    }
    // Whoever has won a level before has no more protection in the first one: it would hide what
    // happens.
    static void StartUnprotected(int chapter) {
        StartLevel(chapter);
        GameDataSave::AddPassChapterI(chapter + 2, true);
    }
    // Whether this button was there.
    static bool Tap(const std::string& button) {
        const std::optional<Vector2> point = Screens::FindButton(button);
        if (!point) return false;
        Input::FeedFinger(0, *point, true);
        World::Frame();
        World::Frame();
        Input::FeedFinger(0, *point, false);
        World::Frame();
        return true;
    }

  private:
    // The scripts' way mends no more than a new jeep.
    static void MendHero() {
        const Ref<Player> hero = Data::self->CurPlayer;
        if (hero) hero->curHp = hero->maxHp;
    }

    std::filesystem::path folder;
    std::optional<World> world;
};

// The table alone goes out; the game's log goes nowhere.
inline std::FILE* OnlyTheTable() {
    std::FILE* const table = ::fdopen(::dup(STDOUT_FILENO), "w");
    return table && std::freopen("/dev/null", "w", stdout) ? table : nullptr;
}
