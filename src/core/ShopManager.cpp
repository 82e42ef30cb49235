#include "core/ShopManager.h"

BIND_RECORD(ShopManager::GiftData) {
    FIELD(giftId);
    FIELD(giftTexture);
    FIELD(giftCostData);
}
BIND(ShopManager, Component) {
    FIELD(_goldShopItemDatas);
    FIELD(_diamondShopItemDatas);
    FIELD(_giftItemDatas);
}

Ref<ShopManager> ShopManager::Instance;

const ShopManager::GiftData* ShopManager::GetGiftItemData(ItemEnum giftId) const {
    for (const GiftData& gift : _giftItemDatas)
        if (gift.giftId == giftId) return &gift;
    return nullptr;
}
