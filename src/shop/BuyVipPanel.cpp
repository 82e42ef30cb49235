/*
 * Fills the card on request: first the price, then, if the card has a role, the way that role is
 * presented.
 */
#include "shop/BuyVipPanel.h"

#include "garage/RoleUiShowSingle.h"
#include "garage/UiVehicle.h"
#include "shop/GiftOffer.h"
#include "shop/ShowCostBtn.h"

BIND(BuyVipPanel, Component) {
    FIELDS(vipItemEnum, roleUiShow, _buyCost, beShowGiftCome);
    CALL(ShowDetials);
}

void BuyVipPanel::ShowDetials() {
    GiftOffer::ShowPrice(vipItemEnum, *_buyCost);
    if (roleUiShow) ShowRole();
}

void BuyVipPanel::ShowRole() {
    // VIP2 comes first, so beShowGiftCome makes no difference for it.
    if (vipItemEnum == ItemEnum::VIP2)
        roleUiShow->SetShow(UiVehicle::GiftCome, true);
    else if (beShowGiftCome)
        roleUiShow->SetGiftShow(false);
    else
        roleUiShow->SetShow(UiVehicle::GiftPose, false);
}
