/*
 * Sells the missing stamina in one purchase. OnShow works out the points and their price, and
 * BtnBuy relies on these numbers; if the diamonds do not suffice, Till makes an offer instead.
 */
#include "shop/PanelHeartTips.h"

#include "core/UDataSupport.h"
#include "engine/screens/Text.h"
#include "shop/EnargyMgr.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"

BIND(PanelHeartTips, PanelBase) {
    FIELDS(HEART_COST_NUM, tipWord, buyHeartNums, costDiamondNums);
    CALL(OpenPanel);
    CALL(bePanelActive);
    CALL(BtnBuy);
}

void PanelHeartTips::OnShow() {
    const int held = UDataSupport::Instance->GetItemCount(static_cast<int>(ItemEnum::Physical));
    // With a maximum of 10, 7 held and 5 diamonds a point, 3 are missing and cost 15.
    heartnum = EnargyMgr::self->MAX_NUM - held;
    price = {ItemEnum::Diamond, heartnum * HEART_COST_NUM, ItemEnum::Physical, 1};
    tipWord->text = "购买1体力需要" + std::to_string(HEART_COST_NUM) + "钻石";
    buyHeartNums->text = "+" + std::to_string(heartnum);
    costDiamondNums->SetShowCost(price.costItemEnum, price.costNum);
}

void PanelHeartTips::BtnBuy() {
    if (heartnum <= 0) return BtnBack();  // nothing is missing
    const auto fillUp = [this] { EnargyMgr::self->AddEnargy(heartnum); };
    if (Till::Spend(price, fillUp))
        BtnBack();
    else
        Till::Offer(price, nullptr);
}
