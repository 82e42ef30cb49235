/*
 * Decides which button a role gets: unlock, repair, top level or next level. showDetials hides all
 * children, stores the role and picks one case; the button handlers then act on that stored role,
 * so it must be called before a press means anything. Purchases and videos go to Data and
 * RoleVideos, repair and upgrade to panels of their own.
 */
#include "garage/PushBtnContrl.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "garage/PanelRepairTips.h"
#include "garage/PanelUpdate.h"
#include "platform/TarvikManager.h"
#include "shop/PanelBuyRoleTips.h"
#include "shop/RoleVideos.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPay.h"

BIND(pushBtnContrl, Component) {
    FIELDS(beInSettle, roleType, roleI);
}

namespace {
void Show(const Ref<ShowCostBtn>& button, ItemEnum item, int amount, const std::string& word = "") {
    // Not every layout has all the buttons; OnCreate leaves the reference unset for a child it
    // does not find.
    if (!button) return;
    button->SetDisable(false);
    button->SetShowCost(item, static_cast<float>(amount), word);
}

void LogPress(const std::string& button, const std::string& page) {
    TarvikManager::GetInstance().SendPageLog(false, button, page);
}
}  // namespace

void pushBtnContrl::OnCreate() {
    for (const auto& [name, button] :
         {std::pair("btnUnLock", &unLockBtn), std::pair("btnUpLv", &upLVBtn),
          std::pair("btnRepair", &repairBtn), std::pair("btnMaxLV", &btnMaxLV)})
        if (const Ref<Object> child = object.FindChild(name)) *button = child->Get<ShowCostBtn>();
}

void pushBtnContrl::hideBtn() {
    // Clears whatever the previous role had, so a case needs to care only for its own button.
    for (const Ref<Object>& child : object.Children()) child->Hide();
}

void pushBtnContrl::showDetials(RoleType _roleType, int _roleI) {
    hideBtn();
    roleType = _roleType;
    roleI = _roleI;
    if (!GameDataSave::BeHas(roleType, roleI)) return ShowUnlock();
    const RoleDataConfig& config = *RoleDataConfig::self;
    const bool isTop =
        GameDataSave::GetLevel(roleType, roleI) >= config.GetRoleMaxLevel(roleType, roleI);
    // A vehicle at its top can only be repaired. Below the top, any role gets the top-level offer
    // if bePopRole is set and this is not the settlement. What is left is the next-level button,
    // and a driver at his top lands there too, with the price replaced by the words for a full
    // level.
    if (isTop && roleType != RoleType::T_Sheep) {
        if (!repairBtn) return;
        repairBtn->SetDisable(false);
        repairBtn->SetShowCostBtnTX("修复");
    } else if (!isTop && !beInSettle && TarvikManager::GetInstance().bePopRole) {
        const CostDatas price = UPay::TopLevelPrice();
        Show(btnMaxLV, price.costItemEnum, price.costNum, "一键满级");
    } else {
        const CostDatas price = config.GetUpLvCost(roleType, roleI);
        Show(upLVBtn, price.costItemEnum, price.costNum);
        if (isTop && upLVBtn) upLVBtn->SetShowCostBtnTX("已满级");
    }
}

void pushBtnContrl::ShowUnlock() {
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    const CostDatas& price = cost.buyRoleCost;
    // For videos the amount is watchVideoTime, while the words count those still missing: with 3
    // missing they read 观看视频3次. Other prices come from PanelBuyRoleTips.
    if (price.costItemEnum == ItemEnum::视频)
        Show(unLockBtn, price.costItemEnum, cost.watchVideoTime,
             "观看视频" + std::to_string(RoleVideos::Missing(roleType, roleI)) + "次");
    else
        Show(unLockBtn, price.costItemEnum, PanelBuyRoleTips::AmountFor(roleType, roleI));
}

void pushBtnContrl::BtnUnLock() {
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    // A watched video changes the count in the words, so its callback redraws; a purchase only
    // saves here.
    if (cost.buyRoleCost.costItemEnum == ItemEnum::视频)
        return RoleVideos::Watch(roleType, roleI, [this] { showDetials(roleType, roleI); });
    const auto keep = [] { Data::self->SetSaveData(); };
    Data::self->unLockGameRoleBuy(roleType, roleI, keep, nullptr);
}

void pushBtnContrl::BtnUpLv() {
    LogPress("升级", "面板升级子界面");
    PanelUpdate::OpenPanel(roleType, roleI, false);
}

void pushBtnContrl::BtnRepair() {
    PanelRepairTips::OpenPanel(roleType, roleI);
}

void pushBtnContrl::BtnMaxLevel() {
    LogPress("一键满级按钮", "一键满级");
    // No callbacks are given, so nothing more is done here once the purchase ends.
    Data::self->maxLVGameRoleBuy(roleType, roleI, nullptr, nullptr);
}
