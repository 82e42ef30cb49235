/*
 * Summons squad members through buttons that cool down, and explains refusals with fading tips.
 * MemberUseControl::SetInit gives each button its index and cooldown; SetSelectMember ends in the
 * same PlayMemberBtn::SetUse as a press. A locked button reaches back to the control through
 * GamePanel for its tip. OnFrame derives the covers from the time left.
 */
#include "ui/hud/MemberUseControl.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/screens/Group.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "player/Player.h"
#include "player/RabbitMgr.h"
#include "ui/Items.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "ui/teach/TeachMgr.h"

BIND(PlayMemberBtn, Component) {
    FIELDS(useTimeFill, unLock, noRoom, memberID, useCDTM, curUseCDTM, beUnLock);
    CALL(SetUse);
    CALL(CanUse);
}
BIND(MemberUseControl, Component) {
    FIELDS(memberBtnList, memberUseTip, memberNoUseTip);
    CALL(SetInit);
    CALL(SetShowTip);
}
BIND(FadingTip, Component) {
    FIELDS(showTime, fadeTime);
}

namespace {
constexpr int memberOfEverybody = 1;
}

void PlayMemberBtn::SetUse() {
    const Ref<Player> hero = Data::self->CurPlayer;
    // CanUse stays last because it answers with a sound or a tip; the earlier reasons refuse
    // silently.
    if (!hero || hero->isDead || Data::self->BeBtnDisable() || !CanUse()) return;
    // A summon that fails costs no cooldown.
    if (!hero->SummonRabbit(memberID)) return;
    curUseCDTM = useCDTM;
    useTimeFill->fillAmount = 1;
    if (PanelTeach::self) PanelTeach::self->SetEndTeach(TeachEnum::召唤伙伴);
    if (!MemberUseControl::HasEverCalled())
        TeachMgr::setTeachTimes(TeachEnum::召唤伙伴, TeachMgr::forGood);
}

bool PlayMemberBtn::CanUse() {
    if (beUnLock || memberID == memberOfEverybody) {
        if (curUseCDTM > 0) SoundEffectMgr::Play(&SoundEffectMgr::E_Refusal);
        return curUseCDTM <= 0;
    }
    GamePanel::self->memberUseControl->SetShowMissing(memberID);
    return false;
}

void PlayMemberBtn::SetInit(int index, float cdTM) {
    memberID = index;
    beUnLock = GameDataSave::BeHas(ItemID::GetRabbitItemID(index));
    object.SetActive(beUnLock || index < Data::MaxRabbit);  // a gift code alone brings the last
    unLock->SetActive(!beUnLock && index != memberOfEverybody);
    curUseCDTM = 0;
    useCDTM = cdTM;
    useTimeFill->fillAmount = 0;
}

void PlayMemberBtn::OnFrame() {
    curUseCDTM = std::max(curUseCDTM - Tool::deltaTime, 0.f);
    // With 3 of 12 seconds left the cover is 0.25. A cooldown of 0 is never divided by.
    const float cover = useCDTM > 0 ? curUseCDTM / useCDTM : 0;
    useTimeFill->fillAmount = useTimeFill->IsOn() ? cover : 1;
    const bool isFull = RabbitMgr::self && RabbitMgr::self->IsFull();
    // The lock goes first: a locked button does not also show that the squad is full.
    SetActive(noRoom, isFull && !unLock->IsActiveSelf());
}

bool MemberUseControl::HasEverCalled() {
    return TeachMgr::getTeachTimes(TeachEnum::召唤伙伴) == TeachMgr::forGood;
}

void MemberUseControl::SetInit() {
    SetActive(memberUseTip, false);
    SetActive(memberNoUseTip, false);
    if (!RabbitMgr::self) return;
    for (int i = 0; i < memberBtnList.Count(); ++i)
        memberBtnList[i]->SetInit(i, RabbitMgr::self->GetCd(i));
}

// True means that the button is there and shown, not that anybody came: SetUse may still refuse.
bool MemberUseControl::SetSelectMember(int index) {
    if (index < 0 || index >= memberBtnList.Count()) return false;
    if (!memberBtnList[index]->object.IsActiveSelf()) return false;
    memberBtnList[index]->SetUse();
    return true;
}

void MemberUseControl::SetShowTip(bool beMax) {
    // Whoever goes on pressing has read that the squad is full.
    constexpr double untilForgotten = 2;
    // Each press on a full squad renews the wait: after a tip at 10 s, presses at 11.5 and 13 stay
    // silent, and one at 15 shows it again. The other tip resets fullAt to 0.
    const bool isRead = beMax && Clock::time - fullAt < untilForgotten;
    fullAt = beMax ? Clock::time : 0;
    if (isRead) return;
    // Hidden first, so that a tip that fades begins anew.
    memberUseTip->Hide();
    memberNoUseTip->Hide();
    (beMax ? memberUseTip : memberNoUseTip)->Show();
}

// Each member comes with a pet.
void MemberUseControl::SetShowMissing(int member) {
    memberNoUseTip->GetInChildren<Text>(true)->text =
        "拥有" + Items::Name(ItemID::GetRabbitItemID(member)) + "，才能召唤！";
    SetShowTip(false);
}

void FadingTip::OnShow() {
    left = showTime;
}

void FadingTip::OnFrame() {
    left -= Tool::deltaTime;
    // With 1.4 and 0.3 seconds the tip is opaque for 1.1, then half transparent with 0.15 left.
    Get<Group>()->alpha = Clamp01(left / fadeTime);
    if (left <= 0) object.Hide();
}
