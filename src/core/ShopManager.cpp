/*
 * Finds gift packs by their item and counts what they bring, over the offer lists that are bound
 * as fields below.
 */
#include "core/ShopManager.h"

BIND_RECORD(ShopManager::GiftData) {
    FIELDS(giftId, giftTexture, giftCostData, contents);
}
BIND(ShopManager, Component) {
    FIELDS(_goldShopItemDatas, _diamondShopItemDatas, _giftItemDatas);
}

Ref<ShopManager> ShopManager::Instance;

const ShopManager::GiftData* ShopManager::GetGiftItemData(ItemEnum giftId) const {
    for (const GiftData& gift : _giftItemDatas)
        if (gift.giftId == giftId) return &gift;
    return nullptr;
}

// Repeated entries add up: 3 and 2 of one item give 5. An unknown pack gives 0. Instance must be
// set before.
int ShopManager::InGift(ItemEnum giftId, ItemEnum item) {
    const GiftData* const gift = Instance->GetGiftItemData(giftId);
    int count = 0;
    if (gift)
        for (const GameItemData& each : gift->contents)
            if (each.itemEnum == item) count += each.itemNum;
    return count;
}
