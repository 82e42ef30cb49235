#include "shop/GiftBoxScreens.h"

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
        default:
            return;
    }
}
