/*
 * Sells three packs of roles and a small gift in two forms, and grants what they hold. Each role
 * pack is a RolePack whose flag is a static of its screen's class, kept with the save; the screens
 * pass opening and closing on to the PackOffer on their object, and CheckBuy and BuyBack go
 * through IsHeld and Grant. The small gift has no such flag: GameDataSave is asked whether the
 * player has it, and its contents come from ContentsOf.
 */
#include "shop/GiftPacks.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/ShopManager.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "menus/PanelGetReward.h"
#include "platform/RewardEntry.h"
#include "shop/GiftOffer.h"
#include "shop/PackOffer.h"
#include "shop/UPay.h"
#include "ui/ItemSlot.h"
#include "ui/Items.h"

BIND(PanelGiftRoleAll, PanelBase) {
    CALL(bePanelActive);
    CALL(BtnBack1);
}
BIND(PanelGiftCarAll, PanelBase) {
    CALL(bePanelActive);
}
BIND(PanelGiftDinosaurAll, PanelBase) {
    CALL(bePanelActive);
}
BIND(PanelBuyGift_01, PanelBase) {
    FIELDS(giftItemID, btnWatchVideo, videoTip, buyPriceTX, contents);
    CALL(bePanelActive);
    CALL(BtnBuy);
    CALL(BtnWatchVideo);
}

// Joins the three calls into one static initializer. A Keep that returned false would leave the
// flags after it unregistered.
static const bool isKept =
    GameDataSave::Keep("beBuyGiftCJ", PanelGiftRoleAll::beBuyGiftCJ) &&
    GameDataSave::Keep("beBuyGiftCarAll", PanelGiftCarAll::beBuyGiftCarAll) &&
    GameDataSave::Keep("beBuyGiftDinosaurAll", PanelGiftDinosaurAll::beBuyGiftDinosaurAll);

namespace {
// Both ends of a range belong to the pack: 10 to 14 makes five drivers, 26 to 28 three beasts.
// isBought is a reference, so even these const packs can change the flag of the screen's class.
const RolePack drivers{ItemEnum::犀犀王大联盟, PanelGiftRoleAll::beBuyGiftCJ, 10, 14};
const RolePack vehicles{ItemEnum::超级机甲合体, PanelGiftCarAll::beBuyGiftCarAll, 21, 25};
const RolePack beasts{ItemEnum::zazu合体, PanelGiftDinosaurAll::beBuyGiftDinosaurAll, 26, 28};

void Remember(const RolePack& pack) {
    GameDataSave::BuyItem(static_cast<int>(pack.item));
    // Has to be set before SaveKept, or the save would be written with the old value.
    pack.isBought = true;
    GameDataSave::SaveKept();
}

// Who has all that is in it needs it no more.
bool IsHeld(const RolePack& pack) {
    if (pack.isBought) return true;
    for (int role = pack.firstRole; role <= pack.lastRole; ++role)
        if (!GameDataSave::BeHas(role)) return false;
    // Reached when the roles were gathered one by one, such as 21, 22, 23, 24 and 25. The pack
    // then counts as bought, without its coins and diamonds, and later calls end at the flag. So a
    // mere question can write to the save.
    const Settings::Group together;
    Remember(pack);
    return true;
}

void Grant(const RolePack& pack, bool isRestored) {
    // Keeps a second call from adding the coins and diamonds again. IsHeld may have set this flag,
    // too.
    if (pack.isBought) return;
    const Settings::Group together;
    for (int role = pack.firstRole; role <= pack.lastRole; ++role)
        if (!GameDataSave::BeHas(role)) GameDataSave::BuyRole(static_cast<ItemEnum>(role));
    if (!isRestored) {
        UDataSupport::Instance->AddCoin(ShopManager::InGift(pack.item, ItemEnum::Coin));
        UDataSupport::Instance->AddDiamond(ShopManager::InGift(pack.item, ItemEnum::Diamond));
    }
    Remember(pack);
}

// The first form's contents are the rewards of its video, even when it is bought with money; the
// other form's are in the shop's gift list. A gift that is not listed gives an empty list, so
// nothing is shown or added.
List<GameItemData> ContentsOf(ItemEnum smallGift) {
    if (smallGift == ItemEnum::犀犀王的礼物)
        return ADManager::instance->GetWatctVideoRewards(WatchVideoType::犀犀王的礼物);
    const ShopManager::GiftData* const gift = ShopManager::Instance->GetGiftItemData(smallGift);
    return gift ? gift->contents : List<GameItemData>();
}
}  // namespace

const RolePack& RolePack::Of(ItemEnum item) {
    // An item that matches neither of the first two packs gets the beasts, so callers must pass
    // the item of a pack.
    return item == drivers.item ? drivers : item == vehicles.item ? vehicles : beasts;
}

void PanelGiftRoleAll::OpenPanel(int type, bool successpop, std::function<void()> successAction) {
    if (Fetch(type == 0 ? panelName : panelName_1, 1))
        self->Get<PackOffer>()->Open(successpop, std::move(successAction));
}
void PanelGiftRoleAll::BtnBack() {
    Get<PackOffer>()->Close();
}
bool PanelGiftRoleAll::CheckBuy() {
    return IsHeld(drivers);
}
void PanelGiftRoleAll::BuyBack() {
    Grant(drivers, false);
}

void PanelGiftCarAll::OpenPanel(bool successpop, std::function<void()> successAction) {
    if (Fetch(panelName, 1)) self->Get<PackOffer>()->Open(successpop, std::move(successAction));
}
void PanelGiftCarAll::BtnBack() {
    Get<PackOffer>()->Close();
}
bool PanelGiftCarAll::CheckBuy() {
    return IsHeld(vehicles);
}
void PanelGiftCarAll::BuyBack(bool beRestore) {
    Grant(vehicles, beRestore);
}

void PanelGiftDinosaurAll::OpenPanel(bool successpop, std::function<void()> successAction) {
    if (Fetch(panelName, 1)) self->Get<PackOffer>()->Open(successpop, std::move(successAction));
}
void PanelGiftDinosaurAll::BtnBack() {
    Get<PackOffer>()->Close();
}
bool PanelGiftDinosaurAll::CheckBuy() {
    return IsHeld(beasts);
}
void PanelGiftDinosaurAll::BuyBack(bool beRestore) {
    Grant(beasts, beRestore);
}

void PanelBuyGift_01::OpenPanel(int index, std::function<void()> successAction) {
    if (index != 0 && index != 1) return;
    if (!Fetch(index == 0 ? panelName : panelName_001, 1)) return;
    // Replaces the action of an earlier opening. When Fetch fails, this is not reached and the new
    // action is dropped.
    self->successAction = std::move(successAction);
    self->object.Show();
}

// The video pays the first form's gift.
void PanelBuyGift_01::OnShow() {
    const bool hasVideo = giftItemID == ItemEnum::犀犀王的礼物 &&
                          ADManager::instance->CheckHasADByServer(ADSite::犀犀王的礼物);
    btnWatchVideo->SetActive(hasVideo);
    videoTip->SetActive(hasVideo);
    const UPayItem* const entry =
        UPay::GetPayConfigItem(ItemID::GetItemID(giftItemID), 1, UDealPayReason::购买, true);
    buyPriceTX->text = Items::Number(entry ? entry->priceInRMB : 0) + "元购买";
    const List<GameItemData> gifts = ContentsOf(giftItemID);
    // Slots without a gift are hidden: with five slots and three gifts, the last two go. Gifts
    // beyond the last slot are not shown, though BuyBack still adds them.
    for (int i = 0; i < contents.Count(); ++i) {
        contents[i]->object.SetActive(i < gifts.Count());
        if (i < gifts.Count()) contents[i]->Show(gifts[i].itemEnum, gifts[i].itemNum);
    }
}

void PanelBuyGift_01::BtnBuy() {
    // The payment may end when the panel is gone, so the callback holds a Ref and looks at it
    // first.
    const Ref<PanelBuyGift_01> panel = *this;
    GiftOffer::Buy(giftItemID, [panel] {
        if (panel) panel->EndSale();
    });
}

void PanelBuyGift_01::BtnWatchVideo() {
    const int item = ItemID::GetItemID(giftItemID);
    const Ref<PanelBuyGift_01> panel = *this;
    const auto receive = [=] {
        // Static and given a copied item, so the gift is granted even if the panel is gone by the
        // end of the video.
        BuyBack(item);
        if (panel) panel->EndSale();
        PanelGetReward::OpenPanel(ContentsOf(ItemEnum::犀犀王的礼物), false,
                                  "观看视频成功，获得大量奖励！", true);
    };
    ADManager::instance->SetWatchVideo(ADSite::犀犀王的礼物, receive,
                                       RewardEntry{RewardEntry::addsItem, item, 1}.Write());
}

void PanelBuyGift_01::EndSale() {
    object.Hide();
    // Runs a copy, because the action may open this panel again and so replace the member while it
    // is still running.
    if (const std::function<void()> done = successAction) done();
}

bool PanelBuyGift_01::CheckBuy() {
    return GameDataSave::BeHas(ItemEnum::犀犀王的礼物);
}

void PanelBuyGift_01::BuyBack(int itemID) {
    const auto gift = static_cast<ItemEnum>(itemID);
    const bool isOne = gift == ItemEnum::犀犀王的礼物 || gift == ItemEnum::Gift_001;
    // Lets through only the gifts of the two forms, and each only while the player does not have
    // it. BuyItem below makes this check stop a repeated call.
    if (!isOne || GameDataSave::BeHas(gift)) return;
    const Settings::Group together;
    GameDataSave::BuyItem(itemID);
    for (const GameItemData& each : ContentsOf(gift))
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(each.itemEnum), each.itemNum);
    Data::self->ShowUpdateUI();
}
