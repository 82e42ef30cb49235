// The shop's offers: coins, diamonds and gift packs.
#pragma once

#include "core/Prices.h"
#include "engine/Component.h"

class ShopManager : public Component {
  public:
    struct GiftData {
        ItemEnum giftId = ItemEnum::NONE;
        std::string giftTexture;  // picture
        CostDatas giftCostData;
        List<GameItemData> contents;  // beside its roles
    };

    static Ref<ShopManager> Instance;
    const GiftData* GetGiftItemData(ItemEnum giftId) const;  // null when there is no such pack
    const GiftData* GetGiftItemData(int giftId) const {
        return GetGiftItemData(static_cast<ItemEnum>(giftId));
    }
    static int InGift(ItemEnum giftId, ItemEnum item);  // how many of them it brings
    void OnCreate() override { Instance = *this; }

    List<CostDatas> _goldShopItemDatas, _diamondShopItemDatas;
    List<GiftData> _giftItemDatas;
};
