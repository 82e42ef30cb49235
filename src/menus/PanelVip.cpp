#include "menus/PanelVip.h"

#include "core/GameDataSave.h"
#include "core/UDataSupport.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"

void PanelVip::BuyVip(int itemID, bool beRestore) {
    struct Tier {
        ItemEnum item;
        bool& isHeld;
        const char* key;
        ItemEnum role;
        int diamonds;
    };
    static const Tier tiers[] = {
        {ItemEnum::VIP1, beBuyVip1, "beBuyVip1", ItemEnum::阿木木, 30},
        {ItemEnum::VIP2, beBuyVip2, "beBuyVip2", ItemEnum::Car6_ZhanShen, 200}};
    for (const Tier& tier : tiers) {
        if (static_cast<int>(tier.item) != itemID || tier.isHeld) continue;
        const Settings::Group together;
        tier.isHeld = true;
        UPlayerUtils::Save(tier.key, 1);
        GameDataSave::BuyItem(itemID);
        if (!GameDataSave::BeHas(tier.role)) GameDataSave::BuyRole(tier.role);
        if (!beRestore) UDataSupport::Instance->AddDiamond(tier.diamonds);
    }
}
