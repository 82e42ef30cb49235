/*
 * Sells the shortfall of one item from within a prompt. Offer works out the missing number and its
 * cost and keeps both in `price`, which the texts, the button and the purchase all read. BtnBuy
 * buys the item directly, buys a pack of the currency first, or passes the price to Till::Offer.
 * Each way leads to Buy, which on success closes the prompt and runs the action.
 */
#include "shop/MissingPieces.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"
#include "shop/PaymentConfig.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Items.h"
#include "ui/PanelBase.h"

BIND(MissingPieces, Component) {
    FIELDS(tip_Need, tip_Need2, buyItemImg, buyNum, btnBuy);
    CALL(BtnBuy);
}

namespace {
int Held(ItemEnum item) {
    return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(item));
}

ItemEnum PackOf(ItemEnum currency) {
    return currency == ItemEnum::Diamond ? ItemEnum::Diamond_180 : ItemEnum::Coin_200000;
}
}  // namespace

void MissingPieces::Offer(int buyItemId, int buyNum, std::function<void()> action) {
    successAction = std::move(action);
    const auto item = static_cast<ItemEnum>(buyItemId);
    // Needing 10 with 7 held leaves 3 missing; at 50 apiece costNum becomes 150. With enough held
    // this is 0, and BtnBuy does nothing.
    const int missing = std::max(buyNum - Held(item), 0);
    // The cost stays NONE if there is no pay entry, and BtnBuy refuses that as well.
    price = {ItemEnum::NONE, 0, item, missing};
    const UPayItem* const entry = UPay::GetPayConfigItem(buyItemId, 1, UDealPayReason::购买, true);
    if (entry) {
        const PaymentData payData = PaymentConfig::GetPayItem(*entry, UPayType::无);
        price.costItemEnum = static_cast<ItemEnum>(payData.payItemId);
        price.costNum = missing * static_cast<int>(payData.payPrice);
    }
    ShowDetials();
}

void MissingPieces::ShowDetials() {
    tip_Need->text = "您的" + Items::Name(price.buyItemId) + "不足";
    tip_Need2->text = Words();
    buyItemImg->picture = Items::Picture(price.buyItemId);
    buyNum->text = Items::Times(price.buyNums);
    if (const UPayItem* const pack = PackNeeded())
        btnBuy->SetShowCost(ItemEnum::元, pack->priceInRMB);
    else
        btnBuy->SetShowCost(price.costItemEnum, price.costNum);
}

std::string MissingPieces::Words() const {
    const std::string currency = Items::Name(price.costItemEnum);
    const UPayItem* const pack = PackNeeded();
    if (!pack)
        return "是否花费" + std::to_string(price.costNum) + currency + "购买" +
               std::to_string(price.buyNums) + Items::Name(price.buyItemId);
    return currency + "不足，是否花费<size=30>" + Items::Number(pack->priceInRMB) +
           "元</size>购买" + std::to_string(pack->GetRewards()[0].count) + currency;
}

const UPayItem* MissingPieces::PackNeeded() const {
    // Compares with what is held at this moment. The words, the button and the click each ask
    // again, so the answer can change between them when the currency does.
    if (InitSet::self->beADPackage || Held(price.costItemEnum) >= price.costNum) return nullptr;
    return UPay::GetPayConfigItem(ItemID::GetItemID(PackOf(price.costItemEnum)), 1,
                                  UDealPayReason::购买, true);
}

void MissingPieces::BtnBuy() {
    if (price.buyNums <= 0 || price.costItemEnum == ItemEnum::NONE) return;
    if (PackNeeded()) return BuyPack();
    // Buy can still fail here: PackNeeded is also null under beADPackage or when the pack has no
    // pay entry.
    if (!Buy()) OfferCurrency();
}

void MissingPieces::OfferCurrency() {
    const Ref<MissingPieces> prompt = *this;
    Till::Offer(price, [prompt] {
        if (prompt) prompt->Buy();
    });
}

void MissingPieces::BuyPack() {
    const Ref<MissingPieces> prompt = *this;
    UPay::self->Buy(ItemID::GetItemID(PackOf(price.costItemEnum)), 1, [prompt](bool isBought) {
        // A successful Buy has already closed the prompt and run the action, so only a failed one
        // goes on to the lines below.
        if (!prompt || !isBought || prompt->Buy()) return;
        prompt->Close();
        prompt->OfferCurrency();  // one pack was not enough
    });
}

bool MissingPieces::Buy() {
    const auto grant = [this] {
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(price.buyItemId), price.buyNums);
    };
    // On failure the prompt stays open and the action is kept for a later try.
    if (!Till::Spend(price, grant)) return false;
    Close();
    Data::self->ShowUpdateUI();
    // Empties the member before the call, so the action runs once and may itself make a new Offer.
    if (const std::function<void()> next = std::exchange(successAction, nullptr)) next();
    return true;
}

void MissingPieces::Close() {
    object.GetInParents<PanelBase>()->BtnBack();
}
