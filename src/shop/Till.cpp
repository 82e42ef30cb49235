/*
 * Takes the price of a purchase and runs its grant. Money goes to UPay, which answers later;
 * anything else is taken from the player's stock by Spend. If the stock is too small, Offer asks
 * the player to get more and then has the price tried again.
 */
#include "shop/Till.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "platform/USDKUtils.h"
#include "shop/PanelDadgeTips.h"
#include "shop/PanelRMBTips.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPay.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/ControlShowNum.h"

namespace {
bool IsCurrency(ItemEnum item) {
    return item == ItemEnum::Coin || item == ItemEnum::Diamond;
}

// Above zero when the player has too little: a price of 100 with 70 held gives 30, with 120 held
// -20.
int Missing(const CostDatas& price) {
    return price.costNum -
           UDataSupport::Instance->GetItemCount(ItemID::GetItemID(price.costItemEnum));
}
}  // namespace

bool Till::Pay(const CostDatas& price, const Grant& grant, UPayReason reason) {
    if (price.costItemEnum == ItemEnum::元) {
        // costNum plays no part for money, as UPay goes by its own price table. A count of 0 is
        // asked for as 1.
        UPay::self->Buy(ItemID::GetItemID(price.buyItemId), std::max(price.buyNums, 1),
                        [grant](bool isBought) {
                            if (isBought) grant();
                        });
        // Not paid yet, rather than refused: the grant runs when UPay reports the purchase.
        return false;
    }
    if (Spend(price, grant, reason)) return true;
    // Everything is copied, because the retry runs after Pay has returned. It calls Spend and not
    // Pay, so a second failure opens no further offer.
    Offer(price, [=] { Spend(price, grant, reason); });
    return false;
}

bool Till::Spend(const CostDatas& price, const Grant& grant, UPayReason reason) {
    // A slip in a data file. What is free doesn't come here.
    if (price.costNum <= 0) throw Error("a price is " + std::to_string(price.costNum));
    const int currency = ItemID::GetItemID(price.costItemEnum);
    const int page = USDKUtils::UCommon::TopChargePageId();  // the grant may close it
    const Settings::Group together;
    // Taken before the grant, so that with too little in stock nothing is given.
    if (!UDataSupport::Instance->UseItemCount(currency, price.costNum)) return false;
    grant();
    SoundEffectMgr::Play(&SoundEffectMgr::E_BuyChange);
    USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(
        price.costNum, currency,
        ULogData::Get(static_cast<int>(reason), ItemID::GetItemID(price.buyItemId), price.buyNums,
                      page));
    return true;
}

void Till::Offer(const CostDatas& price, const Grant& retry) {
    if (!UiMgr::self) return;  // nobody is there to be asked
    SoundEffectMgr::Play(&SoundEffectMgr::E_Refusal);
    const int item = ItemID::GetItemID(price.costItemEnum);
    // Fragments and badges have a panel of their own. Of the rest only coins and diamonds can be
    // topped up; the others just get a message.
    if (ShowCostBtn::CheckCostDegrisOrDadge(item))
        return PanelDadgeTips::OpenPanel(item, price.costNum, retry);
    if (!IsCurrency(price.costItemEnum))
        return PanelShowTips::Refuse(UDataSupport::Instance->GetItemName(item) + "不足！");
    // Above what is open: an offer over a level lies on the upper canvas.
    const int layer = UiMgr::self->uiCanvas_UP->object.IsActive() ? 2 : 1;
    PanelRMBTips::OpenPanel(
        Data::GetPayChargeID(item, Missing(price)), ItemID::GetItemID(price.buyItemId),
        [price, retry](UPayResultCode code) {
            if (code != UPayResultCode::计费成功) return;
            // Counted anew after each pack: if 30 were missing and the pack brought 20, the next
            // offer is for the last 10.
            if (Missing(price) > 0) return Offer(price, retry);  // one pack was not enough
            if (retry) retry();
        },
        layer, price.costNum);
}
