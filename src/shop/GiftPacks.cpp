#include "shop/GiftPacks.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "menus/PanelGameSuccess.h"

static const bool isKept =
    GameDataSave::Keep("beBuyGiftCJ", PanelGiftRoleAll::beBuyGiftCJ) &&
    GameDataSave::Keep("beBuyGiftCarAll", PanelGiftCarAll::beBuyGiftCarAll) &&
    GameDataSave::Keep("beBuyGiftDinosaurAll", PanelGiftDinosaurAll::beBuyGiftDinosaurAll);

namespace {
struct Pack {
    ItemEnum item;
    bool& isBought;
    int firstRole, lastRole;
    int coins, diamonds;
};
const Pack drivers{ItemEnum::犀犀王大联盟, PanelGiftRoleAll::beBuyGiftCJ, 10, 14, 60000, 100};
const Pack vehicles{ItemEnum::超级机甲合体, PanelGiftCarAll::beBuyGiftCarAll, 21, 25, 88888, 300};
const Pack beasts{
    ItemEnum::zazu合体, PanelGiftDinosaurAll::beBuyGiftDinosaurAll, 26, 28, 88888, 300};

void Remember(const Pack& pack) {
    GameDataSave::BuyItem(static_cast<int>(pack.item));
    pack.isBought = true;
    GameDataSave::SaveKept();
}

// Who has all that is in it needs it no more.
bool IsHeld(const Pack& pack) {
    if (pack.isBought) return true;
    for (int role = pack.firstRole; role <= pack.lastRole; ++role)
        if (!GameDataSave::BeHas(role)) return false;
    const Settings::Group together;
    Remember(pack);
    return true;
}

void Grant(const Pack& pack, bool isRestored) {
    if (pack.isBought) return;
    const Settings::Group together;
    for (int role = pack.firstRole; role <= pack.lastRole; ++role)
        if (!GameDataSave::BeHas(role)) GameDataSave::BuyRole(static_cast<ItemEnum>(role));
    if (!isRestored) {
        UDataSupport::Instance->AddCoin(pack.coins);
        UDataSupport::Instance->AddDiamond(pack.diamonds);
    }
    Remember(pack);
}
}  // namespace

bool PanelGiftRoleAll::CheckBuy() {
    return IsHeld(drivers);
}
void PanelGiftRoleAll::BuyBack() {
    Grant(drivers, false);
}

bool PanelGiftCarAll::CheckBuy() {
    return IsHeld(vehicles);
}
void PanelGiftCarAll::BuyBack(bool beRestore) {
    Grant(vehicles, beRestore);
}
void PanelGiftCarAll::OpenPanel(bool successpop, std::function<void()>) {
    if (successpop) PanelGameSuccess::OpenPanel();
}

bool PanelGiftDinosaurAll::CheckBuy() {
    return IsHeld(beasts);
}
void PanelGiftDinosaurAll::BuyBack(bool beRestore) {
    Grant(beasts, beRestore);
}

bool PanelBuyGift_01::CheckBuy() {
    return GameDataSave::BeHas(ItemEnum::犀犀王的礼物);
}

void PanelBuyGift_01::BuyBack(int itemID) {
    const auto item = static_cast<ItemEnum>(itemID);
    const bool isVideoGift = item == ItemEnum::犀犀王的礼物;
    if ((!isVideoGift && item != ItemEnum::Gift_001) || GameDataSave::BeHas(item)) return;
    const Settings::Group together;
    GameDataSave::BuyItem(itemID);
    if (isVideoGift) {
        for (const GameItemData& reward :
             ADManager::instance->GetWatctVideoRewards(WatchVideoType::犀犀王的礼物))
            UDataSupport::Instance->AddItemCount(ItemID::GetItemID(reward.itemEnum),
                                                 reward.itemNum);
    } else {
        UDataSupport::Instance->AddDiamond(10);
        UDataSupport::Instance->AddCoin(8888);
    }
    Data::self->ShowUpdateUI();
}
