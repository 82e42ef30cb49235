#include "shop/Till.h"

#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "platform/USDKUtils.h"
#include "ui/float/PanelShowTips.h"

bool Till::Pay(const CostDatas& price, const std::function<void()>& grant) {
    const int currency = ItemID::GetItemID(price.costItemEnum);
    const Settings::Group together;
    if (!UDataSupport::Instance->UseItemCount(currency, price.costNum)) {
        PanelShowTips::Say(UDataSupport::Instance->GetItemName(currency) + "不足！");
        return false;
    }
    grant();
    USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(
        price.costNum, currency,
        ULogData::Get(static_cast<int>(UPayReason::购买物品), ItemID::GetItemID(price.buyItemId),
                      price.buyNums, USDKUtils::UCommon::TopChargePageId()));
    return true;
}
