// How long each boss lasts, and what it pays to heed its signs. Three drivers fight it from the
// program's real start, with real keys: one stands and shoots, one does so from as far away as it
// gets, and one leaves what is announced. All have a vehicle of the strength that the level
// expects. Nobody falls: whoever is nearly beaten is mended, so that a loss above 100 % means a
// lost level.
//
// Words behind the command choose bosses by their scenes' names; "narrow" plays on a screen of 4:3,
// "fresh" in the second level with a new vehicle.
#include "Common.h"
#include "GameRun.h"
#include "bosses/BOSS_qev.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "testdrive/Keys.h"
#include "testdrive/Signs.h"
#include "world/CameraMgr.h"

namespace {
struct Fight {
    const char* scene;
    int chapterLv, carLevel;
    std::vector<Stretch> reach;  // of each attack, ahead of the boss; none for what flies or leaps
    const char* boss = nullptr;  // in the scene; whoever comes before it falls at once
};
const Fight fights[] = {
    {"Boss0_1", 1, 1, {{0, 52}, {36, 200}, {0, 46}, {41, 83}}},
    {"Boar", 4, 4, {{0, 41}, {}, {45, 95}}},
    {"General", 7, 6, {{0, 38}, {0, 40}, {}}},
    {"Ball", 11, 10, {{}, {0, 47}, {0, 51}, {0, 48}}},
    {"ShoePig", 15, 14, {{0, 48}, {46, 70}, {}}},
    {"Boss0_0", 16, 15, {{0, 38}, {0, 52}, {48, 102}}},
    {"Robot", 19, 18, {{0, 36}, {0, 62}, {36, 200}, {68, 98}}, "BossRobot_Stage1"},
    {"Robot", 19, 18, {{42, 200}, {0, 36}, {68, 98}, {0, 62}}, "BossRobot_Stage2"},
};
enum class Habit { Stands, Parks, Heeds };
constexpr int startsEach = 3;
constexpr float reaction = 0.25f;  // until the driver answers what it sees
constexpr float widthOfMark = 12;
constexpr float longestFight = 300;  // seconds
constexpr float mendBelow = 0.3f;    // of the HP
constexpr float usualGap = 50;       // from which both shoot

bool isNarrow = false;

struct Result {
    float lost = 0, took = 0;
    bool isWon = false;
};

Ref<Enemy> FindBoss() {
    for (const Ref<Biont>& biont : Data::self->curGroundEnemyBionts)
        if (biont->isBoss) return biont->Get<Enemy>();
    return nullptr;
}

// Whatever anybody can see to be dangerous now.
// `post`: where the boss stood before it began to move.
std::vector<Stretch> DangersOf(const Fight& fight, const Enemy& boss, float post) {
    using enum Enemy::StateEnum;
    std::vector<Stretch> dangers = Signs::OfThings();
    const Ref<BOSS_qev> general = boss.object.Get<BOSS_qev>();
    const float z = general ? boss.object.Position().z : post;  // he strikes where his charge ends
    const Enemy::StateEnum state = boss.curStateType;
    const bool isAnnounced =
        state == Attack || state == JingBao || (state == Idle && boss.attackCD < 0.9f);
    if (isAnnounced && boss.curAttackI < static_cast<int>(fight.reach.size())) {
        const Stretch reach = fight.reach[static_cast<size_t>(boss.curAttackI)];
        if (reach.to > 0) dangers.push_back({z - reach.to, z - reach.from});
    }
    if (general && state == Down)
        dangers.push_back(
            {general->downTargetPos.z - widthOfMark, general->downTargetPos.z + widthOfMark});
    return dangers;
}

class Fighter {
  public:
    Fighter(const Fight& fight, Habit habit) : fight(fight), habit(habit) {}

    void Steer(const Enemy& boss) {
        if (boss.curStateType == Enemy::StateEnum::Idle || goals.empty())
            post = boss.object.Position().z;
        const Player& hero = *Data::self->CurPlayer;
        const float z = hero.object.Position().z;
        const float goal = habit == Habit::Heeds   ? Goal(boss, z)
                           : habit == Habit::Parks ? LeftEdge()
                                                   : z;
        // What it sees now it answers a moment later.
        goals.push_back(goal);
        const size_t late = static_cast<size_t>(reaction / Clock::step);
        const float way = goals.size() > late ? goals[goals.size() - 1 - late] - z : 0;
        const bool isMoving = std::abs(way) > 1;
        Keys::Hold("J", !isMoving);  // nobody who shoots drives fast
        Keys::Hold("D", isMoving && way > 0);
        Keys::Hold("A", isMoving && way < 0);
    }

  private:
    static constexpr float room = 2;  // that it leaves around the vehicle
    static float LeftEdge() {
        return CameraMgr::self->CurDoorSPos.z + Data::self->CurPlayer->myTFWidth + room;
    }

    // The safe place that is nearest to where it would like to be.
    float Goal(const Enemy& boss, float z) const {
        const float width = Data::self->CurPlayer->myTFWidth + room;
        const std::vector<Stretch> dangers = DangersOf(fight, boss, post);
        const float left = LeftEdge();
        const float right = post - boss.myTFWidth - width;
        const bool isSafe = std::none_of(dangers.begin(), dangers.end(),
                                         [&](const Stretch& each) { return each.Has(z, width); });
        if (isSafe && !dangers.empty()) return z;
        const float home = std::clamp(post - usualGap, left, right);
        float best = home, bestWay = std::numeric_limits<float>::max();
        for (float place = left; place <= right; ++place) {
            const bool isHit =
                std::any_of(dangers.begin(), dangers.end(),
                            [&](const Stretch& each) { return each.Has(place, width); });
            const float way = std::abs(place - (dangers.empty() ? home : z));
            if (isHit || way >= bestWay) continue;
            best = place;
            bestWay = way;
        }
        return best;
    }

    const Fight& fight;
    Habit habit;
    float post = 0;
    std::vector<float> goals;
};

void SetLevels(const Fight& fight) {
    ChapterMgr::ChapterContrl& chapter = ChapterMgr::self->chaptersCtrl[1];
    chapter.chapterName = std::string("../../tests/play/scenes/") + fight.scene;
    chapter.chapterType = ChapterTargetType::Resuce_Boss;
    chapter.chapterLv = fight.chapterLv;
    while (GameDataSave::GetLevel(RoleType::T_Car, 0) < fight.carLevel)
        if (GameDataSave::AddLevel(RoleType::T_Car, 0)) break;
    GameDataSave::InitRoleHp(RoleType::T_Car, 0);
}

Result Play(const Fight& fight, Habit habit, int seed) {
    Camera::screen = {1280, 720};  // a narrow one begins without the story that it skips
    const GameRun run(seed);
    SetLevels(fight);
    GameRun::StartUnprotected(1);
    if (isNarrow) Camera::screen = {960, 720};
    Fighter fighter(fight, habit);
    Result result;
    Player& hero = *Data::self->CurPlayer;
    int hp = hero.curHp;
    for (float way = 0; !result.isWon && result.took < longestFight && way < 200;
         way += Clock::step) {
        const Ref<Enemy> boss = FindBoss();
        const bool isAwaited = boss && fight.boss && !boss->object.name.starts_with(fight.boss);
        if (isAwaited) boss->curHp = std::min(boss->curHp, 1);
        const bool isFighting = boss && !isAwaited && !boss->BeInvincible;
        if (boss && (isFighting || result.took > 0)) {
            fighter.Steer(*boss);
            result.took += boss->curHp > 0 ? Clock::step : 0;
            way = 0;
        } else {
            Keys::Hold("A", false);
            Keys::Hold("J", true);
            Keys::Hold("D", !boss && !ChapterMgr::IsInLockedRoom());
        }
        World::Frame();
        if (result.took > 0) result.lost += static_cast<float>(std::max(0, hp - hero.curHp));
        if (static_cast<float>(hero.curHp) < mendBelow * static_cast<float>(hero.maxHp))
            hero.curHp = hero.maxHp;
        hp = hero.curHp;
        const bool isBeaten = fight.boss && result.took > 0 && (!boss || boss->curHp <= 0);
        result.isWon = isBeaten || Data::self->isGameWin;
    }
    result.lost /= static_cast<float>(hero.maxHp);
    return result;
}

Result Average(const Fight& fight, Habit habit) {
    Result sum;
    sum.isWon = true;
    for (int seed = 1; seed <= startsEach; ++seed) {
        const Result one = Play(fight, habit, seed);
        sum.lost += one.lost / startsEach;
        sum.took += one.took / startsEach;
        sum.isWon &= one.isWon;
    }
    return sum;
}
}  // namespace

int main(int count, char** arguments) {
    std::FILE* const table = OnlyTheTable();
    if (!table) return 1;
    std::vector<std::string> wanted(arguments + 1, arguments + count);
    isNarrow = std::erase(wanted, "narrow") > 0;
    std::fprintf(
        table,
        "          level  who stands and shoots    who parks far off   who heeds the signs   "
        "loses\n");
    try {
        const bool isFresh = std::erase(wanted, "fresh") > 0;
        for (Fight fight : fights) {
            if (!wanted.empty() &&
                std::find(wanted.begin(), wanted.end(), fight.scene) == wanted.end())
                continue;
            if (isFresh) fight.chapterLv = fight.carLevel = 1;
            const Result bold = Average(fight, Habit::Stands), far = Average(fight, Habit::Parks),
                         careful = Average(fight, Habit::Heeds);
            std::fprintf(
                table,
                "%-9s %5d %8.0f s %6.0f %% HP %7.0f s %6.0f %% HP %7.0f s %6.0f %% HP %6.0f %%%s\n",
                fight.scene, fight.chapterLv, bold.took, 100 * bold.lost, far.took, 100 * far.lost,
                careful.took, 100 * careful.lost, 100 * careful.lost / bold.lost,
                bold.isWon && far.isWon && careful.isWon ? "" : "  not won");
            std::fflush(table);
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
