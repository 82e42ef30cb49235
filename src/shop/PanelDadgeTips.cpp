#include "shop/PanelDadgeTips.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"
#include "shop/PanelRMBTips.h"
#include "shop/PaymentConfig.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Items.h"

BIND(PanelDadgeTips, PanelBase) {
    FIELDS(buyItemImg, buyNum, tip_Need, tip_Need2, btnBuy);
    CALL(bePanelActive);
    CALL(BtnBuy);
}

namespace {
int CountOf(ItemEnum item) {
    return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(item));
}
const UPayItem* EntryOf(ItemEnum item) {
    return UPay::GetPayConfigItem(ItemID::GetItemID(item), 1, UDealPayReason::购买, true);
}
// Large enough for whatever is missing.
ItemEnum PackOf(ItemEnum currency) {
    return currency == ItemEnum::Diamond ? ItemEnum::Diamond_180 : ItemEnum::Coin_200000;
}
}  // namespace

void PanelDadgeTips::OpenPanel(int buyItemId, int buyNum, std::function<void()> retry) {
    const auto piece = static_cast<ItemEnum>(buyItemId);
    const UPayItem* const entry = EntryOf(piece);
    if (!entry || !Fetch(panelName, 1)) return;
    const PaymentData way = PaymentConfig::GetPayItem(*entry, UPayType::无);
    const int missing = buyNum - CountOf(piece);
    self->price = {static_cast<ItemEnum>(way.payItemId), missing * static_cast<int>(way.payPrice),
                   piece, missing};
    self->successAction = std::move(retry);
    self->object.Show();
    self->ShowDetials();
}

void PanelDadgeTips::ShowDetials() {
    tip_Need->text = "您的" + Items::Name(price.buyItemId) + "不足";
    tip_Need2->text = Offer();
    buyItemImg->picture = Items::Picture(price.buyItemId);
    buyNum->text = Items::Times(price.buyNums);
    btnBuy->SetShowCost(price.costItemEnum, static_cast<float>(price.costNum));
}

std::string PanelDadgeTips::Offer() const {
    const std::string currency = Items::Name(price.costItemEnum);
    const UPayItem* const pack = EntryOf(PackOf(price.costItemEnum));
    if (InitSet::self->beADPackage || price.costNum <= CountOf(price.costItemEnum) || !pack)
        return "是否花费" + std::to_string(price.costNum) + currency + "购买" +
               std::to_string(price.buyNums) + Items::Name(price.buyItemId);
    return currency + "不足，是否花费<size=30>" + Items::Number(pack->priceInRMB) +
           "元</size>购买" + std::to_string(pack->GetRewards()[0].count) + currency;
}

void PanelDadgeTips::BtnBuy() {
    if (TryToBuy()) return;
    const int pack = ItemID::GetItemID(PackOf(price.costItemEnum));
    if (!InitSet::self->beADPackage)
        return UPay::self->Buy(pack, 1, [this](bool isBought) {
            if (isBought && !TryToBuy()) object.Hide();
        });
    const auto tryAgain = [this](UPayResultCode code) {
        if (code == UPayResultCode::计费成功) TryToBuy();
    };
    PanelRMBTips::OpenPanel(pack, ItemID::GetItemID(price.buyItemId), tryAgain, 1);
}

bool PanelDadgeTips::TryToBuy() {
    const auto grant = [this] {
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(price.buyItemId), price.buyNums);
    };
    if (!Till::Spend(price, grant)) return false;
    object.Hide();
    Data::self->ShowUpdateUI();
    if (const auto retry = std::exchange(successAction, nullptr)) retry();
    return true;
}

void PanelDadgeTips::BtnBack() {
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
    object.Hide();
}
