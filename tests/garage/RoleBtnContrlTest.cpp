/*
 * Tests the row of buttons for a role: which ones show in which state, and what a press takes and
 * gives. showBtn sets the row to a role at once and ShowBtn after a delay; the press methods then
 * act on the role set last. Results are read back from GameDataSave, the world's item counts and
 * the video counter, so a press is judged by what it stored and not by how the row looks. The row
 * and the world are new for each test, but NativeSide::isAndroid is static and has to be put back.
 */
#include "garage/RoleBtnContrl.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/Pool.h"
#include "core/RoleDataConfig.h"
#include "engine/screens/Text.h"
#include "platform/NativeSide.h"
#include "shop/ShowCostBtn.h"
#include "ui/ScreenWorld.h"

class RoleBtnContrlTest : public testing::Test {
  protected:
    // The row is a member and so already copied when this body runs; the pool is in place before
    // the first frames pass.
    RoleBtnContrlTest() {
        NativeSide::isAndroid = false;  // a video is over at once
        const Ref<Object> pool = Object::Make("UiPool", UiMgr::self->uiCanvas);
        pool->Add<Rect>();
        Data::self->uiPool = pool->Add<Pool>();
        world.Frames(3);
    }
    // The flag outlives the fixture, and without this later tests in the same program would run
    // with it switched off.
    ~RoleBtnContrlTest() override { NativeSide::isAndroid = true; }

    static int LevelOf(RoleType type, int role) { return GameDataSave::GetLevel(type, role); }
    // Buys the role and then raises it step by step. It never lowers a level: a role already at or
    // above the wanted one stays there.
    static void GetTo(RoleType type, int role, int level) {
        GameDataSave::BuyRole(type, role);
        while (LevelOf(type, role) < level) GameDataSave::AddLevel(type, role);
        // Brings the stored health in line with the new level, since a vehicle short of health
        // gets the repair button.
        Data::self->UpdateLvRoleHp(type, role, false);
    }
    // "Unlock Exchange": the buttons that show.
    std::string Shown() {
        std::string names;
        // The order of this list is the order in the expected strings. Each name ends with a
        // space, so those strings need one too, even after the last name.
        for (const auto& [name, button] :
             {std::pair("Unlock ", row.btnUnLock), std::pair("Raise ", row.btnUpdate),
              std::pair("Top ", row.btnMaxLevel), std::pair("Exchange ", row.btnExchange),
              std::pair("Video ", row.btnWatchVideo)})
            if (button->object.IsActiveSelf()) names += name;
        // The repair button is a plain object and not a button component like the others, so it is
        // added separately.
        return names + (row.btnRepair->IsActiveSelf() ? "Repair " : "");
    }

    ScreenWorld world;
    RoleBtnContrl& row =
        *Object::Copy(Resources::Template("UI/Parts/RoleButtons"), UiMgr::self->uiCanvas)
             ->Get<RoleBtnContrl>();
};

TEST_F(RoleBtnContrlTest, ShowsWhatFitsTheRole) {
    constexpr int jeep = 0, moto = 1, beast = 7;
    row.showBtn(RoleType::T_Car, moto, false);
    EXPECT_EQ(Shown(), "Unlock Exchange ");
    EXPECT_EQ(row.unLockDebrisCost->text, "(拥有0/20        )");
    GetTo(RoleType::T_Car, jeep, 3);
    row.showBtn(RoleType::T_Car, jeep, false);
    EXPECT_EQ(Shown(), "Raise Top ");
    // One missing point is enough: repair takes the place of the top level button, while the
    // single raise stays.
    Data::self->_saveCar[jeep].Hp -= 1;
    row.showBtn(RoleType::T_Car, jeep, false);
    EXPECT_EQ(Shown(), "Raise Repair ");
    // At the highest level there is nothing left to raise, so neither Raise nor Top may show.
    GetTo(RoleType::T_Car, beast, RoleDataConfig::self->GetRoleMaxLevel(RoleType::T_Car, beast));
    row.showBtn(RoleType::T_Car, beast, true);
    EXPECT_EQ(Shown(), "Repair ");
    // At level 10 the raise button stays, but its first cost text turns into the label for the
    // advancement.
    GetTo(RoleType::T_Sheep, 1, 10);
    row.showBtn(RoleType::T_Sheep, 1, true);
    EXPECT_EQ(Shown(), "Raise Top ");
    EXPECT_EQ(row.btnUpdate->costShowUIList[0].costText->text, "进阶");
    EXPECT_TRUE(row.unLockDebris->IsActive());  // badges pay for the advancement
}

// The first call would be due after 1 second and the second after 2. Nothing at 1.5 seconds shows
// that the later call replaced the earlier one; at 2.1 seconds the cost of 15 belongs to the
// driver, where vehicle 1 would show 20.
TEST_F(RoleBtnContrlTest, WaitsWithTheLatestRole) {
    row.ShowBtn(RoleType::T_Car, 1, false, 1);
    row.ShowBtn(RoleType::T_Sheep, 1, false, 2);
    world.Seconds(1.5f);
    EXPECT_EQ(Shown(), "");
    world.Seconds(0.6f);
    EXPECT_EQ(Shown(), "Unlock Exchange ");
    EXPECT_EQ(row.unLockDebrisCost->text, "(拥有0/15        )");
}

TEST_F(RoleBtnContrlTest, TakesThePriceOnceAndOnlyInFull) {
    struct Way {
        const char* name;
        RoleType type;
        int role;
        ItemEnum price;
        int cost;
        // A pointer to the button's handler, so that one loop can go through all the ways to pay.
        void (RoleBtnContrl::*press)();
        int levelBefore, levelAfter;  // 0: not raised yet
    };
    for (const Way& way : {
             Way{"coins", RoleType::T_Car, 1, ItemEnum::Coin, 5000, &RoleBtnContrl::BtnUnLock, 0,
                 0},
             Way{"diamonds", RoleType::T_Sheep, 2, ItemEnum::Diamond, 120,
                 &RoleBtnContrl::BtnUnLock, 0, 0},
             Way{"fragments", RoleType::T_Car, 3, ItemEnum::Debris4_Car_ZC, 30,
                 &RoleBtnContrl::BtnExchange, 0, 0},
             Way{"badges", RoleType::T_Sheep, 4, ItemEnum::Dadge5_蓓蓓, 30,
                 &RoleBtnContrl::BtnExchange, 0, 0},
             Way{"next level", RoleType::T_Car, 0, ItemEnum::Coin, 700, &RoleBtnContrl::BtnUpdateLV,
                 1, 2},
             Way{"top level", RoleType::T_Sheep, 0, ItemEnum::Diamond, 1080,
                 &RoleBtnContrl::BtnMaxLv, 1, 20},
         }) {
        // A levelBefore of 0 stands for a role not yet owned, which the press itself has to bring.
        if (way.levelBefore > 0) GetTo(way.type, way.role, way.levelBefore);
        row.showBtn(way.type, way.role, false);
        // One short of the price: the press must take nothing, and a role not yet owned must stay
        // so.
        world.SetCount(way.price, way.cost - 1);
        std::invoke(way.press, row);
        EXPECT_EQ(GameDataSave::BeHas(way.type, way.role), way.levelBefore > 0) << way.name;
        EXPECT_EQ(world.Count(way.price), way.cost - 1) << way.name;
        // Five more than the price, so 5000 becomes 5005 and exactly 5 must remain. The row is not
        // set again after the refused press, so the handler has to look at the current count.
        world.SetCount(way.price, way.cost + 5);
        std::invoke(way.press, row);
        EXPECT_TRUE(GameDataSave::BeHas(way.type, way.role)) << way.name;
        EXPECT_EQ(LevelOf(way.type, way.role), way.levelAfter) << way.name;
        EXPECT_EQ(world.Count(way.price), 5) << way.name;
    }
    // Owned roles and levels must come back from what was saved, not merely from memory.
    world.Restart();
    EXPECT_TRUE(GameDataSave::BeHas(RoleType::T_Sheep, 4));
    EXPECT_EQ(LevelOf(RoleType::T_Sheep, 0), 20);
}

TEST_F(RoleBtnContrlTest, TenVideosBringTheTank) {
    constexpr int tank = 2;
    row.showBtn(RoleType::T_Car, tank, false);
    // Nine videos, each followed by a new day. The count has to last across the days: it stands at
    // 9 and the role is still missing until the tenth.
    for (int video = 1; video < 10; ++video) {
        row.OnWatchVideoByRole();
        ADManager::instance->RestartData();  // another day
    }
    EXPECT_FALSE(GameDataSave::BeHas(RoleType::T_Car, tank));
    EXPECT_EQ(RoleDataConfig::self->GetRoleWatchVideoTimes(RoleType::T_Car, tank), 9);
    row.OnWatchVideoByRole();
    EXPECT_TRUE(GameDataSave::BeHas(RoleType::T_Car, tank));
    row.showBtn(RoleType::T_Car, 1, false);
    // For a role without this offer the press must not even count the video.
    row.OnWatchVideoByRole();  // the motorbike is not to be had by videos
    EXPECT_EQ(RoleDataConfig::self->GetRoleWatchVideoTimes(RoleType::T_Car, 1), 0);
}

TEST_F(RoleBtnContrlTest, AFreeLevelComesOnceADay) {
    GetTo(RoleType::T_Sheep, 0, 1);
    row.showBtn(RoleType::T_Sheep, 0, true);
    // One video lifts the driver from level 1 to 2 without any price being set up; afterwards the
    // check for a free upgrade has to answer 1.
    row.BtnWatchVideoFreeLV();
    EXPECT_EQ(LevelOf(RoleType::T_Sheep, 0), 2);
    EXPECT_EQ(ADManager::instance->CheckRoleCanFreeUpgrade(RoleType::T_Sheep, 0), 1);
}
