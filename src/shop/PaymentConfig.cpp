/*
 * Turns a row of the price table into ways to pay, and an item id into what the player receives.
 * The GetPayItem methods read the table only, while GetItemGift and GetItemBuyBack change the
 * player's belongings. Both of these try GrantPack first, then roles, then plain counts, so an id
 * handled early never reaches the item store as a number.
 */
#include "shop/PaymentConfig.h"

#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "menus/PanelVip.h"
#include "shop/EnargyMgr.h"
#include "shop/GiftPacks.h"
#include "shop/UPay.h"

namespace {
constexpr int diamond = 1, coin = 2, stamina = 3, money = 1000;

bool IsBetween(int itemId, int first, int last) {
    return itemId >= first && itemId <= last;
}

// Drivers, and vehicles up to the war god.
bool IsSoldRole(int itemId) {
    // Both ends of each range belong to it: 15 is sold as a role, 16 is not.
    return IsBetween(itemId, 10, 15) || IsBetween(itemId, 20, 25);
}

bool GrantRole(int itemId) {
    // False tells the caller that nothing was granted because the player has the role already.
    if (GameDataSave::BeHas(itemId)) return false;
    GameDataSave::BuyRole(static_cast<ItemEnum>(itemId));
    return true;
}

// True means that the id was a pack and is dealt with, so callers must stop there. False leaves
// the id to the role and count rules.
bool GrantPack(int itemId) {
    switch (static_cast<ItemEnum>(itemId)) {
        case ItemEnum::VIP1:
        case ItemEnum::VIP2:
            PanelVip::BuyVip(itemId, false);
            return true;
        case ItemEnum::超级机甲合体:
            PanelGiftCarAll::BuyBack(false);
            return true;
        case ItemEnum::犀犀王大联盟:
            PanelGiftRoleAll::BuyBack();
            return true;
        case ItemEnum::犀犀王的礼物:
        case ItemEnum::Gift_001:
            PanelBuyGift_01::BuyBack(itemId);
            return true;
        case ItemEnum::zazu合体:
            PanelGiftDinosaurAll::BuyBack(false);
            return true;
        default:
            return false;
    }
}

struct CurrencyPack {
    ItemEnum pack;
    int item, count;
};
constexpr CurrencyPack currencyPacks[] = {{ItemEnum::Coin_60000, coin, 60000},
                                          {ItemEnum::Coin_200000, coin, 200000},
                                          {ItemEnum::Diamond_180, diamond, 180},
                                          {ItemEnum::Diamond_360, diamond, 360}};
}  // namespace

PaymentData PaymentConfig::GetPayItem(const UPayItem& payItem, UPayType payType) {
    // 无 lets each way pass, so the order of the tests below decides which one wins.
    const auto isAsked = [payType](UPayType way) {
        return payType == way || payType == UPayType::无;
    };
    // Money depends on a charge id, not on the price; the other ways need a price above zero or a
    // material.
    if (isAsked(UPayType::计费点) && payItem.chargeId > 0)
        return {UPayType::计费点, money, payItem.priceInRMB, payItem.count};
    if (isAsked(UPayType::金币) && payItem.priceInCoin > 0)
        return {UPayType::金币, coin, static_cast<float>(payItem.priceInCoin), payItem.count};
    if (isAsked(UPayType::钻石) && payItem.priceInDiamond > 0)
        return {UPayType::钻石, diamond, static_cast<float>(payItem.priceInDiamond), payItem.count};
    if (isAsked(UPayType::材料) && !payItem.priceInFragments.IsEmpty()) {
        // Only the first material is used, even when the list has more.
        const UInternalItem& material = payItem.priceInFragments[0];
        return {UPayType::材料, material.itemId, static_cast<float>(material.Count), payItem.count};
    }
    // The default has type 无, by which the list version below knows that a way is not offered.
    return {};
}

List<PaymentData> PaymentConfig::GetPayItem(int itemId, int count, UDealPayReason reason) {
    List<PaymentData> ways;
    const UPayItem* const entry = UPay::GetPayConfigItem(itemId, count, reason, true);
    if (!entry) return ways;
    // Asks for each way by itself, so the order here is that of the result. An entry with 500
    // coins and 50 diamonds gives diamonds, then coins.
    for (const UPayType way : {UPayType::钻石, UPayType::金币, UPayType::计费点, UPayType::材料})
        if (const PaymentData data = GetPayItem(*entry, way); data.payType != UPayType::无)
            ways.Add(data);
    return ways;
}

bool PaymentConfig::IsHeld(int itemId) {
    switch (static_cast<ItemEnum>(itemId)) {
        case ItemEnum::VIP1:
            return PanelVip::beBuyVip1;
        case ItemEnum::VIP2:
            return PanelVip::beBuyVip2;
        case ItemEnum::超级机甲合体:
            return PanelGiftCarAll::CheckBuy();
        case ItemEnum::犀犀王大联盟:
            return PanelGiftRoleAll::CheckBuy();
        case ItemEnum::zazu合体:
            return PanelGiftDinosaurAll::CheckBuy();
        case ItemEnum::犀犀王的礼物:
        case ItemEnum::Gift_001:
            return GameDataSave::BeHas(itemId);
        default:
            // A negative roleI means that the id is no role. Such items are never held, however
            // many the player has.
            return ItemID::GetRole(itemId).roleI >= 0 && GameDataSave::BeHas(itemId);
    }
}

void PaymentConfig::GetItemGift(int itemId, int count, bool buy) {
    if (GrantPack(itemId)) return;
    constexpr int mechBeast = 28;
    if (IsSoldRole(itemId) || itemId == mechBeast) {
        GrantRole(itemId);
        return;
    }
    // Two packs of Coin_60000 add 2 * 60000 = 120000 to item 2. Other ids match no row and add
    // nothing here.
    for (const CurrencyPack& each : currencyPacks)
        if (static_cast<int>(each.pack) == itemId && !buy)
            UDataSupport::Instance->AddItemCount(each.item, count * each.count);
}

std::string PaymentConfig::GetItemBuyBack(int itemId, int num) {
    const std::string name = UDataSupport::Instance->GetItemName(itemId);
    // Stamina goes through EnargyMgr and must be caught before the general count at the end.
    if (itemId == stamina) {
        EnargyMgr::self->AddEnargy(num);
        return "体力X" + std::to_string(num);
    }
    if (GrantPack(itemId)) return name;
    if (IsSoldRole(itemId)) return GrantRole(itemId) ? name : "";
    // A beast or a pet comes with its strength, too.
    const bool isNewRole = ItemID::GetRole(itemId).roleI >= 0 && GrantRole(itemId);
    // A new role uses up one of the number: 5 of a new pet grant it and add 4, while 5 of one
    // already held add 5. The text says 5 both times.
    UDataSupport::Instance->AddItemCount(itemId, isNewRole ? num - 1 : num);
    return name + "X" + std::to_string(num);
}
