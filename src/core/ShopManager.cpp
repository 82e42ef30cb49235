#include "core/ShopManager.h"

BIND_RECORD(ShopManager::GiftData) {
    FIELDS(giftId, giftTexture, giftCostData);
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
