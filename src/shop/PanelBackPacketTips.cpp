/*
 * Shows one item with its count and description and sells it where it is for sale. openPanel sets
 * itemID and payData, and BtnBuy later pays by them; a payType of 无 disables the button. After a
 * purchase this panel and the back packet each refresh if they are active.
 */
#include "shop/PanelBackPacketTips.h"

#include "core/GameDataSave.h"
#include "core/UDataSupport.h"
#include "core/USDKDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "shop/PanelBackPacket.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Constant.h"
#include "ui/Items.h"

BIND(PanelBackPacketTips, PanelBase) {
    FIELDS(bgImg, itemImg, itemName, itemNum, itemTips, costBuy);
    CALL(OpenPanel);
    CALL(BtnBuy);
}

void PanelBackPacketTips::OpenPanel(int itemID) {
    if (!Fetch(panelName, 1)) return;
    // Filled before it is shown, so the item of the last opening is not seen.
    self->openPanel(itemID);
    self->object.Show();
}

void PanelBackPacketTips::openPanel(int item) {
    itemID = item;
    bgImg->picture = Items::Frame(itemID);
    itemImg->picture = Items::Picture(itemID);
    ShowName();
    const UPayItem* const entry = UPay::GetPayConfigItem(itemID, 1, UDealPayReason::购买, true);
    // A price alone is not enough: an item that is of no use to the player is not offered.
    const bool isForSale = entry && GameDataSave::IsOfUse(static_cast<ItemEnum>(itemID));
    payData = isForSale ? PaymentConfig::GetPayItem(*entry, UPayType::无) : PaymentData();
    costBuy->SetDisable(payData.payType == UPayType::无);
    if (payData.payType != UPayType::无)
        costBuy->SetShowCost(payData.payItemId, payData.payPrice, "");
    ShowDetials();
}

void PanelBackPacketTips::ShowName() {
    const QualityType quality = Constant::self->GetItemQuality(itemID);
    // Picks which name label is lit: 0 for 红 and above, 1 for 紫, 2 for 蓝. For the rest, -1 matches
    // no label, so none is visible.
    const int shown = quality >= QualityType::红   ? 0
                      : quality == QualityType::紫 ? 1
                      : quality == QualityType::蓝 ? 2
                                                   : -1;
    for (int i = 0; i < itemName.Count(); ++i) {
        itemName[i]->text = Items::Name(itemID);
        itemName[i]->object.SetActive(i == shown);
    }
}

void PanelBackPacketTips::ShowDetials() {
    itemNum->text = "拥有数量：" + Items::Number(UDataSupport::Instance->GetItemCount(itemID));
    itemTips->text = USDKDataSupportExtra::GetItemDescription(itemID);
}

void PanelBackPacketTips::BtnBuy() {
    // The price and the item are copied, because the panel may show another item by the time the
    // payment ends; what was paid for is still what arrives.
    const PaymentData price = payData;
    const auto receive = [item = itemID, price] {
        // What money buys comes with the price table.
        if (price.payType != UPayType::计费点)
            UDataSupport::Instance->AddItemCount(item, price.buyNum);
        // Goes through the static `self` after a check, not through `this`, as the panel may have
        // been closed meanwhile.
        if (bePanelActive()) self->ShowDetials();
        if (PanelBackPacket::bePanelActive()) PanelBackPacket::self->ShowDetials();
    };
    Till::Pay({static_cast<ItemEnum>(price.payItemId), static_cast<int>(price.payPrice),
               static_cast<ItemEnum>(itemID), 1},
              receive);
}
