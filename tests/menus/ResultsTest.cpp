/*
 * Covers what follows a level: the coins and stars of a win, the boxes of endless mode and the
 * price of a revival. The tests set the state of the level directly, open a panel and compare the
 * player's coins with what the panel states. A win may be reported several times, by the panel or
 * through SettleWin, so much of the checking is about paying exactly once for each.
 */
#include "ads/ADManager.h"
#include "engine/screens/Text.h"
#include "menus/PanelEndLessGetTreasure.h"
#include "menus/PanelGameFail.h"
#include "menus/PanelGameRelive.h"
#include "menus/PanelGameSuccess.h"
#include "menus/PanelVip.h"
#include "menus/SettleReward.h"
#include "menus/SettleTarget.h"
#include "platform/NativeSide.h"
#include "world/LevelWorld.h"

class ResultsTest : public testing::Test {
  protected:
    ResultsTest() {
        NativeSide::isAndroid = false;  // a video is over at once
        // The second star of chapter 1 has a limit of 100 seconds and the third one of 50;
        // TimeEarnsStars and the 60 second wins rely on these.
        world.level.chaptersCtrl[1].levelStarsCondition = {{0}, {100}, {50}};
    }
    // These are statics that outlive the fixture, so they are put back for later tests.
    ~ResultsTest() override {
        NativeSide::isAndroid = true;
        PanelVip::beBuyVip1 = PanelVip::beBuyVip2 = false;
    }
    // The time and the won flag are set first, because the panel settles the win from them as it
    // opens.
    void Win(float seconds) {
        world.data.passGameUseTime = seconds;
        world.data.isGameWin = true;
        PanelGameSuccess::OpenPanel();
    }
    static int Coins() { return GameWorld::Count(ItemEnum::Coin); }

    LevelWorld world;
};

TEST_F(ResultsTest, TiersAndCardRaiseTheCoins) {
    struct Case {
        bool hasTier1, hasTier2, hasCard;
        int coins, paid;
    };
    // Tier 1 adds 5 percent, tier 2 adds 10 and the card 50. They are summed, not multiplied: 100
    // coins with everything become 165. Fractions are dropped, so 7 coins with 5 percent stay 7
    // and 101 with 50 percent become 151.
    for (const Case& each :
         {Case{false, false, false, 100, 100}, Case{true, true, true, 100, 165},
          Case{true, false, false, 7, 7}, Case{true, false, false, 40, 42},
          Case{false, true, false, 100, 110}, Case{false, false, true, 101, 151}}) {
        PanelVip::beBuyVip1 = each.hasTier1;
        PanelVip::beBuyVip2 = each.hasTier2;
        const int percent = SettleReward::PercentOfVip() + (each.hasCard ? 50 : 0);
        EXPECT_EQ(SettleReward::CoinsWithBonus(each.coins, percent), each.paid);
    }
}

TEST_F(ResultsTest, TimeEarnsStars) {
    struct Case {
        float seconds;
        bool hasCard;
        int stars;
        const char* marks;
    };
    // Opened only to get at its goals; the loop sets the time anew for each case.
    Win(0);
    SettleTarget& goals = *PanelGameSuccess::self->settleTarget;
    // The count includes the limit itself while the marks do not: 50 seconds give 3 stars but mark
    // rows 1 and 2. The card adds 30 seconds to both limits, so 79 is still under 80 and 120 under
    // 130.
    for (const Case& each :
         {Case{49, false, 3, "123"}, Case{50, false, 3, "12"}, Case{100, false, 2, "1"},
          Case{100.1f, false, 1, "1"}, Case{120, true, 2, "12"}, Case{79, true, 3, "123"}}) {
        world.data.passGameUseTime = each.seconds;
        world.data.beUsePropTimeAdd = each.hasCard;
        EXPECT_EQ(goals.getSettleTarget(true), each.stars) << each.seconds;
        goals.showSettleTarget(true, false);
        std::string marks;
        for (int row = 0; row < 3; ++row)
            if (goals.targetGet[row]->IsActiveSelf()) marks += std::to_string(row + 1);
        EXPECT_EQ(marks, each.marks) << each.seconds;
    }
    // The last case had the card, so the text names 100 + 30 seconds.
    EXPECT_EQ(goals.targetTexts[1]->text, "2.在130秒内过关");
}

TEST_F(ResultsTest, BoxesPayPiecesByTurns) {
    struct Case {
        int wave;
        ItemEnum item;
        int count;
    };
    // Asks the template itself, since the reward depends only on the wave and no open panel is
    // needed.
    const PanelEndLessGetTreasure& box =
        *Resources::Template("UI/Panel/PanelEndLessGetTreasure")->Get<PanelEndLessGetTreasure>();
    // The item goes round in fours by (wave - 1) % 4, and the count is 1 + (wave - 1) / 4, at most
    // 4. Wave 7 gives the third item twice; wave 17 would give 5 and is held at 4.
    for (const Case& each :
         {Case{1, ItemEnum::Dadge1_犀犀王, 1}, Case{5, ItemEnum::Dadge1_犀犀王, 2},
          Case{9, ItemEnum::Dadge1_犀犀王, 3}, Case{17, ItemEnum::Dadge1_犀犀王, 4},
          Case{41, ItemEnum::Dadge1_犀犀王, 4}, Case{2, ItemEnum::Debris3_Car_Tank, 1},
          Case{7, ItemEnum::Debris4_Car_ZC, 2}, Case{12, ItemEnum::Dadge2_阿木木, 3}}) {
        const GameItemData reward = box.GetSuiPianReward(each.wave);
        EXPECT_EQ(reward.itemEnum, each.item) << each.wave;
        EXPECT_EQ(reward.itemNum, each.count) << each.wave;
    }
}

TEST_F(ResultsTest, AWinPaysOnceAndAVideoOnceMore) {
    GameWorld::SetCount(ItemEnum::Coin, 0);
    Win(60);
    // A reference, so the check after the videos reads the amount as it is then; coins keeps the
    // first one.
    const SettleReward& paid = *PanelGameSuccess::self->settleReward;
    const int coins = paid.gameItems[0].itemNum;
    EXPECT_GT(coins, 0);
    EXPECT_EQ(Coins(), coins);
    EXPECT_EQ(world.data.chapterStars[1], 2);
    // Others report the same win again.
    PanelGameSuccess::OpenPanel();
    // The buttons can be used only after the panel has played its opening, as canClick confirms
    // below.
    world.Seconds(5);
    PanelGameSuccess::OpenPanel();
    EXPECT_EQ(Coins(), coins);
    ASSERT_TRUE(PanelGameSuccess::self->canClick);

    // Both presses expect twice the coins: the first video doubles them and the second adds
    // nothing.
    for (const int paidTimes : {2, 2}) {
        PanelGameSuccess::self->BtnVideo();
        EXPECT_EQ(Coins(), paidTimes * coins);
    }
    EXPECT_EQ(paid.gameItems[0].itemNum, 2 * coins);
    EXPECT_FALSE(ADManager::instance->CheckGameSuccessDouble(1));
}

TEST_F(ResultsTest, AWinCountsAlsoAfterOneWhoseResultsNeverShowed) {
    GameWorld::SetCount(ItemEnum::Coin, 0);
    world.data.isGameWin = true;
    PanelGameSuccess::SettleWin();
    const int coins = Coins();
    EXPECT_GT(coins, 0);
    // Changing the scene ends that win, so the next one is new and pays again.
    const SceneLoad next = Scenes::Load("Clear");
    while (!next.IsDone()) world.Frames();
    Win(60);
    EXPECT_GT(Coins(), coins);
}

TEST_F(ResultsTest, WhoeverHasFallenIsMendedAtHisPrice) {
    struct Case {
        const char* who;
        RoleType type;
        bool isFlying;
        RoleType shown;
        int price;
    };
    // A hero in flight is not dead, and the pet is charged as T_Sheep although curType says T_Car.
    // The last case repeats the first, to show that the revivals between them leave nothing
    // behind.
    for (const Case& each : {Case{"vehicle", RoleType::T_Car, false, RoleType::T_Car, 900},
                             Case{"driver", RoleType::T_Sheep, false, RoleType::T_Sheep, 600},
                             Case{"pet in the sky", RoleType::T_Car, true, RoleType::T_Sheep, 600},
                             Case{"vehicle again", RoleType::T_Car, false, RoleType::T_Car, 900}}) {
        world.hero->curType = each.type;
        world.hero->isDead = !each.isFlying;
        world.data.beFlyModel = each.isFlying;
        world.data._saveCar[0].Hp = world.data._savePlayers[0].Hp = 0;
        PanelGameRelive::OpenPanel();
        PanelGameRelive& offer = *PanelGameRelive::self;
        EXPECT_EQ(offer.roleType, each.shown) << each.who;
        EXPECT_EQ(offer.costNum, each.price) << each.who;
        // The game stands still while the offer is open.
        EXPECT_EQ(Clock::timeScale, 0);
        world.data.beFlyModel = false;  // no pet is there
        // One coin short: the offer must stay open and take nothing.
        GameWorld::SetCount(ItemEnum::Coin, each.price - 1);
        offer.BtnRelive();
        EXPECT_TRUE(PanelGameRelive::bePanelActive());
        EXPECT_EQ(Coins(), each.price - 1);
        GameWorld::SetCount(ItemEnum::Coin, each.price);
        offer.BtnRelive();
        EXPECT_FALSE(PanelGameRelive::bePanelActive()) << each.who;
        EXPECT_EQ(Coins(), 0) << each.who;
        // The vehicle is filled up whoever was mended, the driver's cases included.
        EXPECT_EQ(world.data._saveCar[0].Hp, world.data._saveCar[0].MaxHp) << each.who;
    }
    EXPECT_FALSE(PanelGameFail::bePanelActive());
}
