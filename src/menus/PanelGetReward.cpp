/*
 * Presents rewards that were granted elsewhere. OpenPanel stores the list and the texts, and Open
 * hides every part, fills the slots and starts Reveal. For a role, Reveal shows the figure and
 * waits for btnOK; for things it runs PopIn, and unless a video brought them, closes the panel
 * after showTime seconds. canClick stays false until the buttons are set.
 */
#include "menus/PanelGetReward.h"

#include "core/ItemID.h"
#include "core/Notices.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "garage/RoleUIShow.h"
#include "garage/SortCompent.h"
#include "menus/PanelSevenLogin.h"
#include "ui/ItemSlot.h"

BIND(PanelGetReward, PanelBase) {
    FIELDS(showTime, rewardItems, secondRow, rewardItemObj, rewardRoleObj, roleSort, roleUIShow);
    FIELDS(speicalTitle, itemTitle, tipTX, tipTF, btnOK, btnBack, party);
    FIELDS(rewardItemDatas, beRewardRole, beShowVideoReward);
    CALL(bePanelActive);
    CALL(Open);
    CALL(BtnOK);
}

// Done at program start: code that knows only Notices can show rewards through this pointer.
static const bool showsForServices = (Notices::showReward = PanelGetReward::OpenPanel, true);

void PanelGetReward::OpenPanel(const List<GameItemData>& rewardItemData, bool beRewardRole,
                               const std::string& tipTX, bool beShowVideoReward) {
    // An empty list opens nothing; ShowRole relies on this when it reads the first entry.
    if (rewardItemData.IsEmpty() || !Fetch(panelName, 1)) return;
    self->rewardItemDatas = rewardItemData;
    self->beRewardRole = beRewardRole;
    self->beShowVideoReward = beShowVideoReward;
    self->tipTX->text = tipTX;
    self->Open();
}

void PanelGetReward::Open() {
    object.Show();
    canClick = false;
    HideAll();
    if (!beRewardRole) PrepareItems();
    SoundEffectMgr::Play(&SoundEffectMgr::E_Login_Get);
    Run(Reveal());
}

void PanelGetReward::HideAll() {
    // The panel is used again and again, so whatever the last showing left on has to go, slots
    // included.
    for (const Ref<Object>& part : {rewardItemObj, rewardRoleObj, Ref<Object>(roleUIShow->object),
                                    tipTF, btnOK, btnBack, speicalTitle})
        part->Hide();
    for (const Ref<ItemSlot>& slot : rewardItems) slot->object.Hide();
}

// Who brings more than there are slots has granted all of it already.
void PanelGetReward::PrepareItems() {
    const int shown = std::min(rewardItemDatas.Count(), rewardItems.Count());
    for (int i = 0; i < shown; ++i) {
        rewardItems[i]->Show(rewardItemDatas[i].itemEnum, rewardItemDatas[i].itemNum);
        // Each slot starts without size, and PopIn lets it grow to 1.
        rewardItems[i]->object.SetLocalScale({});
        rewardItems[i]->object.Show();
    }
    // With 8 slots, 4 things leave the second row off and a fifth turns it on.
    secondRow->SetActive(shown > rewardItems.Count() / 2);
}

Sequence PanelGetReward::Reveal() {
    itemTitle->SetActive(!beRewardRole);
    party->SetActive(!beRewardRole);
    speicalTitle->SetActive(beRewardRole);
    co_await RealSeconds(0.1);
    if (beRewardRole) {
        ShowRole();
        co_await RealSeconds(0.1);
    } else {
        rewardItemObj->Show();
        // Started but not awaited: the tip and the buttons do not wait for the last slot to pop
        // up.
        Run(PopIn());
    }
    if (!tipTX->text.empty()) {
        tipTF->Show();
        co_await RealSeconds(0.1);
    }
    const bool isWaiting = beRewardRole || beShowVideoReward;
    btnOK->SetActive(isWaiting);
    btnBack->SetActive(!isWaiting);
    canClick = true;
    if (isWaiting) co_return;
    co_await RealSeconds(showTime);
    BtnBack();
}

void PanelGetReward::ShowRole() {
    // A role's reward is read from the first entry alone; further ones are not shown.
    const Role role = ItemID::GetRole(ItemID::GetItemID(rewardItemDatas[0].itemEnum));
    roleSort->showSort(role.roleType, role.roleI);
    rewardRoleObj->Show();
    roleUIShow->object.Show();
    roleUIShow->ShowRole(role.roleType, role.roleI, -1);
}

Sequence PanelGetReward::PopIn() {
    for (const Ref<ItemSlot>& slot : rewardItems) {
        // PrepareItems fills the slots from the front, so the first hidden one ends the row.
        if (!slot->object.IsActiveSelf()) break;
        Tween::ScaleTo(slot->object, 1, 0.25f).Ease(Ease::OutBack).RealTime();
        slot->object.FindChild("Twinkle")->Show();
        co_await RealSeconds(0.1);
    }
}

void PanelGetReward::BtnOK() {
    if (canClick) BtnBack();
}

void PanelGetReward::BtnBack() {
    object.Hide();
    // The login window underneath is closed along with its reward.
    if (PanelSevenLogin::bePanelActive()) PanelSevenLogin::self->BtnBack();
}
