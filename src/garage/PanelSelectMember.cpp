/*
 * Shows one pet at a time beside a row of slots, and lets the player take the shown one along. Two
 * indexes must be kept apart: rabbitI is the pet on view, and Data's curPetI is the one chosen;
 * only BtnFight copies the first to the second. Opening, sliding and tapping a slot all go through
 * Show, which sets rabbitI and redraws through showDetials. The flags that OpenPanel stores are
 * not used until BtnBack, where they pick the screen to return to.
 */
#include "garage/PanelSelectMember.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/SoundEffectMgr.h"
#include "garage/MemberProperty.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "garage/RoleBtnContrl.h"
#include "garage/RoleUIShow.h"
#include "garage/RosterScreens.h"
#include "garage/SlideEventTrigger.h"
#include "garage/SortCompent.h"

BIND_RECORD(PanelSelectMember::MemberUIShow) {
    FIELDS(unSelectShow, unSelectLockShow, selectShow, selectLockShow);
}
BIND(PanelSelectMember, PanelBase) {
    FIELDS(roleUIShow, sortCompent, memberProperty, roleBtnContrl, slideEventTrigger, btnFight,
           hasFight, memberUIShows);
    FIELDS(beComeRole, showSelectChapter, rabbitI);
    CALL(bePanelActive);
    CALL(BtnFight);
    CALL(BtnSelect);
}

// The comma operator gives the constant a value, so that the registration runs during static
// initialization. The lambda reads self when it is called, not here.
static const bool isRefreshed =
    (RosterScreens::Add(8, PanelSelectMember::bePanelActive,
                        [] { PanelSelectMember::self->showDetials(true); }),
     true);

void PanelSelectMember::OpenPanel(bool beComeRole, bool showSelectChapter, int roleI) {
    if (!Fetch(panelName, 1)) return;
    self->object.Show();
    self->beComeRole = beComeRole;
    self->showSelectChapter = showSelectChapter;
    self->Show(roleI);
    ADManager::instance->OpenScreenAdvertisement(static_cast<int>(ADPOS::暂停界面));
}

void PanelSelectMember::OnCreate() {
    Panel::OnCreate();
    slideEventTrigger->setMoveAction([this] { BtnLeft(); }, [this] { BtnRight(); },
                                     [this] { BtnClickRabbit(); });
}

void PanelSelectMember::Show(int index) {
    // Wraps round at both ends: with 5 slots, -1 becomes 4 and 5 becomes 0. The count is added
    // once, so an index may be at most that far below zero, and the list must have a slot.
    rabbitI = (index + memberUIShows.Count()) % memberUIShows.Count();
    showDetials(false);
}

void PanelSelectMember::showDetials(bool change) {
    sortCompent->showSort(RoleType::T_Pet, rabbitI);
    memberProperty->ShowDetials(RoleType::T_Pet, rabbitI, change);
    roleBtnContrl->showBtn(RoleType::T_Pet, rabbitI, true);
    const bool isOwned = GameDataSave::BeHas(RoleType::T_Pet, rabbitI);
    const bool isChosen = rabbitI == Data::self->curPetI;
    // An owned pet gets either the button or the mark that it is chosen; one not yet owned gets
    // neither.
    btnFight->SetActive(isOwned && !isChosen);
    hasFight->SetActive(isOwned && isChosen);
    ShowMemberUI();
}

void PanelSelectMember::ShowMemberUI() {
    int i = 0;
    for (const MemberUIShow& slot : memberUIShows) {
        // The place in memberUIShows is the pet's index, so the slots must stay in roster order.
        const bool isLocked = !GameDataSave::BeHas(RoleType::T_Pet, i);
        slot.selectShow->SetActive(i == rabbitI);
        slot.unSelectShow->SetActive(i != rabbitI);
        slot.unSelectLockShow->SetActive(isLocked);
        slot.selectLockShow->SetActive(isLocked);
        ++i;
    }
    roleUIShow->ShowRole(RoleType::T_Pet, rabbitI, -1);
}

void PanelSelectMember::BtnFight() {
    Data::self->curPetI = rabbitI;
    Data::self->SetSaveData();
    // Redraws so that the button gives way to the mark.
    showDetials(false);
}

void PanelSelectMember::BtnSelect(int index) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    Show(index);
}

void PanelSelectMember::BtnClickRabbit() {
    roleUIShow->ShowUISpecialIdle(RoleType::T_Pet, rabbitI);
}

void PanelSelectMember::BtnBack() {
    object.Hide();
    PanelCarport& garage = *PanelCarport::self;
    garage.object.Show();
    if (beComeRole) {
        garage.ShowDriver(true, false);
        PanelSelectTank::OpenPanel(showSelectChapter, false, false, 0);
    } else {
        garage.ShowVehicle(true);
        PanelSelectPlane::OpenPanel(showSelectChapter, false, false, 0);
    }
}
