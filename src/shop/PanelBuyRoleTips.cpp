/*
 * Shows one role with its picture, its name and what it costs, and then takes the payment.
 * OpenPanel stores which role is meant and has showDetials choose the means: pieces if the player
 * holds enough, or else money or another item. That choice stays in `pieces`, from which BtnBuy
 * learns which way to go, so showDetials has to run before the button can be used.
 */
#include "shop/PanelBuyRoleTips.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Constant.h"
#include "ui/Items.h"

BIND(PanelBuyRoleTips, PanelBase) {
    FIELDS(roleHeadImg, roleName, buyWord, btnBuy, roleType, roleI);
    CALL(bePanelActive);
    CALL(BtnBuy);
}

void PanelBuyRoleTips::OpenPanel(RoleType roleType, int roleI) {
    if (!Fetch(panelName, 1)) return;
    self->roleType = roleType;
    self->roleI = roleI;
    self->object.Show();
    self->showDetials();
}

float PanelBuyRoleTips::MoneyFor(RoleType roleType, int roleI) {
    const UPayItem* const entry = UPay::GetPayConfigItem(ItemID::GetRoleItemID(roleType, roleI), 1,
                                                         UDealPayReason::购买, true);
    // 0 when the store has no entry for this role.
    return entry ? entry->priceInRMB : 0;
}

int PanelBuyRoleTips::AmountFor(RoleType roleType, int roleI) {
    const CostDatas& price = RoleDataConfig::self->GetUnLockCost(roleType, roleI).buyRoleCost;
    // The cast cuts the fraction off: 5.99 becomes 5.
    return price.costItemEnum == ItemEnum::元 ? static_cast<int>(MoneyFor(roleType, roleI))
                                              : price.costNum;
}

void PanelBuyRoleTips::showDetials() {
    const Constant& pictures = *Constant::self;
    const ItemEnum role = ItemID::GetRoleItemEnum(roleType, roleI);
    const bool isDriver = roleType == RoleType::T_Sheep;
    roleHeadImg->picture = (isDriver ? pictures.roleHeadImg : pictures.carHeadImg)[roleI];
    roleName->text = Items::Name(role);
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    const int held = UDataSupport::Instance->GetItemCount(ItemID::GetItemID(cost.debrisType));
    // The panel is used again for other roles; pieces left from the last one would otherwise be
    // what BtnBuy charges.
    pieces = {};
    std::string offer;
    if (cost.beUseDebris && held >= cost.costDedirsNum) {
        pieces = {cost.debrisType, cost.costDedirsNum, role, 1};
        btnBuy->SetShowCost(pieces.costItemEnum, static_cast<float>(pieces.costNum));
        offer = Items::Name(cost.debrisType);
    } else if (cost.buyRoleCost.costItemEnum == ItemEnum::元) {
        const float money = MoneyFor(roleType, roleI);
        // The button shows whole units, while the sentence below gets the amount with its
        // fraction.
        btnBuy->SetShowCost(ItemEnum::元, std::floor(money));
        offer = Items::Number(money) + "元";
    } else {
        const CostDatas& price = cost.buyRoleCost;
        btnBuy->SetShowCost(price.costItemEnum, static_cast<float>(price.costNum));
        offer = std::to_string(price.costNum) + Items::Name(price.costItemEnum);
    }
    buyWord->text = "是否花费" + offer + "购买？";
}

void PanelBuyRoleTips::BtnBuy() {
    const auto close = [this] { object.Hide(); };
    // No pieces were set, so showDetials chose the price.
    if (pieces.costNum == 0) return Data::self->unLockGameRoleBuy(roleType, roleI, close, nullptr);
    // Type and index are copied now, so that opening the panel for another role cannot change
    // which one this payment unlocks.
    Till::Pay(pieces, [=, type = roleType, index = roleI] {
        GameDataSave::BuyRole(type, index);
        close();
    });
}
