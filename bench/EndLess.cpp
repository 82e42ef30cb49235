// How many waves of an endless run two drivers with a new jeep get through, from the program's real
// start and with real keys. The one who only shoots has to fall in the third to the sixth wave, the
// one who turns and uses the skill in the eighth to the twelfth. A "!" stands behind each who
// doesn't. Numbers behind the command are the starts to play, instead of 1 to 5.
#include <sys/wait.h>

#include "Common.h"
#include "Driver.h"
#include "menus/BtnEndless.h"
#include "world/EndLessModeMgr.h"

namespace {
struct Bot {
    const char* name;
    bool turns;    // and uses the skill
    int from, to;  // waves in which it should fall
};
constexpr Bot bots[] = {{"only shoots", false, 3, 6}, {"turns, uses skill", true, 8, 12}};
constexpr float longestRun = 1200;  // seconds

// At a supply station: a repair, if the coins last.
void LeaveStation() {
    if (Clock::timeScale > 0) return;
    LevelRun::Tap("btnRepair");
    for (int i = 0; i < 100 && Clock::timeScale == 0; ++i) World::Frame();
    LevelRun::Tap("btnBack");
}

// The wave in which it falls.
int Play(const Bot& bot, int seed, float& time) {
    const LevelRun run(seed);
    GameDataSave::AddPassChapterI(7, true);
    LevelRun::StartLevel(0);
    Object::Make("Start")->Add<BtnEndless>()->btnWujin();
    for (int i = 0; i < 100; ++i) World::Frame();
    Driver driver({bot.name, false, true, false}, seed);
    const Data& data = *Data::self;
    for (; time < longestRun; time += Clock::step) {
        const Ref<Player> hero = data.CurPlayer;
        if (data.isGameOver || (hero && hero->isDead)) break;
        if (hero && bot.turns) driver.Steer();
        if (hero && !bot.turns) {
            LevelRun::Hold("J", true);
            LevelRun::Hold("D", !data.isAttackMode);
        }
        LeaveStation();
        World::Frame();
    }
    return EndLessModeMgr::Instance()->waveNum;
}

int PlayInto(std::FILE* table, const Bot& bot, int seed) {
    float time = 0;
    const int wave = Play(bot, seed, time);
    const bool isRight = wave >= bot.from && wave <= bot.to;
    std::fprintf(table, "%-17s start %d: falls in wave %2d%c after %4.0f s\n", bot.name, seed, wave,
                 isRight ? ' ' : '!', static_cast<double>(time));
    std::fflush(table);
    return isRight ? 0 : 1;
}
}  // namespace

int main(int count, char** arguments) {
    std::FILE* const table = OnlyTheTable();
    if (!table) return 1;
    std::vector<int> seeds{1, 2, 3, 4, 5};
    if (count > 1) seeds.clear();
    for (int i = 1; i < count; ++i) seeds.push_back(std::stoi(arguments[i]));
    bool isAsWanted = true;
    for (const Bot& bot : bots) {
        std::vector<pid_t> players;
        for (const int seed : seeds) {
            players.push_back(::fork());  // there is only one game in a process
            if (players.back() == 0) ::_exit(PlayInto(table, bot, seed));
        }
        for (const pid_t player : players) {
            int status = 1;
            isAsWanted &= ::waitpid(player, &status, 0) == player && status == 0;
        }
    }
    return isAsWanted ? 0 : 1;
}
