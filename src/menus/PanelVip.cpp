#include "menus/PanelVip.h"

#include "core/GameDataSave.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"

static const bool isKept = GameDataSave::Keep("beBuyVip1", PanelVip::beBuyVip1) &&
                           GameDataSave::Keep("beBuyVip2", PanelVip::beBuyVip2);

void PanelVip::BuyVip(int itemID, bool beRestore) {
    struct Tier {
        ItemEnum item;
        bool& isHeld;
        ItemEnum role;
        int diamonds;
    };
    static const Tier tiers[] = {{ItemEnum::VIP1, beBuyVip1, ItemEnum::阿木木, 30},
                                 {ItemEnum::VIP2, beBuyVip2, ItemEnum::Car6_ZhanShen, 200}};
    for (const Tier& tier : tiers) {
        if (static_cast<int>(tier.item) != itemID || tier.isHeld) continue;
        const Settings::Group together;
        tier.isHeld = true;
        GameDataSave::SaveKept();
        GameDataSave::BuyItem(itemID);
        if (!GameDataSave::BeHas(tier.role)) GameDataSave::BuyRole(tier.role);
        if (!beRestore) UDataSupport::Instance->AddDiamond(tier.diamonds);
    }
}
