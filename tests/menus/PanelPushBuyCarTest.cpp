/*
 * Presses the buy button of one car's offer first with too few diamonds and then with enough,
 * checking that the refusal costs nothing and that the sale closes the panel, hides the upper
 * canvas and reports back.
 */
#include "menus/PanelPushBuyCar.h"
#include "ui/ScreenWorld.h"
#include "ui/hud/ControlShowNum.h"

TEST(PanelPushBuyCar, SellsForThePriceAndStaysOpenWithoutIt) {
    ScreenWorld world;
    bool isBought = false;
    PanelPushBuyCar::OpenPanel(
        4, false, [&] { isBought = true; }, nullptr);
    PanelPushBuyCar& offer = *PanelPushBuyCar::self;
    world.Seconds(1);
    GameWorld::SetCount(ItemEnum::Diamond, 299);
    offer.OnButtonClick(*offer.btnBuy);
    EXPECT_TRUE(PanelPushBuyCar::bePanelActive());
    EXPECT_EQ(GameWorld::Count(ItemEnum::Diamond), 299);
    // From 301 diamonds 1 remains, so the price is exactly 300; 299 was just short.
    GameWorld::SetCount(ItemEnum::Diamond, 301);
    offer.OnButtonClick(*offer.btnBuy);
    EXPECT_FALSE(PanelPushBuyCar::bePanelActive());
    EXPECT_FALSE(UiMgr::self->uiCanvas_UP->object.IsActive());
    EXPECT_TRUE(isBought);
    EXPECT_EQ(GameWorld::Count(ItemEnum::Car5_XinJi), 1);
    EXPECT_EQ(GameWorld::Count(ItemEnum::Diamond), 1);
}
