/*
 * Plays the supply station of endless mode, which repairs hero and pet or offers something for
 * sale, depending on the wave, their HP and whether offers are allowed. The fixture sets up a
 * level with a pet at wave 6 and no offers; each test then wears somebody down or allows offers,
 * opens the panel and clicks its buttons. Open and Click let seconds pass afterwards, so the next
 * step meets a panel that has had time to settle.
 */
#include "menus/PanelSupply.h"

#include <gtest/gtest.h>

#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "engine/screens/Image.h"
#include "platform/TarvikManager.h"
#include "player/FollowC.h"
#include "shop/PanelRMBTips.h"
#include "ui/float/BiontHp.h"
#include "world/EndLessModeMgr.h"
#include "world/LevelWorld.h"

class PanelSupplyTest : public testing::Test {
  protected:
    PanelSupplyTest() {
        world.data.endlessMode = true;
        world.data.CreatModel(0, {}, RoleType::T_Pet, false);
        run.waveNum = 6;
        SetOffers(false);
    }
    // The flag belongs to a singleton and not to the fixture, so it is put back for whoever runs
    // next.
    ~PanelSupplyTest() override { SetOffers(false); }

    static void SetOffers(bool allowed) { TarvikManager::GetInstance().beStationBuy = allowed; }
    // Whether it opened.
    bool Open() {
        PanelSupply::OpenPanel();
        // Read before time passes, so it tells whether OpenPanel itself opened the panel.
        const bool isOpen = PanelSupply::bePanelActive();
        world.Seconds(2);
        return isOpen;
    }
    void Click(const Ref<Object>& button) {
        PanelSupply::self->OnButtonClick(*button);
        world.Seconds(3);
    }

    // Built before run, which is added to it.
    LevelWorld world;
    EndLessModeMgr& run = *world.Add<EndLessModeMgr>()->Get<EndLessModeMgr>();
};

TEST_F(PanelSupplyTest, WhoIsWholeAndIsOfferedNothingIsNotStopped) {
    EXPECT_FALSE(Open());
    // One lost point is enough, and the pet's counts as well as the hero's.
    FollowC::self->curHp -= 1;
    EXPECT_TRUE(Open());
}

TEST_F(PanelSupplyTest, AnOfferComesBeforeARepairAndLeavesTheFreeOne) {
    world.hero->curHp = 10;
    SetOffers(true);
    world.SetCount(ItemEnum::Coin, 100000);
    world.SetCount(ItemEnum::Diamond, 100000);
    ASSERT_TRUE(Open());
    // The free repair is still unused, but this opening is for the offer, so it is neither given
    // nor spent.
    EXPECT_FALSE(PanelSupply::self->beRepairFree);
    Click(PanelSupply::self->btnBuy);
    EXPECT_FALSE(PanelSupply::bePanelActive());
    EXPECT_TRUE(GameDataSave::BeHas(ItemEnum::Car3_Tank));
    // It is theirs now, and so the same station repairs.
    ASSERT_TRUE(Open());
    EXPECT_TRUE(PanelSupply::self->beRepairFree);
    // Taken after the purchase, so that the comparison below sees only what the repair costs.
    const int coins = world.Count(ItemEnum::Coin);
    Click(PanelSupply::self->btnRepair);
    EXPECT_FALSE(PanelSupply::bePanelActive());
    EXPECT_EQ(world.hero->curHp, world.hero->maxHp);
    EXPECT_EQ(world.Count(ItemEnum::Coin), coins);
    world.hero->curHp = 10;
    ASSERT_TRUE(Open());
    // The free repair was spent at the second opening, so the third asks for payment.
    EXPECT_FALSE(PanelSupply::self->beRepairFree);
}

TEST_F(PanelSupplyTest, ThePictureBuysOnlyWhatIsOffered) {
    world.SetCount(ItemEnum::Coin, 100000);
    world.SetCount(ItemEnum::Diamond, 100000);
    SetOffers(true);
    ASSERT_TRUE(Open());
    Click(PanelSupply::self->btnBack);
    // Worn down so that the station opens at wave 7 too, where it has only a repair to give.
    world.hero->curHp = 10;
    run.waveNum = 7;
    ASSERT_TRUE(Open());
    // The same button that buys at wave 6 must do nothing here, although there is money for it.
    Click(PanelSupply::self->btnGet);
    EXPECT_FALSE(GameDataSave::BeHas(ItemEnum::Car3_Tank));
    Click(PanelSupply::self->btnBack);
    run.waveNum = 6;
    ASSERT_TRUE(Open());
    Click(PanelSupply::self->btnGet);
    EXPECT_TRUE(GameDataSave::BeHas(ItemEnum::Car3_Tank));
}

TEST_F(PanelSupplyTest, ARepairedPetNoLongerWarns) {
    FollowC::self->curHp = 1;
    // The warning is switched on by the running frames, not by setting curHp.
    world.Frames(2);
    const Ref<Object> warning = FollowC::self->MyHPTF->Get<BiontHp>()->FlashIma->object;
    ASSERT_TRUE(warning->IsActive());
    ASSERT_TRUE(Open());
    Click(PanelSupply::self->btnRepair);
    EXPECT_FALSE(warning->IsActive());
}

TEST_F(PanelSupplyTest, ARepairCostsMoreForWhoIsWornMore) {
    struct Case {
        float hero, pet;
        int price;
    };
    const Ref<FollowC> pet = FollowC::self;
    // The 3000 cases go down to 0.3 and 0.5 of full HP, the 5000 one to 0.2. The second case shows
    // that a worn pet counts even beside a nearly whole hero.
    for (const Case& each :
         {Case{0.2f, 0.7f, 5000}, Case{0.9f, 0.3f, 3000}, Case{0.5f, 0.5f, 3000}}) {
        world.hero->curHp = int(each.hero * float(world.hero->maxHp));
        pet->curHp = int(each.pet * float(pet->maxHp));
        ASSERT_TRUE(Open());
        EXPECT_EQ(PanelSupply::self->repairCostNum, each.price);
        // Leaves without repairing, so the next case sets both HP afresh.
        Click(PanelSupply::self->btnBack);
    }
}

TEST_F(PanelSupplyTest, WhoCantPayIsOfferedCoins) {
    world.hero->curHp = 10;
    // Marks the free repair as used; otherwise this one would cost nothing and the 100 coins would
    // not matter.
    Settings::SetInt("BeHasRepairFree", 1);
    world.SetCount(ItemEnum::Coin, 100);
    ASSERT_TRUE(Open());
    Click(PanelSupply::self->btnRepair);
    EXPECT_TRUE(PanelRMBTips::bePanelActive());
    EXPECT_TRUE(PanelSupply::bePanelActive());
    EXPECT_EQ(world.hero->curHp, 10);
    EXPECT_EQ(world.Count(ItemEnum::Coin), 100);
}
