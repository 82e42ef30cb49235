/*
 * Leads from a gift box to the screen that sells it. Several boxes share a screen and differ only
 * in the argument they pass, so a new box needs a case here with the right number for its screen.
 */
#include "shop/GiftBoxScreens.h"

#include "menus/PanelPushBuyCar.h"
#include "menus/PanelPushBuyRole.h"
#include "menus/PanelVip.h"
#include "shop/GiftPacks.h"
#include "shop/ShowGiftBox.h"

void GiftBoxScreens::Open(GiftBoxEnum box) {
    switch (box) {
        case GiftBoxEnum::超级机甲合体:
            return PanelGiftCarAll::OpenPanel(false, nullptr);
        case GiftBoxEnum::犀犀王大联盟:
            return PanelGiftRoleAll::OpenPanel(0, false, nullptr);
        case GiftBoxEnum::棉铃仔黄金战队_卡牌:
            return PanelGiftRoleAll::OpenPanel(1, false, nullptr);
        case GiftBoxEnum::碧野坡地福利:
            return PanelBuyGift_01::OpenPanel(0, nullptr);
        case GiftBoxEnum::墨岩王的礼物:
            return PanelBuyGift_01::OpenPanel(1, nullptr);
        case GiftBoxEnum::Gift_VIP1:
            return PanelVip::OpenForm(VIPShowType::VIP1);
        case GiftBoxEnum::Gift_VIP2:
            return PanelVip::OpenForm(VIPShowType::VIP2);
        case GiftBoxEnum::Gift_VIP_ALL:
            return PanelVip::OpenForm(VIPShowType::全部);
        case GiftBoxEnum::眠绒仔:
            // These numbers count only together with their screen: 4 and 5 go to PanelPushBuyRole
            // here and to PanelPushBuyCar below.
            return PanelPushBuyRole::OpenFor(4);
        case GiftBoxEnum::黄金棉铃仔:
            return PanelPushBuyRole::OpenFor(5);
        case GiftBoxEnum::星际机甲:
            return PanelPushBuyCar::OpenFor(4);
        case GiftBoxEnum::战神机甲:
            return PanelPushBuyCar::OpenFor(5);
        // A box without a case opens nothing, and the caller is not told.
        default:
            return;
    }
}
