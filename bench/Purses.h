// What three players earn on the whole journey, and what it buys them: one who only plays
// chapters, one who adds two endless runs and three videos a day, and one who watches every video.
// Their levels stand beside those that the chapters expect.
#pragma once

#include <sys/wait.h>

#include "Life.h"
#include "core/ShopManager.h"

// Each object is one player's journey. A Life plays it and calls back at chapters and evenings,
// the rows are printed from there, and the checks meet in isAsWanted, which becomes the result.
class Purses {
  public:
    // False when something is outside its range: a "!" stands behind it. `only` chooses one player,
    // from 1; 0: all.
    static bool Play(std::FILE* table, int only) {
        // Plays in this very process and prints straight to the table. The number 2 means
        // players[1]; it may not exceed the count of players.
        if (only > 0) return Purses(players[only - 1], table).PlayThrough();
        std::vector<std::pair<pid_t, std::FILE*>> lives;
        for (const Player& player : players) {
            // Opened before the fork, so that parent and child share it: the child writes its
            // part, the parent reads it afterwards.
            std::FILE* const part = std::tmpfile();
            const pid_t life = ::fork();  // there is only one game in a process
            // Leaves without flushing or the usual clean-up, so text of the table still buffered
            // from the parent isn't written twice. PlayThrough therefore flushes its own part.
            if (life == 0) ::_exit(Purses(player, part).PlayThrough() ? 0 : 1);
            lives.emplace_back(life, part);
        }
        bool isAsWanted = true;
        for (const auto& [life, part] : lives) {
            int status = 1;
            // The lives run side by side but are awaited in the players' order, which keeps the
            // table in order. With &= each one is awaited even after a failure, and a crash counts
            // as one, since its status isn't 0.
            isAsWanted &= ::waitpid(life, &status, 0) == life && status == 0;
            // The child shares the position in the file and has left it at the end.
            std::rewind(part);
            for (int c = std::fgetc(part); c != EOF; c = std::fgetc(part)) std::fputc(c, table);
            std::fclose(part);
            std::fflush(table);
        }
        return isAsWanted;
    }

  private:
    struct Range {
        double from, to;
        bool Has(double value) const { return value >= from && value <= to; }
    };
    struct Player {
        const char* name;
        Ways ways;
        Range lead;  // in levels of vehicle, driver and pet, on average
    };
    static constexpr Player players[] = {
        {"Who only plays chapters", {0, 0, false, false}, {-1, 1}},
        {"Who adds two endless runs and three videos a day", {2, 3, true, true}, {2.5, 5.5}},
        {"Who watches every video", {0, Ways::all, true, true}, {2.5, 5.5}}};
    static constexpr int chaptersOfLand = 5;

    Purses(const Player& player, std::FILE* out) : player(player), out(out) {}

    bool PlayThrough() {
        std::fprintf(out, "\n%s\n", player.name);
        std::fprintf(out,
                     "  before   vehicle driver pet  expected    ahead   earned: coins diamonds "
                     "pieces   left: coins diamonds\n");
        // An exception becomes a line in the table and a failure. In a child it would otherwise
        // get past the _exit in Play.
        try {
            Life life(player.ways, 1);
            life.Play([&](int won) { AddChapter(life, won); }, [&] { AddEvening(life); });
            AddDays();
            AddEnd(life);
        } catch (const std::exception& error) {
            std::fprintf(out, "  %s\n", error.what());
            isAsWanted = false;
        }
        std::fflush(out);
        return isAsWanted;
    }

    void AddChapter(const Life& life, int won) {
        const bool isEnd = won == Data::self->ChapterMaxNum;
        // Tells of a count of wins just once, and only before the last chapter of a land or at the
        // end: 4, 9 and 14 wins give the rows 5, 10 and 15.
        if (won == told || (won % chaptersOfLand != chaptersOfLand - 1 && !isEnd)) return;
        told = won;
        const Upgrades wanted = Upgrades::Expected(won), has = Upgrades::Of(0, 0, 0);
        // The average over vehicle, driver and pet: 20 levels in all where 14 are expected make a
        // lead of 2.
        const double lead = (has.Sum() - wanted.Sum()) / 3.0;
        // On the first day nobody is ahead yet.
        const bool isRight = days.empty() || player.lead.Has(lead);
        // The one is all that ever came in, the other what is left of it after buying.
        const Purse::Sum earned = life.Earned().All(), held = Purse::Held();
        std::fprintf(out, "  %-8s %7d %6d %3d  %2d %2d %2d  %+8.1f%c %15d %8d %6d %13d %8d\n",
                     isEnd ? "the end" : std::to_string(won + 1).c_str(), has.vehicle, has.driver,
                     has.pet, wanted.vehicle, wanted.driver, wanted.pet, lead, Mark(isRight),
                     earned.coins, earned.diamonds, earned.pieces, held.coins, held.diamonds);
        std::fflush(out);
    }

    // Keeps a copy of the totals so far, not of the day alone; AddDays takes the differences.
    void AddEvening(const Life& life) { days.push_back(life.Earned()); }
    void AddDays() {
        std::fprintf(out, "  worth in coins   chapters   doubled wins   runs   videos   gifts\n");
        Purse before;
        for (size_t day = 0; day < days.size(); ++day) {
            const auto worth = [&](Purse::Source source) {
                // With 500 coins from chapters on the first evening and 1300 on the second, the
                // second day shows 800.
                return (days[day].Of(source) - before.Of(source)).Worth();
            };
            std::fprintf(out, "  day %zu %19d %14d %6d %8d %7d\n", day + 1, worth(Purse::chapters),
                         worth(Purse::doubles), worth(Purse::runs), worth(Purse::videos),
                         worth(Purse::gifts));
            before = days[day];
        }
    }

    void AddEnd(const Life& life) {
        // The only count here that must not be 0: even at the end something has to be left to buy.
        // Lines given a plain true merely inform.
        AddLine(life.CountWishes(), "levels and roles are left to wish for",
                life.CountWishes() > 0);
        AddLine(life.falls, "chapters lost", true);
        AddLine(life.revivals, "revivals paid", true);
        const Purse::Sum& journey = life.Earned().Of(Purse::chapters);
        const Purse::Sum& runs = life.Earned().Of(Purse::runs);
        AddLine(CoinsAMinute(journey), "coins a minute in chapters", true);
        // Without runs their seconds are 0, and there would be nothing to divide by.
        if (player.ways.runs > 0) AddLine(CoinsAMinute(runs), "coins a minute in runs", true);
        if (player.ways.buysRoles) {
            AddLine(life.CountRolesForCoins(), "roles sold for coins are missing",
                    life.CountRolesForCoins() == 0);
        } else {
            // Takes the last pack for the dearest, so the shop's list has to be in rising order
            // and not empty.
            const int dearest = ShopManager::Instance->_goldShopItemDatas.back().buyNums;
            AddLine(life.poorTimes, "wins paid for no level", life.poorTimes == 0);
            AddShare(dearest, journey, "of what the journey pays are in the dearest pack of coins",
                     {0.8, 1.25});
        }
        if (player.ways.videos == Ways::all)
            AddShare(life.Earned().Of(Purse::videos).Worth(), journey,
                     "of what the chapters pay come from videos", {0.8, 1.2});
    }
    void AddLine(int count, const char* what, bool isRight) {
        std::fprintf(out, "  %6d%c %s\n", count, Mark(isRight), what);
    }
    void AddShare(int worth, const Purse::Sum& journey, const char* what, Range range) {
        // A worth of 9000 beside a journey of 10000 is 0.9: it is printed as 90 %, but the range
        // is compared with the 0.9.
        const double share = static_cast<double>(worth) / journey.Worth();
        std::fprintf(out, "  %4.0f %%%c %s\n", 100 * share, Mark(range.Has(share)), what);
    }
    static int CoinsAMinute(const Purse::Sum& sum) {
        // 600 coins in 90 seconds are 400 a minute; fractions are cut off.
        return static_cast<int>(sum.coins / (sum.seconds / 60));
    }
    // Not just a sign for the table: one wrong value turns the whole result false, and no later
    // right one turns it back.
    char Mark(bool isRight) {
        isAsWanted &= isRight;
        return isRight ? ' ' : '!';
    }

    // Refers to an entry of the static list above, which outlives every object.
    const Player& player;
    std::FILE* const out;
    int told = 0;
    std::vector<Purse> days;  // what was earned up to their evenings
    bool isAsWanted = true;
};
