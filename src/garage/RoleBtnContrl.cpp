/*
 * Decides which buttons fit a role and carries out their presses. ShowBtn stores the role, clears
 * the row and leads, at once or after a wait, to ShowBtnControl, which goes to ShowOffers for a
 * role still to be had and to ShowUpgrades for an owned one. The presses read the same roleType
 * and roleI, so they act on the role shown last. Payment and videos are handed on to Data, Till
 * and RoleVideos.
 */
#include "garage/RoleBtnContrl.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "garage/PanelCarport.h"
#include "garage/PanelPlaneUpdate.h"
#include "garage/PanelRepairTips.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "garage/PanelTankUpdate.h"
#include "platform/TarvikManager.h"
#include "shop/PanelBuyRoleTips.h"
#include "shop/RoleVideos.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(RoleBtnContrl, Component) {
    FIELDS(btnUnLock, btnUpdate, btnMaxLevel, btnExchange, btnWatchVideo, btnRepair,
           btnWatchVideoFreeLV, unLockDebris, unLockDebrisCost, unLockDebrisImg, upLVDianTF,
           upLVAniLight, upLVAniBreath, roleType, roleI);
    CALL(ShowBtnControl);
    CALL(BtnUnLock);
    CALL(BtnExchange);
    CALL(BtnRepair);
    // The others as the buttons are named.
    fields.AddCall<&RoleBtnContrl::BtnLoadProperty>("BtnUpgrade");
    fields.AddCall<&RoleBtnContrl::OnWatchVideoByRole>("BtnWatchVideoByRole");
    fields.AddCall<&RoleBtnContrl::BtnUpdateLV>("BtnUpLv");
    fields.AddCall<&RoleBtnContrl::BtnWatchVideoFreeLV>("BtnFreeUp");
    fields.AddCall<&RoleBtnContrl::BtnMaxLv>("BtnMaxLevel");
}

namespace {
// CancelCalls and CallLater know the method by this name, so it must stay the one that BIND
// registers.
constexpr const char* showLater = "ShowBtnControl";

void ShowPrice(const Ref<ShowCostBtn>& button, ItemEnum item, int amount,
               const std::string& word = "") {
    if (!button) return;
    button->SetDisable(false);
    button->SetShowCost(item, static_cast<float>(amount), word);
}

void Hide(const Ref<ShowCostBtn>& button) {
    if (button) button->SetDisable(true);
}

void LogPress(const std::string& page, const std::string& remark) {
    TarvikManager::GetInstance().SendPageLog(false, page, remark);
}
}  // namespace

void RoleBtnContrl::ShowBtn(RoleType type, int index, bool hidesUpLv, float wait) {
    // The role is overwritten below, so a call still waiting would show the new role's buttons
    // before its own wait is over.
    CancelCalls(showLater);
    roleType = type;
    roleI = index;
    beHideUpLvBtn = hidesUpLv;
    // ShowOffers and ShowNextLevel turn things on and never off; without this the buttons of the
    // previous role would stay beside the new ones.
    hideTransform();
    wait > 0 ? CallLater(showLater, wait) : ShowBtnControl();
}

void RoleBtnContrl::showBtn(RoleType type, int index, bool hidesUpLv) {
    ShowBtn(type, index, hidesUpLv, 0);
}

void RoleBtnContrl::hideTransform() {
    for (const Ref<ShowCostBtn>& button :
         {btnUnLock, btnUpdate, btnMaxLevel, btnExchange, btnWatchVideo})
        Hide(button);
    for (const Ref<Object>& part : {btnRepair, btnWatchVideoFreeLV, unLockDebris, upLVAniLight})
        SetActive(part, false);
}

void RoleBtnContrl::ShowBtnControl() {
    // Read afresh each time, so a role just acquired moves from offers to upgrades.
    isOwned = GameDataSave::BeHas(roleType, roleI);
    isOwned ? ShowUpgrades() : ShowOffers();
}

// Up to three ways to get the role can stand side by side: money or currency, videos, and pieces.
// None of them excludes another.
void RoleBtnContrl::ShowOffers() {
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    const CostDatas& price = cost.buyRoleCost;
    const std::string name = Items::Name(ItemID::GetRoleItemID(roleType, roleI));
    const bool isForMoney = price.costItemEnum == ItemEnum::元;
    const bool isForCurrency =
        price.costItemEnum == ItemEnum::Diamond || price.costItemEnum == ItemEnum::Coin;
    // A price of another kind, such as 视频, leaves btnUnLock hidden. For money the amount comes
    // from PanelBuyRoleTips, not from costNum.
    if (btnUnLock && (isForMoney || isForCurrency)) {
        ShowPrice(btnUnLock, price.costItemEnum,
                  isForMoney ? static_cast<int>(PanelBuyRoleTips::MoneyFor(roleType, roleI))
                             : price.costNum);
        btnUnLock->SetShowCostForItem(name);
    }
    if (cost.beWatchVideo && ADManager::instance->CheckHasADByServer(ADSite::战神机甲)) {
        // With watchVideoTime at 5 and 2 videos watched, the button gets 2 as its amount and words
        // that speak of 3 more.
        const int watched = RoleDataConfig::self->GetRoleWatchVideoTimes(roleType, roleI);
        ShowPrice(btnWatchVideo, ItemEnum::视频, watched,
                  "观看视频" + std::to_string(cost.watchVideoTime - watched) + "次");
    }
    if (!cost.beUseDebris) return;
    ShowPieces(ItemID::GetItemID(cost.debrisType), cost.costDedirsNum);
    ShowPrice(btnExchange, cost.debrisType, cost.costDedirsNum);
    if (btnExchange) btnExchange->SetShowCostForItem(name);
}

void RoleBtnContrl::ShowPieces(int item, int needed) {
    // Where unLockDebris is bound, its text and image have to be bound as well.
    if (!unLockDebris) return;
    unLockDebris->Show();
    unLockDebrisCost->text = "(拥有" + std::to_string(UDataSupport::Instance->GetItemCount(item)) +
                             "/" + std::to_string(needed) + "        )";
    unLockDebrisImg->picture = Items::Picture(item);
}

bool RoleBtnContrl::CanBeRaised() const {
    return GameDataSave::GetLevel(roleType, roleI) <
           RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
}

void RoleBtnContrl::ShowUpgrades() {
    const bool canBeRaised = CanBeRaised();
    // A role at its top still goes through here where a press opens the raising screen, so that
    // the button can say 已满级.
    if (canBeRaised || !beHideUpLvBtn) ShowNextLevel();
    // Has to follow ShowNextLevel, because the light depends on whether btnUpdate has just been
    // shown.
    InviteToRaise(canBeRaised);
    if (roleType == RoleType::T_Car && btnRepair) {
        // A worn vehicle is mended first, and one at its top has nothing else to offer.
        const Data::SavePlayer& vehicle = *Data::self->GetSave(roleType, roleI);
        // At 80 of 100 HP the mend button shows and the top-level offer below is skipped; at full
        // HP and below the top level it is the other way round.
        btnRepair->SetActive(!canBeRaised || vehicle.Hp < vehicle.MaxHp);
        if (btnRepair->IsActiveSelf()) return;
    }
    if (canBeRaised) ShowMaxLevel();
}

void RoleBtnContrl::ShowNextLevel() {
    // A free level takes the place of the paid one: btnUpdate stays hidden, and with it
    // upLVAniLight.
    if (btnWatchVideoFreeLV && RoleVideos::HasFreeLevel(roleType, roleI))
        return btnWatchVideoFreeLV->Show();
    if (!CanBeRaised()) {
        if (!btnUpdate) return;
        btnUpdate->SetDisable(false);
        return btnUpdate->SetShowCostBtnTX("已满级");
    }
    const CostDatas price = RoleDataConfig::self->GetUpLvCost(roleType, roleI);
    // Only the word differs: the step up from levelOfAdvancement is called 进阶, the others 升级.
    const bool isAdvancement =
        GameDataSave::GetLevel(roleType, roleI) == RoleDataConfig::levelOfAdvancement;
    ShowPrice(btnUpdate, price.costItemEnum, price.costNum, isAdvancement ? "进阶" : "升级");
    const int item = ItemID::GetItemID(price.costItemEnum);
    // The count of pieces appears only where the press itself spends them.
    if (beHideUpLvBtn && ItemID::IsPiece(item)) ShowPieces(item, price.costNum);
}

void RoleBtnContrl::InviteToRaise(bool isInviting) {
    SetActive(upLVDianTF, isInviting);
    SetActive(upLVAniLight, isInviting && btnUpdate && btnUpdate->object.IsActiveSelf());
    if (upLVAniBreath) upLVAniBreath->SetOn(isInviting);
}

void RoleBtnContrl::ShowMaxLevel() {
    const CostDatas price = UPay::TopLevelPrice();
    ShowPrice(btnMaxLevel, price.costItemEnum, price.costNum);
}

void RoleBtnContrl::showInitAni() {
    // Only buttons that show take a turn: with three of them the delays are 0, 0.2 and 0.4
    // seconds, and a hidden one leaves no gap.
    float delay = 0;
    for (const Ref<ShowCostBtn>& button : {btnUnLock, btnUpdate, btnMaxLevel}) {
        if (!button || !button->object.IsActiveSelf()) continue;
        // A pop-up still running from before would go on scaling the button against the new one.
        Tween::StopAll(button->object, true);
        button->object.SetLocalScale(Vector3::zero);
        Tween::ScaleTo(button->object, 1.f, 0.2f).Ease(Ease::OutBack).Delay(delay);
        delay += 0.2f;
    }
}

// Where the player came from is read from the choosing screen and passed on to the raising screen,
// which takes its place. Without a choosing screen it counts as false.
void RoleBtnContrl::BtnLoadProperty() {
    const bool isDriver = roleType == RoleType::T_Sheep;
    if (isDriver) {
        const bool isFromMap = PanelSelectTank::self && PanelSelectTank::self->showSelectChapter;
        if (PanelSelectTank::self) PanelSelectTank::self->object.Hide();
        PanelTankUpdate::OpenPanel(isFromMap);
    } else {
        const bool isFromMap = PanelSelectPlane::self && PanelSelectPlane::self->showSelectChapter;
        if (PanelSelectPlane::self) PanelSelectPlane::self->object.Hide();
        PanelPlaneUpdate::OpenPanel(isFromMap);
    }
    PanelCarport::self->SetShowUpdate(isDriver, true);
}

void RoleBtnContrl::BtnUnLock() {
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    // A role priced in videos has nothing to pay, so the press starts the watching instead.
    if (cost.buyRoleCost.costItemEnum == ItemEnum::视频) return WatchForRole();
    // No callback is needed to bring the screens up to date: BuyRole calls ShowUpdateUI itself.
    Data::self->unLockGameRoleBuy(roleType, roleI, nullptr, nullptr);
}

void RoleBtnContrl::OnWatchVideoByRole() {
    if (RoleDataConfig::self->GetUnLockCost(roleType, roleI).beWatchVideo) return WatchForRole();
    const std::string name = Items::Name(ItemID::GetRoleItemID(roleType, roleI));
    PanelShowTips::Refuse(name + "   无视频配置，请检查");
}

void RoleBtnContrl::WatchForRole() {
    RoleVideos::Watch(roleType, roleI, [this] { ShowBtnControl(); });
}

void RoleBtnContrl::BtnExchange() {
    const RoleCost& cost = RoleDataConfig::self->GetUnLockCost(roleType, roleI);
    if (!cost.beUseDebris) return;
    const ItemEnum role = ItemID::GetRoleItemEnum(roleType, roleI);
    // Type and index are copied into the callback, so the role paid for is the one granted even if
    // another is shown by then.
    Till::Pay({cost.debrisType, cost.costDedirsNum, role, 1},
              [type = roleType, index = roleI] { GameDataSave::BuyRole(type, index); });
}

void RoleBtnContrl::BtnUpdateLV() {
    LogPress("升级按钮", "升级");
    Data::self->upLVGameRoleBuy(roleType, roleI, false, nullptr, nullptr);
}

void RoleBtnContrl::BtnMaxLv() {
    LogPress("一键满级按钮", "一键满级");
    Data::self->maxLVGameRoleBuy(roleType, roleI, nullptr, nullptr);
}

void RoleBtnContrl::BtnRepair() {
    LogPress("修复", "角色主动修复界面");
    PanelRepairTips::OpenPanel(roleType, roleI);
}

void RoleBtnContrl::BtnWatchVideoFreeLV() {
    RoleVideos::WatchForLevel(roleType, roleI, nullptr);
}
