// Whether the journey through all chapters is as hard as it is meant to be. Three drivers play each
// from the program's real start, with real keys: the careless one drives and shoots and avoids
// nothing, the careful one leaves what is announced, and uses skill and helpers, and the ordinary
// one does so too, but overlooks half of it. All have the jeep, with the upgrades that the
// journey's pay allows (Upgrades.h): they stand below them. Who falls has lost. A "!" stands behind
// each figure outside its range, and then the program fails.
//
// Numbers behind the command choose chapters, counted from 1. "seeds=2" plays fewer starts than
// five, "jobs=1" fewer at a time than four. "plain" lets the careful driver try without upgrades,
// which has to fail from the tenth chapter on, and "car=2" with another vehicle than the jeep: he
// has to win with each of them, from 1 to 8.
//
// "purses" tells instead what three players earn and buy on the whole journey (Purses.h);
// "purses=2" only the second one.
#include <sys/wait.h>

#include "Common.h"
#include "GameRun.h"
#include "Purses.h"
#include "Upgrades.h"
#include "player/FollowC.h"
#include "testdrive/LevelDriver.h"

namespace {
constexpr const Habits &careless = LevelDriver::careless, &ordinary = LevelDriver::ordinary,
                       &careful = LevelDriver::careful;
constexpr float longestLevel = 500, longestLoading = 1;  // seconds

constexpr int chaptersOfLand = 5;
// What a careful driver takes, in seconds, give or take a fifth.
constexpr float times[] = {180, 140, 220, 160, 180, 130, 160, 140, 160, 190, 140, 170, 150,
                           170, 200, 150, 160, 190, 180, 210, 190, 190, 230, 170, 240};
// Percent of the HP that are left to him, by land.
struct Range {
    float from, to;
    bool Has(float value) const { return value >= from && value <= to; }
};
constexpr Range leftToCareful[] = {{70, 90}, {55, 80}, {45, 70}, {35, 60}, {25, 50}};
// Nothing hurts a beginner's helpers in the second chapter: whoever calls them may keep all.
constexpr int lessonOfHelpers = 2;
constexpr Range leftToCareless{15, 50};  // in the second to the fourth chapter
// To the ordinary one where he wins: it falls evenly from a land's first chapter to its last one,
// give or take `unevenness`.
constexpr Range leftToOrdinary[] = {{82, 70}, {75, 50}, {67, 45}, {56, 37}, {47, 30}};
constexpr float unevenness = 12;
// The share of his starts that he wins at least, by land, and with the bosses of the last two.
constexpr float winsOfOrdinary[] = {0.95f, 0.95f, 0.9f, 0.9f, 0.85f}, winsOverLastBosses = 0.75f;
constexpr int firstWithUpgrades = 10;

struct Options {
    int seeds = 5, jobs = 4;
    int car = 0;
    bool isPlain = false;
    std::optional<int> purses;  // of one player, from 1; 0: of all
    std::vector<int> chapters;
};

struct Result {
    float time = 0, left = 1;  // seconds, and the share of the HP
    float loading = 0;         // seconds of work until the level begins
    bool isWon = false;
};

// The share of the HP that is left. Who takes another vehicle on the way, or goes on above the
// clouds, has come through by the least that was left of any. A vehicle on trial takes no harm.
class Health {
  public:
    float Left() {
        const Player& hero = *Data::self->CurPlayer;
        const bool isFlying = Data::self->beFlyModel;
        if (isFlying || !hero.IsShiYong)
            Measure(isFlying ? static_cast<const Biont&>(*FollowC::self) : hero);
        float least = 1;
        for (const auto& [fighter, share] : shares) least = std::min(least, share.left);
        return least;
    }

  private:
    struct Share {
        float left = 1;
        int most = 0;  // helpers may add to it
    };
    void Measure(const Biont& fighter) {
        Share& share = shares[&fighter];
        share.most = std::max({share.most, fighter.curHp, fighter.maxHp});
        share.left = static_cast<float>(fighter.curHp) / static_cast<float>(share.most);
    }
    std::map<const Biont*, Share> shares;
};

Result Play(int chapter, const Habits& habits, int seed, const Options& options) {
    const GameRun run(seed);
    Result result;
    if (!options.isPlain) Upgrades::Expected(chapter).Give(options.car);
    GameDataSave::AddPassChapterI(chapter + 1, true);
    const std::clock_t start = std::clock();
    GameRun::StartLevel(chapter);
    LevelDriver driver(habits, seed);
    Health health;
    result.loading = static_cast<float>(std::clock() - start) / CLOCKS_PER_SEC;
    const Data& data = *Data::self;
    while (!data.isGameWin && result.left > 0 && result.time < longestLevel) {
        driver.Steer();
        World::Frame();
        result.time += Clock::step;
        if (!data.isGameWin) result.left = health.Left();
    }
    result.isWon = data.isGameWin;
    return result;
}

// Each start has a process of its own, since there is only one game in a process.
class Starts {
  public:
    explicit Starts(int jobs) : jobs(jobs) {}

    // `result` is there after AwaitAll.
    void Add(const std::function<Result()>& play, Result& result) {
        while (static_cast<int>(running.size()) >= jobs) Await();
        int ends[2];
        if (::pipe(ends) != 0) throw Error("no pipe for a start");
        const pid_t child = ::fork();
        if (child < 0) throw Error("no process for a start");
        if (child == 0) ::_exit(PlayInto(ends[1], play));
        ::close(ends[1]);
        running[child] = {ends[0], &result};
    }
    void AwaitAll() {
        while (!running.empty()) Await();
    }

  private:
    struct Running {
        int end = -1;
        Result* result = nullptr;
    };
    static int PlayInto(int end, const std::function<Result()>& play) {
        try {
            const Result result = play();
            return ::write(end, &result, sizeof result) == sizeof result ? 0 : 1;
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            return 1;
        }
    }
    void Await() {
        const pid_t child = ::wait(nullptr);
        const auto found = running.find(child);
        if (found == running.end()) throw Error("a start was lost");
        const Running start = found->second;
        running.erase(found);
        const bool isThere = ::read(start.end, start.result, sizeof(Result)) == sizeof(Result);
        ::close(start.end);
        if (!isThere) throw Error("a start has failed");
    }

    const int jobs;
    std::map<pid_t, Running> running;
};

struct Sum {
    float time = 0, left = 0, loading = 0;
    int won = 0;
};
Sum Average(const std::vector<Result>& results) {
    Sum sum;
    for (const Result& each : results) {
        sum.time += each.time / static_cast<float>(results.size());
        sum.loading += each.loading / static_cast<float>(results.size());
        if (!each.isWon) continue;
        ++sum.won;
        sum.left += 100 * each.left;
    }
    if (sum.won > 0) sum.left /= static_cast<float>(sum.won);
    return sum;
}

class Table {
  public:
    Table(const Options& options, std::FILE* out) : options(options), out(out) {
        std::fprintf(out, "chapter  driver     time    HP left   wins of %d   loads in\n",
                     options.seeds);
    }
    // Whoever has chosen chapters may have left out the one before.
    void AddCareful(int chapter, const Sum& sum) {
        const float wanted = times[chapter - 1];
        const bool isArrival = chapter > 1 && (chapter - 1) % chaptersOfLand == 0;
        const bool isEasier =
            !isArrival || !leftBefore.contains(chapter - 1) || sum.left > leftBefore[chapter - 1];
        leftBefore[chapter] = sum.left;
        Print(chapter, careful, sum, Range{0.8f * wanted, 1.2f * wanted}.Has(sum.time),
              IsLeftRight(chapter, sum.left) && isEasier, sum.won == options.seeds);
        if (!isEasier)
            std::fprintf(out, "         a land has to begin easier than the last one ended\n");
    }
    void AddCareless(int chapter, const Sum& sum) {
        const bool isWinnable = chapter < chaptersOfLand;
        const bool isFree = chapter == chaptersOfLand + 1;
        Print(chapter, careless, sum, true,
              !isWinnable || chapter == 1 || leftToCareless.Has(sum.left),
              isWinnable ? sum.won == options.seeds : isFree || IsLost(sum));
    }
    void AddOrdinary(int chapter, const Sum& sum) {
        const int land = (chapter - 1) / chaptersOfLand, place = (chapter - 1) % chaptersOfLand;
        const bool isLastBoss = land > 2 && place == chaptersOfLand - 1;
        const float share = isLastBoss ? winsOverLastBosses : winsOfOrdinary[land];
        const Range& ends = leftToOrdinary[land];
        const float wanted =
            std::lerp(ends.from, ends.to, static_cast<float>(place) / (chaptersOfLand - 1));
        const bool isLeftRight = Range{wanted - unevenness, wanted + unevenness}.Has(sum.left);
        Print(chapter, ordinary, sum, true, isLeftRight || chapter == lessonOfHelpers,
              sum.won >= static_cast<int>(share * static_cast<float>(options.seeds)));
    }
    void AddOtherVehicle(int chapter, const Sum& sum) {
        Print(chapter, careful, sum, true, true, sum.won == options.seeds);
    }
    void AddPlain(int chapter, const Sum& sum) {
        Print(chapter, careful, sum, true, true, chapter < firstWithUpgrades || IsLost(sum));
    }
    void AddUpgrades(const Upgrades& upgrades) {
        std::fprintf(out, "         vehicle %d, driver %d, pet %d\n", upgrades.vehicle,
                     upgrades.driver, upgrades.pet);
        std::fflush(out);
    }
    bool IsAsWanted() const { return isAsWanted; }

  private:
    static bool IsLeftRight(int chapter, float left) {
        const Range range = leftToCareful[(chapter - 1) / chaptersOfLand];
        return range.Has(left) || (chapter == lessonOfHelpers && left > range.to);
    }
    bool IsLost(const Sum& sum) const { return 5 * sum.won <= options.seeds; }
    void Print(int chapter, const Habits& habits, const Sum& sum, bool isTimeRight,
               bool isLeftRight, bool isWonRight) {
        const auto mark = [&](bool isRight) {
            isAsWanted &= isRight;
            return isRight ? ' ' : '!';
        };
        std::fprintf(out, "%7d  %-8s %3d:%02d%c %6.0f %%%c %8d%c %10.2f s%c\n", chapter,
                     habits.name, static_cast<int>(sum.time) / 60, static_cast<int>(sum.time) % 60,
                     mark(isTimeRight), sum.left, mark(isLeftRight), sum.won, mark(isWonRight),
                     sum.loading, mark(sum.loading < longestLoading));
        std::fflush(out);
    }

    const Options& options;
    std::FILE* const out;
    std::map<int, float> leftBefore;
    bool isAsWanted = true;
};

Options Read(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string word = arguments[i];
        const size_t value = word.find('=') + 1;
        if (word == "plain")
            options.isPlain = true;
        else if (word.starts_with("purses"))
            options.purses = value > 0 ? std::stoi(word.substr(value)) : 0;
        else if (word.starts_with("car="))
            options.car = std::stoi(word.substr(value));
        else if (word.starts_with("seeds="))
            options.seeds = std::stoi(word.substr(value));
        else if (word.starts_with("jobs="))
            options.jobs = std::stoi(word.substr(value));
        else
            options.chapters.push_back(std::stoi(word));
    }
    if (options.chapters.empty())
        for (int chapter = 1; chapter <= static_cast<int>(std::size(times)); ++chapter)
            options.chapters.push_back(chapter);
    return options;
}

bool PlayAll(const Options& options, std::FILE* out) {
    Table table(options, out);
    Starts starts(options.jobs);
    for (const int chapter : options.chapters) {
        const auto add = [&](const Habits& habits, std::vector<Result>& results) {
            results.resize(static_cast<size_t>(options.seeds));
            for (int seed = 1; seed <= options.seeds; ++seed)
                starts.Add([&] { return Play(chapter - 1, habits, seed, options); },
                           results[static_cast<size_t>(seed - 1)]);
        };
        std::vector<Result> ofCareful, ofOrdinary, ofCareless;
        add(careful, ofCareful);
        if (!options.isPlain && options.car == 0) {
            add(ordinary, ofOrdinary);
            add(careless, ofCareless);
        }
        starts.AwaitAll();
        if (options.isPlain) {
            table.AddPlain(chapter, Average(ofCareful));
        } else if (options.car > 0) {
            table.AddOtherVehicle(chapter, Average(ofCareful));
        } else {
            table.AddCareless(chapter, Average(ofCareless));
            table.AddOrdinary(chapter, Average(ofOrdinary));
            table.AddCareful(chapter, Average(ofCareful));
        }
        if (!options.isPlain) table.AddUpgrades(Upgrades::Expected(chapter - 1));
    }
    return table.IsAsWanted();
}
}  // namespace

int main(int count, char** arguments) {
    std::FILE* const table = OnlyTheTable();
    if (!table) return 1;
    try {
        const Options options = Read(count, arguments);
        return (options.purses ? Purses::Play(table, *options.purses) : PlayAll(options, table))
                   ? 0
                   : 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
