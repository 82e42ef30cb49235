/*
 * Purchases are driven from Buy, through the sheet's button or a hand-made answer given to OnPaid,
 * to the items that end up in the GameWorld. Open orders live as a JSON array under UPay_Orders in
 * the save, and the tests read the order ids from there to build answers with order, charge and
 * paid. The world has to exist before the price table is initialised and anything is bought. The
 * fixture further down switches the store's answers off, so that a payment can arrive after its
 * trade has ended or after a restart.
 */
#include "shop/UPay.h"

#include <nlohmann/json.hpp>

#include "core/GameDataSave.h"
#include "core/GameWorld.h"
#include "core/RoleDataConfig.h"
#include "core/UPlayerUtils.h"
#include "engine/World.h"
#include "shop/LocalStore.h"
#include "shop/PurchaseSheet.h"
#include "shop/UPaymentConfigManager.h"

TEST(UPay, OnlyTheRightAnswerPaysAndOnlyOnce) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    int bought = 0;
    UPay& pay = *UPay::self;
    pay.Buy(116, 1, [&bought](bool isBought) { bought += isBought; });
    const nlohmann::json orders = nlohmann::json::parse(UPlayerUtils::GetString("UPay_Orders", ""));
    ASSERT_EQ(orders.size(), 1u);
    const std::string order = orders[0]["order"];
    // The charge is pasted in without quotes, so that "[3]" and "null" become JSON values of
    // another type rather than strings.
    const auto answer = [](const std::string& id, const std::string& charge) {
        return R"({"order": ")" + id + R"(", "charge": )" + charge + R"(, "paid": true})";
    };
    const std::string right = answer(order, "3");
    // Broken JSON, an array instead of an object, the right answer cut after 50 characters, a
    // mebibyte of open braces, unknown orders and charges that don't match: none may pay, and none
    // may close the order, so IsAsking has to stay true.
    for (const std::string& wrong :
         {std::string(), std::string("{"), std::string("[]"), right.substr(0, 50),
          std::string(1 << 20, '{'), answer("", "3"), answer("somebody", "3"), answer(order, "4"),
          answer(order, "[3]"), answer(order, "null")})
        pay.OnPaid(wrong);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 0);
    EXPECT_TRUE(pay.IsAsking());
    // Only the first of the three equal answers pays: 180 diamonds rather than 540, and one call
    // with true.
    for (int times = 0; times < 3; ++times) pay.OnPaid(right);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);
    EXPECT_EQ(UPay::PaidToday(), 2);
    EXPECT_EQ(bought, 1);
    EXPECT_FALSE(pay.IsAsking());
    // errors[0] is read only when the expectation fails, because the message is evaluated only
    // then; an empty list is never indexed.
    EXPECT_TRUE(world.errors.empty()) << world.errors[0];
}

TEST(UPay, AStoreThatSaidNoMayStillBePaid) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    UPay::self->Buy(116, 1, nullptr);
    const nlohmann::json orders = nlohmann::json::parse(UPlayerUtils::GetString("UPay_Orders", ""));
    // The refusal comes first, the payment after it still counts, and its repetition adds nothing:
    // 180, not 360. The id was read before the loop, so it doesn't matter what a refusal does to
    // the saved list.
    for (const bool isPaid : {false, true, true})
        UPay::self->OnPaid(
            nlohmann::json{{"order", orders[0]["order"]}, {"charge", 3}, {"paid", isPaid}}.dump());
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);
}

TEST(UPay, ManyDeclinedPurchasesMakeNoneForgottenThatMaySoonBePaid) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    // A new order is appended to the saved array, so back() is the one just made.
    const auto ask = [] {
        UPay::self->Buy(116, 1, nullptr);
        return nlohmann::json::parse(UPlayerUtils::GetString("UPay_Orders", "")).back()["order"];
    };
    const auto answer = [](const std::string& order, bool isPaid) {
        UPay::self->OnPaid(
            nlohmann::json{{"order", order}, {"charge", 3}, {"paid", isPaid}}.dump());
    };
    const std::string unanswered = ask();
    // An empty answer names no order, so the first one is still open while the sixty after it are
    // declined.
    UPay::self->OnPaid("");
    std::string declined;
    // Keeps the id of the last declined order. It must still be payable after one more purchase
    // has begun, and the sixty refusals must not push the unanswered first order out of the save
    // either: 180 and 180 make 360.
    for (int i = 0; i < 60; ++i) answer(declined = ask(), false);
    ask();
    answer(declined, true);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);
    answer(unanswered, true);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 360);
}

TEST(UPay, AMendedSaveDoesNotKeepTheGameFromStarting) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    constexpr size_t levels = 1 << 18;
    // The saved text is well-formed JSON, but 262144 arrays deep. After the purchase the save must
    // be readable and hold one entry, so this row isn't kept beside the new order.
    UPlayerUtils::Save("UPay_Orders", R"([{"order": )" + std::string(levels, '[') +
                                          std::string(levels, ']') + "}]");
    UPay::self->Buy(116, 1, nullptr);
    EXPECT_EQ(nlohmann::json::parse(UPlayerUtils::GetString("UPay_Orders", "")).size(), 1u);
}

TEST(UPay, WhatIsNotForSaleIsRefusedInALaterFrame) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    GameDataSave::ReadGameData();
    int refused = 0;
    const UPay::Result count = [&refused](bool isBought) { refused += !isBought; };
    // Straight after the call the callback must not have run yet; it comes with the next frames,
    // exactly once. exchange sets the counter back to 0 for the next item.
    const auto expectRefusal = [&](int item) {
        EXPECT_FALSE(UPay::self->IsAsking()) << item;
        EXPECT_EQ(refused, 0) << item;
        world.Frames();
        EXPECT_EQ(std::exchange(refused, 0), 1) << item;
    };
    for (const int item : {70, 999}) {
        UPay::self->Buy(item, 1, count);
        expectRefusal(item);
    }
    UPayItem price;
    price.count = price.isBuy = 1;
    price.chargeId = 3;
    // The first purchase with the hand-made price succeeds and leaves a count of 1, so the second
    // one for the same item has to be refused.
    for (const int item : {13, 21, 33, 6, 7, 110, 111, 112, 119, 123}) {
        UPay::self->Buy(item, price, nullptr);
        ASSERT_TRUE(UPay::self->IsAsking()) << item;
        World::FindFirst<PurchaseSheet>()->BtnBuy();
        world.Seconds(0.5f);
        EXPECT_EQ(world.Count(static_cast<ItemEnum>(item)), 1);
        UPay::self->Buy(item, price, count);
        expectRefusal(item);
    }
    constexpr int jeep = 20, notOwned = 34;
    // The car is raised first, so role 20 has no top level left to buy; at level 0 the same
    // purchase goes through.
    Data::self->UPRoleLv(RoleType::T_Car, 0, true);
    for (const int role : {jeep, notOwned, 70}) {
        UPay::self->BuyTopLevel(role, count);
        expectRefusal(role);
    }
}

namespace {
// isSilent is static and would outlast the test, so the destructor switches it back. The results
// gather in ends as '+' or '-', and an empty string means that no trade has ended yet.
class SilentStoreTest : public testing::Test {
  protected:
    SilentStoreTest() {
        UPaymentConfigManager::Initialize();
        GameDataSave::ReadGameData();
        LocalStore::isSilent = true;
    }
    ~SilentStoreTest() { LocalStore::isSilent = false; }

    void PayFor(int item) {
        UPay::self->Buy(item, 1, [this](bool isBought) { ends += isBought ? '+' : '-'; });
        World::FindFirst<PurchaseSheet>()->BtnBuy();
        world.Seconds(0.5f);
    }
    // Leaving the program and coming back is what makes UPay look again at a trade that is
    // waiting.
    void ReturnToTheGame() {
        World::SetProgramPaused(true);
        World::SetProgramPaused(false);
    }
    // The save survives the restart, and the frames after reading it give open orders time to be
    // settled.
    void StartAgain() {
        world.Restart();
        GameDataSave::ReadGameData();
        world.Frames(3);
    }

    GameWorld world;
    std::string ends;
};
}  // namespace

// One trade is ended by StopWaiting, the other by a return to the game while the store is still
// silent. The first start with a talking store pays both, the second adds nothing, and the late
// payments don't call back, so ends stays "--". Settled orders leave the save.
TEST_F(SilentStoreTest, ItsPaymentsComeOnceHoweverLate) {
    PayFor(116);
    EXPECT_EQ(ends, "");
    UPay::self->StopWaiting();
    EXPECT_EQ(ends, "-");
    PayFor(114);
    ReturnToTheGame();
    EXPECT_EQ(ends, "--");
    StartAgain();  // it still says nothing
    EXPECT_EQ(world.Count(ItemEnum::Diamond) + world.Count(ItemEnum::Coin), 0);
    LocalStore::isSilent = false;
    for (int times = 0; times < 2; ++times) {
        StartAgain();
        EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);
        EXPECT_EQ(world.Count(ItemEnum::Coin), 60000);
    }
    EXPECT_EQ(ends, "--");
    EXPECT_EQ(UPlayerUtils::GetString("UPay_Orders", ""), "[]");
}

TEST_F(SilentStoreTest, WhoComesBackFromPayingGetsIt) {
    UPay::self->Buy(116, 1, [this](bool isBought) { ends += isBought ? '+' : '-'; });
    ReturnToTheGame();
    EXPECT_EQ(ends, "") << "the sheet is still open";
    World::FindFirst<PurchaseSheet>()->BtnBuy();
    world.Seconds(0.5f);
    LocalStore::isSilent = false;
    // Now the store answers, so the return ends the trade with '+' instead of '-'. The restart
    // afterwards must not pay again.
    ReturnToTheGame();
    EXPECT_EQ(ends, "+");
    StartAgain();
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);
}

TEST_F(SilentStoreTest, APackThatWasPaidTwiceIsPaidBackOnce) {
    for (int times = 0; times < 2; ++times) {
        PayFor(6);
        // Ends the wait without an answer, so that the same pack can be bought a second time
        // before the first payment is known.
        UPay::self->StopWaiting();
    }
    LocalStore::isSilent = false;
    StartAgain();
    EXPECT_EQ(world.Count(ItemEnum::VIP1), 1);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 30);
    EXPECT_EQ(UPay::PaidInAll(), 18);
    EXPECT_EQ(Settings::GetText("store_paid", ""), "{}");
}

TEST(UPay, GrantsTheEntryThatWasPaidFor) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    // The two entries end in different amounts, 3 and 50. The 50 diamonds at the end show that the
    // chosen second entry was granted and not simply the first of the row.
    UPayConfigItem row{70, "1_10_0_5__0_0_0_1$1$3$$|2_10_0_0__0_0_3_1$1$50$$", {}};
    row.Init();
    UPaymentConfigManager::configs[70] = row;
    const UPayItem* const entry = UPay::GetPayConfigItem(70, 10, UDealPayReason::一键满级, true);
    ASSERT_TRUE(entry);
    UPay::self->Buy(70, *entry, [](bool) {});
    const nlohmann::json orders = nlohmann::json::parse(UPlayerUtils::GetString("UPay_Orders", ""));
    ASSERT_EQ(orders.size(), 1u);
    UPay::self->OnPaid(
        nlohmann::json{{"order", orders[0]["order"]}, {"charge", 3}, {"paid", true}}.dump());
    UPaymentConfigManager::configs.erase(70);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 50);
}

TEST(UPay, AnAnswerThatCantBeReadEndsNoTrade) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    std::string ends;
    const auto note = [&ends](const char* name) {
        return [&ends, name](bool isBought) { ends += name + std::string(isBought ? "+" : "-"); };
    };
    UPay::self->Buy(116, 1, note("paid"));
    World::FindFirst<PurchaseSheet>()->BtnBuy();
    UPay::self->OnPaid("{");  // in place of the store's answer: it is asked again
    world.Frames(2);
    EXPECT_EQ(ends, "paid+");
    // Gives the store's own answer time to arrive as well; the amount must stay at 180.
    world.Seconds(0.5f);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 180);

    UPay::self->Buy(116, 1, note(" lost"));
    UPay::self->OnPaid("");
    // The sheet goes without a press of its button. Once the next purchase has begun, the lost
    // trade must have ended with '-', and only the new one gets '+'.
    World::FindFirst<PurchaseSheet>()->object.DestroyNow();
    UPay::self->Buy(116, 1, note(" next"));
    EXPECT_EQ(ends, "paid+ lost-");
    World::FindFirst<PurchaseSheet>()->BtnBuy();
    world.Seconds(0.5f);
    EXPECT_EQ(ends, "paid+ lost- next+");
}

TEST(UPay, ATopLevelReachesItsRoleAlsoAtTheNextStart) {
    GameWorld world;
    UPaymentConfigManager::Initialize();
    GameDataSave::ReadGameData();
    UPay::self->BuyTopLevel(20, nullptr);
    World::FindFirst<PurchaseSheet>()->BtnBuy();
    EXPECT_EQ(GameDataSave::GetLevel(RoleType::T_Car, 0), 0);
    // The restart comes before any frame has passed since the button was pressed, so the level is
    // still 0 and has to come from the saved order.
    world.Restart();
    GameDataSave::ReadGameData();
    world.Frames(2);
    EXPECT_EQ(GameDataSave::GetLevel(RoleType::T_Car, 0),
              RoleDataConfig::self->GetRoleMaxLevel(RoleType::T_Car, 0));
}
