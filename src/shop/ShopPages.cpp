/*
 * Fills the shop's gold, diamond and gift pages and starts the purchases made on them. A currency
 * page hands its rows to its cards through ShowRows, and each card keeps a copy of its row, so
 * that its button later buys what was last drawn. Gift cards ask ShopManager for their offer
 * instead, and PaymentConfig whether the player holds it. Payment and videos end in callbacks that
 * may run when the page is gone, so those that redraw hold a Ref and test it first.
 */
#include "shop/ShopPages.h"

#include "ads/ADManager.h"
#include "core/ItemID.h"
#include "core/ShopManager.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "menus/PanelGetReward.h"
#include "shop/GiftOffer.h"
#include "shop/GiftPacks.h"
#include "shop/PaymentConfig.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Items.h"

BIND(CurrencyCard, Component) {
    FIELDS(buyNumTF, showCost);
    CALL(BtnBuy);
}
BIND(GoldScrollView, Component) {}
BIND(DiamondScrollView, Component) {}
BIND(GiftCardItem, Component) {
    FIELDS(_itemEnum, itemImgs, itemName, _showCost, alreadyBuy);
    CALL(BtnBuy);
}
BIND(GiftScrollView, Component) {}

namespace {
struct FreeOffer {
    WatchVideoType type;
    ADSite site;
};
FreeOffer VideoFor(ItemEnum currency) {
    if (currency == ItemEnum::Diamond) return {WatchVideoType::商店免费钻石, ADSite::商店钻石};
    return {WatchVideoType::商店免费金币, ADSite::商店金币};
}

const UPayItem* FindEntry(ItemEnum item, int count) {
    return UPay::GetPayConfigItem(ItemID::GetItemID(item), count, UDealPayReason::购买, true);
}

// Cards and rows are paired by position. With six cards and four rows, cards 0 to 3 are drawn and
// 4 and 5 are hidden; rows beyond the last card are not shown.
void ShowRows(const Object& page, const List<CostDatas>& rows) {
    int i = 0;
    for (const Ref<CurrencyCard>& card : page.GetAllInChildren<CurrencyCard>(true)) {
        // This comes before Show, because ShowVideo may hide the card again and must have the last
        // word.
        card->object.SetActive(i < rows.Count());
        if (i < rows.Count()) card->Show(rows[i]);
        ++i;
    }
}
}  // namespace

void CurrencyCard::Show(const CostDatas& shown) {
    row = shown;
    if (row.costItemEnum == ItemEnum::视频) return ShowVideo();
    const bool isMoney = row.costItemEnum == ItemEnum::元;
    // For money the entry is looked up with a count of 1, as in BtnBuy, so the price shown and the
    // reward announced come from the same entry. Otherwise the amount bought is the count.
    const UPayItem* const entry = FindEntry(row.buyItemId, isMoney ? 1 : row.buyNums);
    buyNumTF->text = Items::Number(row.buyNums);
    showCost->SetShowCost(row.costItemEnum, !entry    ? row.costNum
                                            : isMoney ? entry->priceInRMB
                                                      : entry->priceInDiamond);
}

void CurrencyCard::ShowVideo() {
    const FreeOffer video = VideoFor(row.buyItemId);
    const ADManager& ads = *ADManager::instance;
    const List<GameItemData> rewards = ads.GetWatctVideoRewards(video.type);
    // An empty reward list shows 0, since there is no first reward to read.
    buyNumTF->text = Items::Number(rewards.IsEmpty() ? 0 : rewards[0].itemNum);
    showCost->SetShowCost(ItemEnum::视频, 0,
                          ads.CheckHasWatchVideo(video.type) ? "看视频" : "明天再来");
    object.SetActive(ads.CheckHasADByServer(video.site));
}

void CurrencyCard::BtnBuy() {
    if (row.costItemEnum == ItemEnum::视频) {
        const FreeOffer video = VideoFor(row.buyItemId);
        // The video may end after the card is gone, so the callback holds a Ref rather than a bare
        // this.
        const Ref<CurrencyCard> card = *this;
        const auto refresh = [card] {
            if (card) card->ShowVideo();
        };
        return ADManager::instance->SetControlWatchVideo(video.type, video.site, true, refresh,
                                                         false);
    }
    // A copy, because payment may be answered much later, when the card shows another row or none.
    const CostDatas bought = row;
    // What isn't paid with money is granted as coins, so such a row has to sell coins. For money,
    // UPay::Grant has given the entry's reward before this runs, and only the panel is left to
    // open.
    const auto receive = [bought] {
        if (bought.costItemEnum != ItemEnum::元)
            return UDataSupport::Instance->AddCoin(bought.buyNums);
        // The price table has brought it.
        const UPayItem* const entry = FindEntry(bought.buyItemId, 1);
        const List<UPayRewardInfo> rewards = entry ? entry->GetRewards() : List<UPayRewardInfo>();
        if (rewards.IsEmpty()) return;
        PanelGetReward::OpenPanel({{static_cast<ItemEnum>(rewards[0].itemId), rewards[0].count}},
                                  false, "", false);
    };
    // The count is one pack, not buyNums: for money UPay looks up its entry with this number.
    Till::Pay({row.costItemEnum, row.costNum, row.buyItemId, 1}, receive);
}

void GoldScrollView::showGoldBuyDatas() {
    ShowRows(object, ShopManager::Instance->_goldShopItemDatas);
}
void DiamondScrollView::showDiamondBuyDatas() {
    ShowRows(object, ShopManager::Instance->_diamondShopItemDatas);
}

// False also when there is no offer at all; ShowCards then moves the hidden card to the end like
// one that is held.
bool GiftCardItem::Show() {
    const ShopManager::GiftData* const offer = ShopManager::Instance->GetGiftItemData(_itemEnum);
    object.SetActive(offer);
    if (!offer) return false;
    const bool isOpen = !PaymentConfig::IsHeld(ItemID::GetItemID(_itemEnum));
    itemImgs->picture = offer->giftTexture;
    itemName->text = Items::Name(_itemEnum);
    _showCost->object.SetActive(isOpen);
    alreadyBuy->SetActive(!isOpen);
    if (isOpen) GiftOffer::ShowPrice(_itemEnum, *_showCost);
    return isOpen;
}

// The packs have screens of their own.
void GiftCardItem::BtnBuy() {
    // The whole page is drawn again after a purchase, not just this card, because a card that is
    // now held has to move to the end.
    const Ref<GiftScrollView> page = object.GetInParents<GiftScrollView>();
    const auto refresh = [page] {
        if (page) page->ShowCards();
    };
    switch (_itemEnum) {
        case ItemEnum::超级机甲合体:
            return PanelGiftCarAll::OpenPanel(false, refresh);
        case ItemEnum::犀犀王大联盟:
            return PanelGiftRoleAll::OpenPanel(0, false, refresh);
        case ItemEnum::zazu合体:
            return PanelGiftDinosaurAll::OpenPanel(false, refresh);
        case ItemEnum::犀犀王的礼物:
            return PanelBuyGift_01::OpenPanel(0, refresh);
        default:
            return GiftOffer::Buy(_itemEnum, refresh);
    }
}

// Held cards keep their order among themselves, as each is moved to the end in turn: A, B, C, D
// with B and D held become A, C, B, D.
void GiftScrollView::ShowCards() {
    for (const Ref<GiftCardItem>& card : object.GetAllInChildren<GiftCardItem>(true))
        if (!card->Show()) card->object.SetAsLastSibling();
}
