/*
 * Offers one action for the role on a result screen: buying while it is not owned, raising its
 * level while that is below the maximum, and mending once the maximum is reached. showSettleBtn
 * has to come first, since it stores the role that the three button handlers act on. updateBtn
 * reads ownership and level afresh from the save each time.
 */
#include "menus/SettleBtnContrl.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "garage/PanelRepairTips.h"
#include "garage/PanelUpdate.h"
#include "platform/TarvikManager.h"
#include "shop/PanelBuyRoleTips.h"
#include "shop/ShowCostBtn.h"

BIND(SettleBtnContrl, Component) {
    FIELDS(btnUnLock, btnUpLv, btnRepair, roleType, roleI);
    CALL(BtnUnLock);
    CALL(BtnRepair);
    fields.AddCall<&SettleBtnContrl::BtnUpdateLv>("BtnUpLv");
}

void SettleBtnContrl::showSettleBtn(RoleType type, int index) {
    roleType = type;
    roleI = index;
    updateBtn();
}

void SettleBtnContrl::updateBtn() {
    const bool isOwned = GameDataSave::BeHas(roleType, roleI);
    const bool isAtTop = GameDataSave::GetLevel(roleType, roleI) >=
                         RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
    btnUnLock->object.SetActive(!isOwned);
    btnUpLv->SetActive(isOwned && !isAtTop);
    btnRepair->SetActive(isOwned && isAtTop);
    if (isOwned) return;
    const CostDatas& price = RoleDataConfig::self->GetUnLockCost(roleType, roleI).buyRoleCost;
    btnUnLock->SetShowCost(price.costItemEnum, PanelBuyRoleTips::AmountFor(roleType, roleI));
}

void SettleBtnContrl::BtnUnLock() {
    // Type and index are copied, so the role that gets chosen is the one bought even if another is
    // shown by then.
    const auto choose = [this, type = roleType, index = roleI] {
        Data& data = *Data::self;
        int& chosen = type == RoleType::T_Sheep ? data.curPlayerI : data.curCarI;
        // The choice only moves up: with 3 chosen, buying 1 keeps 3, and buying 5 selects 5.
        if (data.GetSave(type, index)) chosen = std::max(chosen, index);
        updateBtn();
    };
    Data::self->unLockGameRoleBuy(roleType, roleI, choose, nullptr);
}

void SettleBtnContrl::BtnUpdateLv() {
    TarvikManager::GetInstance().SendPageLog(false, "升级按钮", "升级");
    PanelUpdate::OpenPanel(roleType, roleI, false);
}

void SettleBtnContrl::BtnRepair() {
    PanelRepairTips::OpenPanel(roleType, roleI);
}
