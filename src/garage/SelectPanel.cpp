/*
 * Draws the chosen role's card, buttons and dots, points the finger of the lessons, and lets the
 * player go on with a role he has. A role on offer may be the chosen one without being his. So
 * ownBefore, which the screens share, notes the last owned choice by role type: SetPush and
 * BtnStart write it, and ForgetLocked goes back to it.
 */
#include "garage/SelectPanel.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectMember.h"
#include "garage/RoleBtnContrl.h"
#include "garage/SelectPoint.h"
#include "garage/SortCompent.h"
#include "menus/GarageWay.h"
#include "menus/PanelVip.h"
#include "platform/InitSet.h"
#include "platform/TarvikManager.h"
#include "shop/PanelBuyRoleTips.h"
#include "shop/PanelLight.h"
#include "shop/PanelLucky.h"
#include "shop/ShowCostBtn.h"
#include "ui/Constant.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"
#include "ui/teach/PanelTeach.h"

BIND(SelectPanel, GaragePanel) {
    FIELDS(sortCompent, btnStart, btnFindTreasure, btnRabbit, btnVideo, btnLightRole,
           imageLightRole, btnMemberImage, pushRoleI);
    CALL(BtnStart);
    CALL(BtnFindTreasure);
    CALL(BtnVip);
    CALL(BtnVideo);
    fields.AddCall<&SelectPanel::BtnRabbit>("BtnMember");
    fields.AddCall<&SelectPanel::LightRole>("BtnLightRole");
}

namespace {
// Whom the player had when he came into the garage, or has chosen there since. Somebody on offer
// may take the place, or whoever is looked at.
std::map<RoleType, int> ownBefore;
}  // namespace

void SelectPanel::openPanel(bool isFromMap, float waitShowBtnTime) {
    object.Show();
    showSelectChapter = isFromMap;
    showDetials(false, waitShowBtnTime);
    canClick = true;
    ShowPushGift();
}

void SelectPanel::OnShow() {
    SetStartScale();
    SetActive(btnFindTreasure, !InitSet::self->BeDisappearLottery);
    const ADManager& ads = *ADManager::instance;
    btnVideo->SetActive(ads.CheckHasADByServer(ADSite::免费30钻石) &&
                        ads.CheckHasWatchVideo(WatchVideoType::免费获得30钻石));
    // Has to follow the line that sets btnVideo, because it asks whether that button is active.
    UpdateBtnLightRole();
}

void SelectPanel::OnFrame() {
    touch->isTouchable = canClick;
}

// Smaller where the screen is narrow.
void SelectPanel::SetStartScale() {
    constexpr float narrow = 1.68f;
    // The original size is read once. Reading it at each show would shrink the button again and
    // again on a narrow screen: 0.8, then 0.64.
    if (initStartScale == Vector3{}) initStartScale = btnStart->LocalScale();
    btnStart->SetLocalScale(initStartScale * (Tool::GetScreen() < narrow ? 0.8f : 1.f));
}

void SelectPanel::showDetials(bool, float waitShowBtnTime) {
    const int chosen = Chosen();
    sortCompent->showSort(Roster(), chosen);
    roleBtnContrl->ShowBtn(Roster(), chosen, false, waitShowBtnTime);
    selectPoints->init(chosen, Count());
    // Once GetPassChapterI is 0 or more, the finger recommends buying, if the role in pushRoleI is
    // being looked at. Before that it leads to the start button, if the role is owned. Otherwise
    // it gets no button.
    if (GameDataSave::GetPassChapterI() >= 0)
        PointAt(pushRoleI == chosen ? Ref<Object>(roleBtnContrl->btnUnLock->object) : nullptr);
    else
        PointAt(GameDataSave::BeHas(Roster(), chosen) ? btnStart : nullptr);
    btnMemberImage->picture = Constant::self->btnMemberHeadImg[Data::self->curPetI];
}

void SelectPanel::PointAt(const Ref<Object>& button) {
    // What it costs to have him stands on a small button, and stays readable.
    const bool isSmall = button && button != btnStart;
    PanelTeach::GetPanel()->SetFreeTeach(button, isSmall ? Vector3{44, 40, 0} : Vector3{},
                                         bool(button), TeachFingerDic::F_RightDown);
}

// Offers the first of two roles, then the second once the first is owned. With both owned the
// button is hidden. It also gives way to the video button, so it has to be called again whenever
// that one changes.
void SelectPanel::UpdateBtnLightRole() {
    const ItemEnum first = IsDriver() ? ItemEnum::蓓蓓 : ItemEnum::霸王龙;
    const ItemEnum second = IsDriver() ? ItemEnum::钢豆 : ItemEnum::似鸡龙;
    const ItemEnum next = GameDataSave::BeHas(first) ? second : first;
    btnLightRole->SetActive(!btnVideo->IsActiveSelf() && !GameDataSave::BeHas(next) &&
                            ADManager::instance->CheckHasADByServer(ADSite::点亮角色恐龙));
    imageLightRole->picture = Items::Picture(next);
}

// The garage keeps one flag for drivers and one for vehicles.
bool SelectPanel::CanStart() const {
    const PanelCarport& garage = *PanelCarport::self;
    return IsDriver() ? garage.isCanClickDriverStartBtn : garage.isCanClickVehicleStartBtn;
}

// An owned role goes on. One that isn't leads to the purchase panel if bePopRole is set; otherwise
// the player is refused and the choice moves to the role that GetRoleILock gives.
void SelectPanel::BtnStart() {
    if (!CanStart()) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Click);
    PointAt(nullptr);
    if (GameDataSave::BeHas(Roster(), Chosen())) {
        // Noted before GoOn, so that ForgetLocked finds the latest choice from there on.
        ownBefore[Roster()] = Chosen();
        return GoOn();
    }
    if (TarvikManager::GetInstance().bePopRole) {
        LogPress("开始", "单角色购买界面");
        return PanelBuyRoleTips::OpenPanel(Roster(), Chosen());
    }
    PanelShowTips::Refuse(Items::Name(ItemID::GetRoleItemID(Roster(), Chosen())) + "尚未购买");
    Choose(Data::self->GetRoleILock(Roster()), false);
}

// Handles both role types, whichever screen calls it. If the player had car 2 and car 5 was put on
// offer, chosen becomes 2 again unless he has bought 5. With nothing noted, GetRoleILock decides.
void SelectPanel::ForgetLocked() {
    Data& data = *Data::self;
    const auto forget = [&](RoleType roleType, int& chosen) {
        if (GameDataSave::BeHas(roleType, chosen)) return;
        const auto before = ownBefore.find(roleType);
        chosen = before != ownBefore.end() ? before->second : data.GetRoleILock(roleType);
    };
    forget(RoleType::T_Sheep, data.curPlayerI);
    forget(RoleType::T_Car, data.curCarI);
    data.SetSaveData();
}

void SelectPanel::SetPush(RoleType roleType, int& chosen, bool& isChanged) {
    // Has to come first, since `chosen` may be overwritten below and ForgetLocked needs the old
    // value.
    if (GameDataSave::BeHas(roleType, chosen)) ownBefore[roleType] = chosen;
    // With GetPassChapterI at 3 this asks for chapter 5, and with -1 for chapter 1.
    const Role push = Constant::self->GetPushRole(GameDataSave::GetPassChapterI() + 2);
    // An offer goes before the best role. isChanged isn't reset then, so the best role can still
    // be taken at a later call without an offer. If neither applies, the choice stays and nothing
    // is saved.
    if (push.roleType == roleType && push.roleI != -1 && !GameDataSave::BeHas(roleType, push.roleI))
        chosen = push.roleI;
    else if (std::exchange(isChanged, false))
        chosen = Data::self->GetBestRole(roleType);
    else
        return;
    Data::self->SetSaveData();
}

void SelectPanel::BtnRabbit() {
    LogPress("伙伴", "伙伴界面");
    exitPanel();
    if (IsDriver()) PointAt(nullptr);
    PanelSelectMember::OpenPanel(IsDriver(), showSelectChapter, Data::self->curPetI);
    GarageWay::LeaveFor({PanelSelectMember::self->object});
}

void SelectPanel::BtnFindTreasure() {
    LogPress("寻宝", "寻宝界面");
    PanelLucky::OpenPanel();
}

void SelectPanel::BtnVip() {
    LogPress("VIP", "双vip界面");
    PanelVip::OpenPanel(VIPShowType::全部, false, nullptr);
}

void SelectPanel::BtnVideo() {
    constexpr WatchVideoType type = WatchVideoType::免费获得30钻石;
    // Runs after the video. The order matters as in OnShow: the button for lighting up a role can
    // appear once the video button is gone.
    const auto offerNext = [this] {
        btnVideo->SetActive(ADManager::instance->CheckHasWatchVideo(type));
        UpdateBtnLightRole();
    };
    ADManager::instance->SetControlWatchVideo(type, ADSite::免费30钻石, true, offerNext, false);
}

void SelectPanel::LightRole() {
    // 1 stands for drivers, 2 for vehicles. The callback looks again at who is offered, as the
    // role may be owned by then.
    PanelLight::OpenPanel(IsDriver() ? 1 : 2, [this] { UpdateBtnLightRole(); });
}
