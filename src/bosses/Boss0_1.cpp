/*
 * Keeps the missile on the platform in step with its attacks, and draws out the death. The missile
 * is on board except during its own attack, and its warning sounds as soon as that attack is
 * drawn. Losing all HP leads first to OnBeaten, which stops the fight and lets the pilot rage, and
 * a second later to setDead.
 */
#include "bosses/Boss0_1.h"

#include "core/Data.h"
#include "core/RoleType.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"

BIND(Boss0_1, LandBoss) {
    FIELDS(BigDaoDanTF, BigDaoDanTip, DurnoFaile);
}
BIND(EnterBoss0_1, BossEnter) {
    FIELD(enterReday);
}
BIND(AttackBoss0_1, BossAttack) {}

namespace {
constexpr int missileAttack = 3;
constexpr float arenaDepth = 10;
constexpr float rageBeforeDeath = 1;                          // seconds
constexpr float shareForLesson = 0.2f, shareForHelp = 0.85f;  // of its HP
}  // namespace

void Boss0_1::SubOnEnable() {
    LandBoss::SubOnEnable();
    // The last life may have ended while the missile was away.
    SetActive(BigDaoDanTF, true);
    FrameFight();
}

void Boss0_1::SubUpdate() {
    HelpNewcomer(RoleType::T_Sheep, shareForHelp, shareForLesson);
}

void Boss0_1::GetAttackI() {
    if (curHp <= 0) return;  // no other attack comes, nor is one announced
    LandBoss::GetAttackI();
    if (curAttackI == missileAttack) SoundEffectMgr::self->SetPlayEffectAC(BigDaoDanTip);
}

void Boss0_1::OnBeaten() {
    SetState(StateEnum::Idle);  // it still stands, but strikes no more
    HideAttackSigns();
    PilotPlays("Angry");
    Tool::SetCoroutine(
        *this, [this] { setDead(); }, rageBeforeDeath);
}

void Boss0_1::setDead() {
    if (isDead) return;
    isDead = true;
    SetState(StateEnum::Dead);
    // The check keeps the random draw from running over an empty list.
    if (!DurnoFaile.IsEmpty())
        SoundEffectMgr::self->SetPlayEffectAC(
            DurnoFaile[Random::effects.Below(0, DurnoFaile.Count())]);
}

void EnterBoss0_1::OnClipEnd() {
    Own().PilotPlays("Start");
    SoundEffectMgr::self->SetPlayEffectAC(enterReday);
    Own().BeginFight(arenaDepth);
}

void AttackBoss0_1::OnEnter() {
    StateOf::OnEnter();
    if (target->curAttackI == missileAttack) SetActive(Own().BigDaoDanTF, false);
    // Once isFollowCAlreadDead is set, the pilot cheers at attack 2 instead of attack 0.
    const int firstAttack = Own().isFollowCAlreadDead ? 2 : 0;
    if (target->curAttackI == firstAttack) Own().PilotPlays("Happy");
}

void AttackBoss0_1::OnLeave() {
    StateOf::OnLeave();
    // Put back after any attack, which changes nothing if the missile was still on board.
    if (target) SetActive(Own().BigDaoDanTF, true);
}
