// Somebody who plays from the first chapter to the last win with one purse, day by day. He earns
// and spends as the game has it: results, wear, revivals, gifts, the garage's own prices.
#pragma once

#include <functional>

#include "GameRun.h"
#include "Purse.h"
#include "Upgrades.h"
#include "ads/ADManager.h"
#include "ads/LocalAds.h"
#include "core/RoleDataConfig.h"
#include "garage/PanelRepairTips.h"
#include "garage/PanelSelectTank.h"
#include "menus/PanelEndLessGetTreasure.h"
#include "menus/PanelGameFail.h"
#include "menus/PanelGameRelive.h"
#include "menus/PanelGameRepair.h"
#include "menus/PanelGameSuccess.h"
#include "menus/PanelGetReward.h"
#include "menus/PanelLevelGoal.h"
#include "menus/PanelLevelGoalEndLess.h"
#include "menus/PanelMainMenu.h"
#include "menus/PanelSelectChapter.h"
#include "menus/PanelSevenLogin.h"
#include "menus/PanelShowVideo.h"
#include "menus/PanelSupply.h"
#include "platform/NativeSide.h"
#include "shop/FreeHunts.h"
#include "shop/LuckyData.h"
#include "shop/PanelGiftYSQ.h"
#include "shop/PanelLight.h"
#include "shop/PanelLotteryModule.h"
#include "shop/PanelLucky.h"
#include "shop/PanelLuckyGet.h"
#include "shop/PanelLuckyVideo.h"
#include "shop/PanelRMBTips.h"
#include "shop/RoleVideos.h"
#include "testdrive/LevelDriver.h"
#include "ui/UiMgr.h"
#include "world/EndLessModeMgr.h"

// What he does beside the chapters.
struct Ways {
    // An upper limit: the day's chapters use up stamina first, and runs stop when none is left.
    int runs;         // endless ones, a day
    // Besides more videos, `all` also turns on what WatchesAll guards: the doubled daily gift,
    // doubled wins, hunts and roles earned by videos. A plain number only counts down in
    // WatchVideos.
    int videos;       // a day; all: whatever is offered
    // Decides about the wheel alone. The daily gift is taken in any case, since its panel has to
    // be closed.
    bool takesGifts;  // that he has to look for
    // If false, his wishes are just levels for the first role of each roster.
    bool buysRoles;   // those for coins
    static constexpr int all = -1;
};

// Plays through the game's own panels. Coins, levels and chapters live in the game's singletons,
// and this class adds only the purse's account and some counters. The static questions therefore
// answer for the game as it stands at that moment, and may be asked from the callbacks of Play.
class Life {
  public:
    Life(const Ways& ways, int seed) : ways(ways), seed(seed), run(seed) {}

    // Until the last chapter is won: five a day, as long as there is stamina. Calls `onWay` before
    // each chapter, and `onEvening` when a day is over.
    void Play(const std::function<void(int won)>& onWay, const std::function<void()>& onEvening) {
        // Counts days, not chapters: a day on which nothing is won counts too. With 25 chapters at
        // five a day he needs at least five days.
        for (int day = 1; Won() < Data::self->ChapterMaxNum; ++day) {
            // Ends a life that is stuck, which would otherwise loop forever: day 20 is still
            // played, day 21 throws.
            if (day > mostDays) throw Error("he never wins chapter " + std::to_string(Won() + 1));
            // The first day uses the run that the constructor made. Each later one restarts it
            // with a day's 86400 seconds.
            if (day > 1) run.Restart(secondsOfDay);
            PlayDay(onWay);
            onEvening();
        }
        // One more call after the last evening, with the full count. Before that, the same number
        // comes again whenever a chapter has to be repeated.
        onWay(Won());
    }
    const Purse& Earned() const { return purse; }
    // Levels of the three who go along, and roles that he doesn't have.
    static int CountWishes() {
        const RoleDataConfig& roles = *RoleDataConfig::self;
        int wishes = 0;
        for (const auto& [roleType, count] : rosters) {
            // Levels count for role 0 only, but absence counts for each role. A roster at level 3
            // of 10 with two roles missing adds 7 + 2 = 9.
            wishes += roles.GetRoleMaxLevel(roleType, 0) - GameDataSave::GetLevel(roleType, 0);
            for (int i = 0; i < count; ++i) wishes += GameDataSave::BeHas(roleType, i) ? 0 : 1;
        }
        return wishes;
    }
    static int CountRolesForCoins() {
        int missing = 0;
        for (const auto& [roleType, count] : rosters)
            for (int i = 0; i < count; ++i) missing += IsSoldForCoins(roleType, i) ? 1 : 0;
        return missing;
    }
    // Behind the last chapter none is opened: its stars tell.
    static int Won() {
        const Data& data = *Data::self;
        const bool isOver = data.chapterStars[data.ChapterMaxNum - 1] > 0;
        // Turns an index from 0 into a count: 3 means that four chapters are won. The next
        // chapter's number, as the errors show it, is one more again.
        return isOver ? data.ChapterMaxNum : GameDataSave::GetPassChapterI() + 1;
    }

    // Only Drive counts falls, so the end of an endless run is not among them.
    int falls = 0, revivals = 0;  // chapters that were lost, and falls that were paid for
    // Counted for each shopping trip that buys nothing once a chapter is won, so trips before a
    // repeated chapter or an endless run count too.
    int poorTimes = 0;            // a win paid for nothing

  private:
    static constexpr int chaptersOfDay = 5, mostDays = 20, secondsOfDay = 24 * 60 * 60;
    // Each type with the number of its roles, whose indexes go from 0 to one less. Index 0 is the
    // one that goes along and gets the levels.
    static constexpr std::pair<RoleType, int> rosters[] = {{RoleType::T_Car, Data::MaxCar},
                                                           {RoleType::T_Sheep, Data::MaxPlayer},
                                                           {RoleType::T_Pet, Data::MaxRabbit}};
    // In the game's time, added up from Clock::step, not in real time.
    static constexpr float longestWait = 60, longestLevel = 3600;  // seconds

    // Asks before the first frame, so nothing passes if it is there already. `isThere` is called
    // once a frame and may act as well, as ReceiveGift does to press a button until its panel is
    // gone.
    static void Await(const char* what, const std::function<bool()>& isThere) {
        for (float waited = 0; !isThere(); waited += Clock::step) {
            if (waited > longestWait) throw Error(std::string("waited in vain for ") + what);
            World::Frame();
        }
    }
    // To him: he doesn't have it yet.
    static bool IsSoldForCoins(RoleType roleType, int roleI) {
        const RoleCost& price = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
        return price.buyRoleCost.costItemEnum == ItemEnum::Coin &&
               !GameDataSave::BeHas(roleType, roleI);
    }
    static void Rest(float seconds) {
        for (float waited = 0; waited < seconds; waited += Clock::step) World::Frame();
    }

    // The order matters: the gift's panel is closed before the map is entered, gifts and videos
    // come before the first shopping so that their coins can be spent, and chapters get the
    // stamina before the runs.
    void PlayDay(const std::function<void(int won)>& onWay) {
        NativeSide::isAndroid = false;  // videos are over at once
        LocalAds::loads = LocalAds::Answer::Good;
        GameRun::Tap("btnSkip");
        ReceiveGift();
        EnterMap();
        if (ways.takesGifts) TurnWheel();
        WatchVideos();
        // Fixed before the loop, as a number of wins and not of tries: with 3 won the goal is 8,
        // with 23 of 25 it is 25. A lost chapter is tried again while stamina lasts.
        const int evening = std::min(Won() + chaptersOfDay, Data::self->ChapterMaxNum);
        while (Won() < evening && HasStamina()) {
            GoShopping();
            onWay(Won());
            PlayChapter();
        }
        for (int i = 0; i < ways.runs && HasStamina(); ++i) {
            GoShopping();
            PlayRun();
        }
        NativeSide::isAndroid = true;
    }
    static bool HasStamina() { return Purse::Count(ItemEnum::Physical) > 0; }

    void ReceiveGift() {
        Await("the day's gift",
              [] { return PanelSevenLogin::bePanelActive() && PanelSevenLogin::self->canClick; });
        const bool isDoubled = WatchesAll();
        // A doubled gift is booked under videos instead of gifts, so that it shows what watching
        // brings.
        purse.Earn(isDoubled ? Purse::videos : Purse::gifts, [=] {
            if (isDoubled)
                PanelSevenLogin::self->BtnVedio();
            else
                PanelSevenLogin::self->BtnReward(false, false);
        });
        Await("its end", [] { return PanelGetReward::bePanelActive(); });
        // Presses OK in each frame in which a reward is showing, in case one follows another, and
        // ends when both panels are gone.
        Await("the menu", [] {
            if (PanelGetReward::bePanelActive()) PanelGetReward::self->BtnOK();
            return !PanelGetReward::bePanelActive() && !PanelSevenLogin::bePanelActive();
        });
    }
    // One turn a day is free.
    void TurnWheel() {
        PanelLotteryModule::OpenPanel();
        Rest(1.5f);
        // The wait is inside the call, so that the whole turn, until the wheel stands still, is
        // booked as a gift.
        purse.Earn(Purse::gifts, [] {
            PanelLotteryModule::self->StartLottery();
            Await("the wheel", [] {
                return PanelLotteryModule::self->mState == PanelLotteryModule::RotateState::None;
            });
        });
        Rest(2.5f);
        PanelLotteryModule::self->BtnBack();
    }

    // Works from the main menu in the morning as well as from the garage after a chapter:
    // whichever of the two is open gets closed first.
    static void EnterMap() {
        if (PanelMainMenu::bePanelActive()) PanelMainMenu::self->exitPanel();
        if (PanelSelectTank::bePanelActive()) PanelSelectTank::self->exitPanel();
        UiMgr::self->loadGameData();
        Await("the map", [] { return PanelSelectChapter::bePanelActive(); });
        Rest(0.6f);
        // This offer may have opened over the map in the meantime.
        if (PanelGiftYSQ::bePanelActive()) PanelGiftYSQ::self->object.Hide();
    }

    // Mends the jeep, and buys whatever is cheapest as long as the coins last.
    void GoShopping() {
        const Data::SavePlayer& jeep = *Data::self->GetSave(RoleType::T_Car, 0);
        // Repair comes before the upgrades, which could use up the coins it needs.
        if (jeep.Hp < jeep.MaxHp) {
            PanelRepairTips::OpenPanel(RoleType::T_Car, 0);
            PanelRepairTips::self->BtnRepair();
            CloseOffers();
        }
        // Wishes are made anew after each purchase, since it changes both the coins and the next
        // prices.
        int bought = 0;
        while (BuyCheapest()) ++bought;
        if (bought == 0 && Won() > 0) ++poorTimes;
    }
    // Either panel may be open or not, depending on whether the repair could be paid.
    static void CloseOffers() {
        if (PanelRMBTips::bePanelActive()) PanelRMBTips::self->BtnBack();
        if (PanelRepairTips::bePanelActive()) PanelRepairTips::self->BtnBack();
    }

    struct Wish {
        Role role;
        bool isOwned;  // and gets a level
        // 0 if only badges were needed and he has them, and the largest int if they can't be had.
        int coins;
        // Somebody new is worth two levels to him.
        int Weight() const { return isOwned ? coins : coins / 2; }
    };
    // Not a mere question: for a level that costs badges, BuyBadges already gets the missing ones
    // while the list is made.
    std::vector<Wish> Wishes() const {
        const RoleDataConfig& roles = *RoleDataConfig::self;
        std::vector<Wish> wishes;
        for (const auto& [roleType, count] : rosters) {
            const CostDatas level = roles.GetUpLvCost(roleType, 0);
            if (GameDataSave::GetLevel(roleType, 0) < roles.GetRoleMaxLevel(roleType, 0))
                wishes.push_back({{roleType, 0}, true, BuyBadges(level)});
            // Starts at 1 because role 0 is wished for by its levels only.
            for (int i = 1; i < count && ways.buysRoles; ++i) {
                if (IsSoldForCoins(roleType, i))
                    wishes.push_back({{roleType, i},
                                      false,
                                      roles.GetUnLockCost(roleType, i).buyRoleCost.costNum});
            }
        }
        return wishes;
    }
    // For the driver's eleventh level, as far as they are missing. Answers what is still to pay.
    static int BuyBadges(const CostDatas& price) {
        if (price.costItemEnum == ItemEnum::Coin) return price.costNum;
        // With a price of 5 and 3 in hand, two are bought one by one; with 6 in hand the number is
        // negative and the loop does nothing.
        const int missing = price.costNum - Purse::Count(price.costItemEnum);
        for (int i = 0; i < missing; ++i)
            Data::self->SetBuyDebrisOrDeage(ItemID::GetItemID(price.costItemEnum), 1, nullptr);
        constexpr int never = std::numeric_limits<int>::max();
        // Counts again instead of relying on the purchases. If they sufficed, the level costs 0
        // coins and is the next thing bought; if not, `never` puts it behind all other wishes and
        // beyond his coins.
        return Purse::Count(price.costItemEnum) < price.costNum ? never : 0;
    }
    bool BuyCheapest() const {
        const std::vector<Wish> wishes = Wishes();
        // Among equal weights the first wins: vehicle before driver before pet, and within a
        // roster the level before new roles.
        const auto cheapest =
            std::min_element(wishes.begin(), wishes.end(),
                             [](const Wish& a, const Wish& b) { return a.Weight() < b.Weight(); });
        // Chosen by weight, but paid at the full price. A role for 1000 weighs 500 and goes before
        // a level for 600; with 700 coins he then buys neither and saves up for the role.
        if (cheapest == wishes.end() || cheapest->coins > Purse::Count(ItemEnum::Coin))
            return false;
        const auto [roleType, roleI] = cheapest->role;
        if (cheapest->isOwned)
            Data::self->upLVGameRoleBuy(roleType, roleI, false, nullptr, nullptr);
        else
            Data::self->unLockGameRoleBuy(roleType, roleI, nullptr, nullptr);
        return true;
    }

    void PlayChapter() {
        ChooseFirst();
        PanelSelectChapter::self->BtnStart();
        Await("the goal",
              [] { return PanelLevelGoal::bePanelActive() && PanelLevelGoal::self->isClick; });
        PanelLevelGoal::self->BtnStart(false, true);
        AwaitRoad();
        // Takes in the whole drive up to the results. What a revival costs on the way is reported
        // by AnswerOffer through Spend.
        purse.Earn(Purse::chapters, [this] { Drive(); });
        if (Data::self->isGameWin && WatchesAll())
            purse.Earn(Purse::doubles, [] { PanelGameSuccess::self->BtnVideo(); });
        LeaveResults();
    }
    // The same three that GoShopping mends and upgrades; it has to be done before a start button
    // is pressed.
    static void ChooseFirst() {
        Data::self->curPlayerI = Data::self->curCarI = Data::self->curPetI = 0;
    }
    // To the results.
    void Drive() {
        // The seed depends on the chapters won: seed 2 with four won gives 6. A repeated chapter
        // thus has the same driver's seed, but perhaps better upgrades.
        LevelDriver driver(LevelDriver::careful, seed + Won());
        // A fall doesn't end the loop by itself: first comes the offer to revive, and only the
        // failure panel, after a refusal, does.
        for (float time = 0; !Data::self->isGameWin && !PanelGameFail::bePanelActive();
             time += Clock::step) {
            if (time > longestLevel)
                throw Error("chapter " + std::to_string(Won() + 1) + " never ends");
            driver.Steer();
            if (PanelGameRelive::bePanelActive()) AnswerOffer();
            World::Frame();
        }
        // Keys that are still held would otherwise stay down in the menus that follow.
        Input::ReleaseAll();
        if (Data::self->isGameWin)
            Script::PlayPart("tests/play/parts/results.txt");
        else
            ++falls;
    }
    // With a wreck, if nothing pays for it.
    static void AwaitRoad() {
        if (PanelGameRepair::bePanelActive()) {
            PanelGameRepair::self->BtnRepair();
            CloseOffers();
            // Still open means that the repair wasn't paid.
            if (PanelGameRepair::bePanelActive()) PanelGameRepair::self->BtnBack();
        }
        Await("the road",
              [] { return ChapterMgr::self->GameStart && !Data::self->BeBtnDisable(); });
    }
    void AnswerOffer() {
        PanelGameRelive& offer = *PanelGameRelive::self;
        // Exactly enough coins will do. In endless mode he refuses in any case, which is what
        // brings a run to its end.
        if (Purse::Count(ItemEnum::Coin) < offer.costNum || Data::self->endlessMode)
            return offer.BtnBack();
        ++revivals;
        purse.Spend(offer.costNum);
        offer.BtnRelive();
    }
    // Win or loss, the way leads through the garage back to the map, where the next chapter or run
    // has to begin.
    static void LeaveResults() {
        if (PanelGameSuccess::bePanelActive()) PanelGameSuccess::self->BtnBack();
        if (PanelGameFail::bePanelActive()) PanelGameFail::self->BtnBack();
        Await("the garage", [] { return PanelSelectTank::bePanelActive(); });
        EnterMap();
    }

    void PlayRun() {
        ChooseFirst();
        PanelLevelGoalEndLess::OpenPanel();
        Await("the run's goal", [] { return PanelLevelGoalEndLess::self->isClick; });
        PanelLevelGoalEndLess::self->BtnStart(false, true);
        AwaitRoad();
        purse.Earn(Purse::runs, [this] { DriveRun(); });
        LeaveResults();
    }
    void DriveRun() {
        RoadDriver driver({"runner", 0, true, false}, seed + Won());
        // A run has no win, so only the failure panel ends it.
        for (float time = 0; !PanelGameFail::bePanelActive(); time += Clock::step) {
            if (time > longestLevel) throw Error("the endless run never ends");
            // Without a living hero there is nobody to steer, but frames have to go on so that the
            // offer can appear.
            if (Data::self->CurPlayer && !Data::self->CurPlayer->isDead) driver.Steer();
            if (PanelGameRelive::bePanelActive()) AnswerOffer();
            LeaveStation();
            World::Frame();
        }
        Input::ReleaseAll();
    }
    // Whoever comes out of a treasure box is taken along. The first repair at a station is free.
    void LeaveStation() {
        if (PanelEndLessGetTreasure::bePanelActive()) GameRun::Tap("btnGet");
        if (!PanelSupply::bePanelActive()) return;
        const int coins = Purse::Count(ItemEnum::Coin);
        GameRun::Tap("btnRepair");
        // The difference is what the repair took: 500 coins before and 420 after are 80 spent, and
        // a free one gives 0.
        purse.Spend(coins - Purse::Count(ItemEnum::Coin));
        // Unlike Await, this gives up silently after 100 frames, and the back button is tapped
        // then.
        for (int i = 0; i < 100 && PanelSupply::bePanelActive(); ++i) World::Frame();
        GameRun::Tap("btnBack");
    }

    bool WatchesAll() const { return ways.videos == Ways::all; }
    // Those that come to him are the first.
    void WatchVideos() {
        Rest(5);  // until there are some
        PanelShowVideo::CheckCanWatchVideo();
        // `all` is -1 and would fail the test for more than 0, so it becomes a number that the
        // offers run out before.
        int left = WatchesAll() ? std::numeric_limits<int>::max() : ways.videos;
        if (left > 0 && PanelShowVideo::OpenPanel()) {
            purse.Earn(Purse::videos, [] { PanelShowVideo::self->BtnOK(); });
            --left;
        }
        // The order counts for whoever watches few: with 3 videos, one of them from the panel, the
        // other two go to the first kind if it has that many.
        constexpr WatchVideoType kinds[] = {
            WatchVideoType::犀犀王的大红包, WatchVideoType::免费获得30钻石,
            WatchVideoType::商店免费金币,   WatchVideoType::商店免费钻石,
            WatchVideoType::金币不足,       WatchVideoType::钻石不足,
            WatchVideoType::修复免费金币};
        for (const WatchVideoType kind : kinds)
            for (; left > 0 && ADManager::instance->CheckHasWatchVideo(kind); --left)
                purse.Earn(Purse::videos, [=] { ADManager::instance->Watch(kind); });
        if (!WatchesAll()) return;
        purse.Earn(Purse::videos, [] { Hunt(); });
        // These videos bring roles and no coins, so their number is noted instead of a gain.
        purse.AddPictures(EarnRoles());
    }
    static void Hunt() {
        PanelLucky::OpenPanel();
        for (const int kind : {LuckyData::normal, LuckyData::mystical}) {
            // A kind whose videos have all been watched is skipped.
            if (FreeHunts::VideosWatched(kind) >= FreeHunts::VideosNeeded(kind)) continue;
            PanelLuckyVideo::OpenPanel(kind);
            while (PanelLuckyVideo::bePanelActive()) PanelLuckyVideo::self->BtnVideo();
            PanelLucky::self->BtnFind(kind, true);
            Rest(5);
            PanelLuckyGet::self->BtnBack();
        }
        PanelLucky::self->BtnBack();
    }
    // Answers how many videos went into roles.
    static int EarnRoles() {
        const ADManager& ads = *ADManager::instance;
        constexpr int tank = 2;
        // What is still missing when the day's videos run out is continued on another day, as
        // ownership is asked first.
        for (const int car : {tank, carThatTurnsIntoRobot})
            while (!GameDataSave::BeHas(RoleType::T_Car, car) &&
                   ads.CheckHasWatchVideo(WatchVideoType::载具购买))
                RoleVideos::Watch(RoleType::T_Car, car, nullptr);
        for (const int roster : {1, 2}) {
            PanelLight::OpenFor(roster);
            while (PanelLight::bePanelActive() && ads.CheckHasWatchVideo(WatchVideoType::点亮角色))
                PanelLight::self->BtnGet();
            // Still open if the videos ran out before the panel was done.
            if (PanelLight::bePanelActive()) PanelLight::self->BtnBack();
        }
        for (const RoleType roleType : {RoleType::T_Car, RoleType::T_Sheep, RoleType::T_Pet})
            if (RoleVideos::HasFreeLevel(roleType, 0))
                RoleVideos::WatchForLevel(roleType, 0, nullptr);
        // Read from the ad manager's own counters for these two kinds, not counted in the loops
        // above.
        return ads.GetWatchVideoShowTime(WatchVideoType::载具购买, false) +
               ads.GetWatchVideoShowTime(WatchVideoType::点亮角色, false);
    }

    const Ways ways;
    const int seed;
    // Declared before the purse, so the game is there before the purse is made and until it is
    // gone.
    GameRun run;
    Purse purse;
};
