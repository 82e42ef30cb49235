/*
 * Shows the results of an endless run step by step and then lets the player leave. openPanel
 * gathers the rewards, hides the parts and starts Reveal, which brings them back at fixed
 * intervals while CountUp runs the distance up. ShowRole then picks who is offered, and
 * RefreshRole keeps the buttons and the sorting current when the roster changes. canClick blocks
 * both ways out until Reveal has finished; they lead through LevelExit.
 */
#include "menus/PanelEndLessSettle.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "garage/RoleUIShow.h"
#include "garage/RosterScreens.h"
#include "garage/SortCompent.h"
#include "menus/LevelExit.h"
#include "menus/SettleBtnContrl.h"
#include "menus/SettleReward.h"
#include "menus/SettleTarget.h"
#include "platform/Logment.h"
#include "shop/ShowGiftBox.h"
#include "ui/UIMgrControl.h"
#include "ui/float/SpriterNumberMgr.h"
#include "world/EndLessModeMgr.h"

BIND(PanelEndLessSettle, SettleScreen) {
    FIELDS(LabelDistanceTF, panel_bgTF, partilceTF, btnNextTF, endLessDistance);
    FIELDS(distanceAniTM, distanceAniDelay);
    FIELDS(settleReward, settleBtnContrl, sortCompent, roleUIShow, roleType, roleI);
    CALL(bePanelActive);
}

// The comma expression calls Add while the program's statics are initialized and leaves true as
// the value. The refresh goes through self at the time of the call, since no panel exists yet
// here.
static const bool isRefreshed =
    (RosterScreens::Add(7, PanelEndLessSettle::bePanelActive,
                        [] { PanelEndLessSettle::self->RefreshRole(); }),
     true);

void PanelEndLessSettle::OpenPanel() {
    // A second call while the panel is up must not collect and log the results again.
    if (!bePanelActive() && Fetch(panelName, 1)) self->openPanel();
}

void PanelEndLessSettle::OnCreate() {
    Panel::OnCreate();
    uiMgrControl->SetBtnBack([this] { BtnNext(); });
}

void PanelEndLessSettle::openPanel() {
    BeginResults();
    SoundEffectMgr::Play(&SoundEffectMgr::E_Settle_Success);
    Data::self->UpdateGamePlayRoleHp();
    settleReward->GetRewardDataOnEndLess();
    HideParts();
    // Reads the first reward, so it has to come after GetRewardDataOnEndLess.
    Logment::GetInstance().SetDeathLog(true, settleReward->gameItems[0].itemNum);
    reveal = Run(Reveal());
}

void PanelEndLessSettle::HideParts() {
    canClick = false;
    endLessDistance->setNumber(0);
    for (const Ref<Object>& part :
         {LabelDistanceTF, panel_bgTF, Ref<Object>(settleTarget->object),
          Ref<Object>(settleReward->object), Ref<Object>(sortCompent->object),
          Ref<Object>(settleBtnContrl->object), Ref<Object>(roleUIShow->object), btnNextTF,
          partilceTF})
        part->Hide();
}

Sequence PanelEndLessSettle::Reveal() {
    panel_bgTF->Show();
    co_await RealSeconds(0.4);
    settleTarget->object.Show();
    settleTarget->showSettleTarget(true, true);
    co_await RealSeconds(0.3);
    LabelDistanceTF->Show();
    // The count is not waited for: 40 steps of 0.05 seconds take 2 seconds, and the rewards appear
    // after 1 regardless.
    Run(CountUp());
    co_await RealSeconds(1);
    settleReward->object.Show();
    // showDetials returns the seconds to wait before the next part may come.
    co_await RealSeconds(settleReward->showDetials());
    btnNextTF->Show();
    co_await RealSeconds(0.3);
    ShowRole();
    partilceTF->Show();
    canClick = true;
    ShowGiftBox::self->beShowGiftBox(GiftBoxPathEnum::结算界面);
}

Sequence PanelEndLessSettle::CountUp() {
    const float whole = EndLessModeMgr::Instance()->moveDistance();
    // With distanceAniTM 20, a run of 500 counts in steps of 25. A run of 5 would give 0.25, is
    // raised to 1 and takes five steps. A distance of 0 skips the loop and leaves the 0 from
    // HideParts.
    const float step = std::max(whole / distanceAniTM, 1.f);
    for (float distance = 0; distance < whole;) {
        co_await RealSeconds(distanceAniDelay);
        // Capping the last step makes the display end on the exact distance, which also ends the
        // loop.
        distance = std::min(distance + step, whole);
        endLessDistance->setNumber(distance);
        SoundEffectMgr::Play(&SoundEffectMgr::E_Score);
    }
}

void PanelEndLessSettle::ShowRole() {
    const Data& data = *Data::self;
    const bool isAtTop = GameDataSave::GetLevel(roleType, roleI) >=
                         RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
    const int chosen = roleType == RoleType::T_Sheep ? data.curPlayerI : data.curCarI;
    // The parts must be active before RefreshRole is called, as it returns early while the buttons
    // are hidden.
    for (const Ref<Component>& part :
         {Ref<Component>(sortCompent), Ref<Component>(settleBtnContrl), Ref<Component>(roleUIShow)})
        part->object.Show();
    settleBtnContrl->showSettleBtn(roleType, isAtTop ? chosen : roleI);
    RefreshRole();
    // The index is read back from settleBtnContrl, because the member roleI still names the role
    // at its top level when the chosen one has replaced it.
    roleUIShow->ShowRole(roleType, settleBtnContrl->roleI, data.curPlayerI);
}

void PanelEndLessSettle::RefreshRole() {
    // The roster may change before Reveal has come to the buttons; ShowRole makes up for it later.
    if (!settleBtnContrl->object.IsActive()) return;
    settleBtnContrl->updateBtn();
    sortCompent->showSort(roleType, settleBtnContrl->roleI);
}

void PanelEndLessSettle::BtnNext() {
    // canClick is tested first, so that a press during the reveal doesn't reach BeginToLeave. The
    // back key comes through here as well.
    if (canClick && BeginToLeave()) LevelExit::ToEndLessGoal(object);
}

void PanelEndLessSettle::BtnBack() {
    if (canClick && BeginToLeave()) LevelExit::ToGarage(object);
}
