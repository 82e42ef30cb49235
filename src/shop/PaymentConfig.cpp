#include "shop/PaymentConfig.h"

#include "core/EnargyMgr.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"

CostDatas PaymentConfig::GetPriceInItems(int, int) {
    return {};
}

std::string PaymentConfig::GetItemBuyBack(int itemId, int num) {
    constexpr int stamina = static_cast<int>(ItemEnum::Physical);
    if (itemId == stamina) {
        EnargyMgr::self->AddEnargy(num);
        return "体力X" + std::to_string(num);
    }
    const Role role = ItemID::GetRole(itemId);
    if (role.roleI >= 0 && role.roleType != RoleType::T_Pet && !GameDataSave::BeHas(itemId))
        GameDataSave::BuyRole(role.roleType, role.roleI);
    else
        UDataSupport::Instance->AddItemCount(itemId, num);
    return UDataSupport::Instance->GetItemName(itemId) + "X" + std::to_string(num);
}
