/*
 * Prices a gift from the shop's list for a button, or sells it and grants its contents. Both ways
 * start from PriceOf, so label and charge rest on the same entry.
 */
#include "shop/GiftOffer.h"

#include "core/ItemID.h"
#include "core/ShopManager.h"
#include "shop/PaymentConfig.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"

namespace {
CostDatas PriceOf(ItemEnum gift) {
    const ShopManager::GiftData* const offer = ShopManager::Instance->GetGiftItemData(gift);
    if (!offer) {
        Log::Error("No gift of the shop: " + std::to_string(ItemID::GetItemID(gift)));
        return {ItemEnum::元, 0, gift, 1};  // the store knows what it does not sell
    }
    return {offer->giftCostData.costItemEnum, offer->giftCostData.costNum, gift, 1};
}
}  // namespace

void GiftOffer::ShowPrice(ItemEnum gift, ShowCostBtn& button) {
    const CostDatas price = PriceOf(gift);
    const UPayItem* const entry =
        UPay::GetPayConfigItem(ItemID::GetItemID(gift), 1, UDealPayReason::购买, true);
    // Only a cost in 元 takes its number from the pay entry; any other currency, or a missing
    // entry, uses the gift list's number.
    const bool isMoney = price.costItemEnum == ItemEnum::元 && entry;
    button.SetShowCost(price.costItemEnum, isMoney ? entry->priceInRMB : price.costNum);
}

void GiftOffer::Buy(ItemEnum gift, const std::function<void()>& done) {
    const int item = ItemID::GetItemID(gift);
    if (PaymentConfig::IsHeld(item)) return done();
    Till::Pay(PriceOf(gift), [=] {
        // Works on copies of `item` and `done`, so it can run after Buy has returned.
        PaymentConfig::GetItemGift(item, 1, false);
        done();
    });
}
