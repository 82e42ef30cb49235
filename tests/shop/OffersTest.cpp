/*
 * Presses the buy buttons of the backpack, the coin shop and the gift packs and checks that each
 * takes exactly the amount it shows. ExpectPrice does the work for all of them: it reads currency
 * and amount from the button, then tries the purchase just below the price and again at the price.
 * The pack screens are also checked for what happens after a sale and for how they pause a level.
 */
#include "core/ShopManager.h"
#include "core/TimeScale.h"
#include "engine/screens/Text.h"
#include "shop/GiftPacks.h"
#include "shop/PackOffer.h"
#include "shop/PanelBackPacket.h"
#include "shop/PanelBackPacketTips.h"
#include "shop/PanelGameShop.h"
#include "shop/PanelRMBTips.h"
#include "shop/ShopPages.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPaymentConfigManager.h"
#include "ui/ScreenWorld.h"
#include "ui/hud/GamePanel.h"

namespace {
// With one too few nothing changes but that more is offered; with enough it costs what the button
// shows. `back` comes with the goods.
void ExpectPrice(const ShowCostBtn& button, const std::function<void()>& buy, ItemEnum goods,
                 int back = 0) {
    SCOPED_TRACE(static_cast<int>(goods));
    const ItemEnum currency = button.item;
    const int price = static_cast<int>(button.amount), had = GameWorld::Count(goods);
    // Trying price - 1 and then price itself pins the cost from both sides: a cheaper cost would
    // sell at the first try, a dearer one would refuse the second.
    GameWorld::SetCount(currency, price - 1);
    buy();
    ASSERT_TRUE(PanelRMBTips::bePanelActive());
    PanelRMBTips::self->BtnBack();
    EXPECT_EQ(GameWorld::Count(currency), price - 1);
    EXPECT_EQ(GameWorld::Count(goods), had);
    GameWorld::SetCount(currency, price);
    buy();
    EXPECT_EQ(GameWorld::Count(currency), back);
    EXPECT_GT(GameWorld::Count(goods), had);
}
}  // namespace

TEST(Offers, EveryItemOfTheBackpackCostsWhatItsButtonShows) {
    const ScreenWorld world;
    UPaymentConfigManager::Initialize();
    PanelBackPacket::OpenPanel();
    const List<ItemEnum> items = PanelBackPacket::self->itemShowList;
    EXPECT_EQ(items.Count(), 20);
    for (int i = 0; i < items.Count(); ++i) {
        PanelBackPacket::self->BtnItem(i);
        PanelBackPacketTips& tips = *PanelBackPacketTips::self;
        const auto isShown = [](const Ref<Text>& name) { return name->object.IsActive(); };
        EXPECT_EQ(std::count_if(tips.itemName.begin(), tips.itemName.end(), isShown), 1);
        ExpectPrice(
            *tips.costBuy, [&] { tips.BtnBuy(); }, items[i]);
    }
}

TEST(Offers, PacksAndCoinsCostWhatTheirButtonsShow) {
    ScreenWorld world;
    UPaymentConfigManager::Initialize();
    PanelGameShop::OpenPanel();
    int sold = 0;
    for (const Ref<CurrencyCard>& card :
         PanelGameShop::self->object.GetAllInChildren<CurrencyCard>(true)) {
        // Cards that are not paid in diamonds are passed over; the count below makes sure that two
        // remain to be checked.
        if (card->showCost->item != ItemEnum::Diamond) continue;
        ExpectPrice(
            *card->showCost, [&] { card->BtnBuy(); }, ItemEnum::Coin);
        ++sold;
    }
    EXPECT_EQ(sold, 2);

    int closed = 0;
    const auto onSale = [&] { ++closed; };
    PanelGiftRoleAll::OpenPanel(1, false, onSale);
    PanelGiftCarAll::OpenPanel(false, onSale);
    PanelGiftDinosaurAll::OpenPanel(false, onSale);
    world.Seconds(1.1f);  // a finger that hurries on buys nothing
    for (const Ref<PackOffer>& offer : UiMgr::self->uiCanvas->GetAllInChildren<PackOffer>(true)) {
        const RolePack& pack = RolePack::Of(offer->itemID);
        // The balance is set to the exact price, so after the sale it holds only the diamonds that
        // come inside the pack.
        ExpectPrice(
            *offer->_buyCost, [&] { offer->BtnBuy(); }, pack.item,
            ShopManager::InGift(pack.item, ItemEnum::Diamond));
        EXPECT_FALSE(offer->object.IsActive());
        // Who has it pays nothing.
        offer->BtnBuy();
        EXPECT_EQ(GameWorld::Count(ItemEnum::Diamond),
                  ShopManager::InGift(pack.item, ItemEnum::Diamond));
    }
    EXPECT_EQ(closed, 6);
    EXPECT_TRUE(Data::self->beChangeRole1 && Data::self->beChangeRole2);
}

TEST(Offers, APackThatOpensTwicePausesALevelOnce) {
    const ScreenWorld world;
    GamePanel::OpenPanel();
    PanelGiftRoleAll::OpenPanel(1, false, nullptr);
    PanelGiftRoleAll::OpenPanel(1, false, nullptr);
    EXPECT_TRUE(TimeScale::GetCurIsPause());
    // One step back has to release the pause although the pack was opened twice. A pause counted
    // per opening would leave the level standing still.
    PanelGiftRoleAll::self->BtnBack();
    EXPECT_FALSE(TimeScale::GetCurIsPause());
}
