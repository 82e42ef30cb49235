#include "shop/GiftBoxScreens.h"

#include "menus/PanelPushBuyCar.h"
#include "menus/PanelPushBuyRole.h"
#include "menus/PanelVip.h"
#include "shop/ShowGiftBox.h"

void GiftBoxScreens::Open(GiftBoxEnum box) {
    switch (box) {
        case GiftBoxEnum::Gift_VIP1:
            return PanelVip::OpenForm(VIPShowType::VIP1);
        case GiftBoxEnum::Gift_VIP2:
            return PanelVip::OpenForm(VIPShowType::VIP2);
        case GiftBoxEnum::Gift_VIP_ALL:
            return PanelVip::OpenForm(VIPShowType::全部);
        case GiftBoxEnum::眠绒仔:
            return PanelPushBuyRole::OpenFor(4);
        case GiftBoxEnum::黄金棉铃仔:
            return PanelPushBuyRole::OpenFor(5);
        case GiftBoxEnum::星际机甲:
            return PanelPushBuyCar::OpenFor(4);
        case GiftBoxEnum::战神机甲:
            return PanelPushBuyCar::OpenFor(5);
        default:
            return;  // the packs' screens are not there yet
    }
}
