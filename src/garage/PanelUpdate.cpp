/*
 * Offers the next level, or the top level at once, for the role given to OpenPanel, and redraws
 * price buttons and values through showDetials. The buttons hand the purchase to Data or
 * RoleVideos with a callback, which runs LeaveFallen so that a fallen role stays down. Two flags
 * carry the free first level: one is spent by the upgrade, the other lasts until BtnBack, which
 * may lead the lesson on to the repair.
 */
#include "garage/PanelUpdate.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "engine/screens/Button.h"
#include "garage/PropertyDetials.h"
#include "garage/RoleUIShow.h"
#include "garage/RosterScreens.h"
#include "garage/SortCompent.h"
#include "menus/PanelGameRelive.h"
#include "platform/TarvikManager.h"
#include "shop/RoleVideos.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPay.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/teach/PanelTeach.h"

BIND(PanelUpdate, PanelBase) {
    FIELDS(propertyDetials, sortTF, roleUIShow, btnUpLv, maxLVCost, btnBack, btnFreeUpgrade);
    FIELDS(beFreeUpLv, beFreeRelive, roleType, roleI);
    CALL(bePanelActive);
    CALL(BtnFreeUpgrade);
    fields.AddCall<&PanelUpdate::BtnUpLv>("BtnUPLV");
    fields.AddCall<&PanelUpdate::BtnMaxLv>("BtnMAXLV");
}

static const bool isRefreshed =
    (RosterScreens::Add(5, PanelUpdate::bePanelActive, [] { PanelUpdate::self->showDetials(); }),
     true);

namespace {
void LogPress(const std::string& button, const std::string& page) {
    TarvikManager::GetInstance().SendPageLog(false, button, page);
}
bool IsTaught(TeachEnum step) {
    // The panel's activity is tested first, so self is not touched while no lesson is open.
    return PanelTeach::bePanelActive() && PanelTeach::self->teachEnum == step;
}
}  // namespace

void PanelUpdate::OpenPanel(RoleType roleType, int roleI, bool befree) {
    if (!Fetch(panelName, 1)) return;
    self->roleType = roleType;
    self->roleI = roleI;
    self->object.Show();
    // A vehicle is shown with the current driver; any other role gets -1 in his place.
    self->roleUIShow->ShowRole(roleType, roleI,
                               roleType == RoleType::T_Car ? Data::self->curPlayerI : -1);
    // Both start alike, but the upgrade clears only beFreeUpLv; beFreeRelive must outlive it for
    // BtnBack.
    self->beFreeUpLv = self->beFreeRelive = befree;
    self->showDetials();
}

void PanelUpdate::showDetials() {
    sortTF->showSort(roleType, roleI);
    ShowButtons();
    propertyDetials->showDetials(roleType, roleI);
}

void PanelUpdate::ShowButtons() {
    const RoleDataConfig& config = *RoleDataConfig::self;
    const int level = GameDataSave::GetLevel(roleType, roleI);
    const bool isTop = level >= config.GetRoleMaxLevel(roleType, roleI);
    // A level that is already free is not offered for a video as well. While the video is on
    // offer, the paid button is disabled.
    const bool isForVideo = !isTop && !beFreeUpLv && RoleVideos::HasFreeLevel(roleType, roleI);
    btnFreeUpgrade->SetActive(isForVideo);
    btnUpLv->SetDisable(isTop || isForVideo);
    maxLVCost->SetDisable(isTop);
    // There is no next level to price from here on.
    if (isTop) return;
    const CostDatas top = UPay::TopLevelPrice();
    maxLVCost->SetShowCost(top.costItemEnum, static_cast<float>(top.costNum));
    const CostDatas next = config.GetUpLvCost(roleType, roleI);
    if (beFreeUpLv)
        btnUpLv->SetShowCostBtnTX("免费升级");
    else
        btnUpLv->SetShowCost(next.costItemEnum, static_cast<float>(next.costNum),
                             level == RoleDataConfig::levelOfAdvancement ? "进阶" : "升级");
}

// Who lies on the road gets stronger, but does not stand up by that.
void PanelUpdate::LeaveFallen(RoleType type, int index) {
    Data::SavePlayer* const save = Data::self->GetSave(type, index);
    // Without the revival screen nobody has fallen, and the Hp stays as the upgrade left it.
    if (!save || !PanelGameRelive::bePanelActive()) return;
    save->Hp = 0;
    GameDataSave::SaveRoleProperty();
}

void PanelUpdate::BtnUpLv() {
    LogPress("升级按钮", "升级");
    // Read before the purchase, whose callback could run at once, and used again after it to pick
    // the lesson's next step.
    const bool isTaught = IsTaught(TeachEnum::Teach_FreeUp);
    // Type and index are copied, so LeaveFallen gets the role that was paid for even if the panel
    // has moved on to another.
    const auto finish = [this, type = roleType, index = roleI] {
        beFreeUpLv = false;
        LeaveFallen(type, index);
        showDetials();
    };
    Data::self->upLVGameRoleBuy(roleType, roleI, beFreeUpLv || isTaught, finish, nullptr);
    if (isTaught)
        PanelTeach::OpenPanel(TeachEnum::Teach_UpLV_Back, btnBack->Get<Button>(),
                              Data::self->selectChapterI);
}

void PanelUpdate::BtnMaxLv() {
    LogPress("一键满级按钮", "一键满级");
    const auto finish = [type = roleType, index = roleI] { LeaveFallen(type, index); };
    Data::self->maxLVGameRoleBuy(roleType, roleI, finish, nullptr);
}

void PanelUpdate::BtnFreeUpgrade() {
    RoleVideos::WatchForLevel(roleType, roleI,
                              [type = roleType, index = roleI] { LeaveFallen(type, index); });
}

void PanelUpdate::BtnBack() {
    if (IsTaught(TeachEnum::Teach_UpLV_Back))
        PanelTeach::self->SetEndTeach(TeachEnum::Teach_UpLV_Back);
    object.Hide();
    // Only a visit that began as free, with the revival screen still open, goes on to the lesson
    // about the repair.
    if (!beFreeRelive || !PanelGameRelive::bePanelActive()) return;
    PanelTeach::OpenPanel(TeachEnum::Teach_Relive_Free, PanelGameRelive::self->btnRepair,
                          Data::self->selectChapterI);
}

void PanelUpdate::OnHide() {
    // The manager or its tips may be gone when the panel is hidden, so both are tested.
    if (UiMgr::self && UiMgr::self->panelShowTips) UiMgr::self->panelShowTips->HideAll();
}
