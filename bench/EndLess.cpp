// How many waves of an endless run a driver who turns and uses his skill gets through, from the
// program's real start and with real keys: with a new jeep, with what he has half-way and at the
// end of the journey, and with the dearest vehicle. A "!" stands behind each who falls
// earlier or later than he should. Numbers behind the command are the starts to play, instead of 1
// to 5.
#include <sys/wait.h>

#include "Common.h"
#include "GameRun.h"
#include "core/ItemID.h"
#include "menus/BtnEndless.h"
#include "menus/PanelEndLessGetTreasure.h"
#include "testdrive/Keys.h"
#include "testdrive/RoadDriver.h"
#include "world/EndLessModeMgr.h"

namespace {
struct Bot {
    const char* name;
    int chapters;  // won before
    int car;
    int vehicle, driver, pet;  // levels
    int from, to;              // waves in which he should fall
};
constexpr int dearest = 8;
constexpr Bot bots[] = {{"a new jeep", 1, 0, 0, 0, 0, 4, 6},
                        {"half-way", 12, 0, 6, 7, 6, 9, 11},
                        {"the journey's end", 25, 0, 13, 16, 14, 12, 14},
                        {"the dearest", 25, dearest, 13, 16, 14, 18, 21}};
constexpr float longestRun = 3600;  // seconds

// Whoever comes out of a treasure box is taken along. At a supply station: a repair, if the coins
// last.
void LeaveStation() {
    if (PanelEndLessGetTreasure::bePanelActive()) GameRun::Tap("btnGet");
    if (Clock::timeScale > 0) return;
    GameRun::Tap("btnRepair");
    for (int i = 0; i < 100 && Clock::timeScale == 0; ++i) World::Frame();
    GameRun::Tap("btnBack");
}

void Equip(const Bot& bot) {
    const std::pair<Role, int> levels[] = {{{RoleType::T_Car, bot.car}, bot.vehicle},
                                           {{RoleType::T_Sheep, 0}, bot.driver},
                                           {{RoleType::T_Pet, 0}, bot.pet}};
    for (const auto& [role, level] : levels) {
        if (!GameDataSave::BeHas(role.roleType, role.roleI))
            GameDataSave::BuyRole(role.roleType, role.roleI);
        for (int i = 0; i < level; ++i) GameDataSave::AddLevel(role.roleType, role.roleI);
        Data::self->UpdateLvRoleHp(role.roleType, role.roleI, false);
    }
    Data::self->curCarI = bot.car;
}

// The wave in which he falls.
int Play(const Bot& bot, int seed, float& time) {
    const GameRun run(seed);
    GameDataSave::AddPassChapterI(bot.chapters, true);
    GameRun::StartLevel(0);
    Equip(bot);
    Object::Make("Start")->Add<BtnEndless>()->btnWujin();
    for (int i = 0; i < 100; ++i) World::Frame();
    RoadDriver driver({bot.name, 0, true, false}, seed);
    const Data& data = *Data::self;
    for (; time < longestRun; time += Clock::step) {
        const Ref<Player> hero = data.CurPlayer;
        if (data.isGameOver || (hero && hero->isDead)) break;
        if (hero) driver.Steer();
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
