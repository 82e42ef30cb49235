/*
 * Runs the boar's fight as a row of states that share counters on the boss. Enabling it holds the
 * pet on stand-by until the walk in has arrived. Idle then waits for the cooldown, draws an attack
 * and counts it, and the attack state goes back to Idle once the attack's object is switched off.
 * The draw depends on that count, so the two must stay in step.
 */
#include "bosses/BOSSPig.h"

#include "combat/StepSkill.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Animator.h"
#include "player/FollowC.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"
#include "world/CameraMgr.h"

BIND(BOSSPig, WalkingBoss) {
    FIELDS(houEffect, houAC, playHouACTime);
}
BIND(EnterBOSSPig, EnemyState) {}
BIND(WalkBossPig, WalkingBossComes) {}
BIND(IdleBOSSPig, EnemyState) {}
BIND(AttackBossPig, EnemyAttackNormal) {}
BIND(BigBossPig, Component) {
    FIELDS(boss_pig, bigScale);
}

namespace {
constexpr int roaringAttack = 2;
constexpr float timeOfCheer = 3, timeOfView = 0.5f;
}  // namespace

void BOSSPig::SubOnEnable() {
    specialAttackIndex = 0;
    SetActive(houEffect, false);
    if (FollowC::self) FollowC::self->SetStandBy(true);
    WalkingBoss::SubOnEnable();
    CameraMgr::self->SetCameraMove(false, CameraSetDeepth, CameraSetHeigh, CameraSetWide,
                                   timeOfView);
}

void BOSSPig::PlayRoar() {
    // The effect goes off before it goes on, so that one still showing from the last roar starts
    // afresh.
    SoundEffectMgr::self->SetPlayEffectAC(houAC);
    SetActive(houEffect, false);
    SetActive(houEffect, true);
}

// Drawn when an attack is over and again before the next one: a repeat keeps it both times.
void BOSSPig::GetAttackI() {
    const AttackConfig& current = attackConfigs[curAttackI];
    // Idle adds to curAttackTimes after its draw, so with repeatTimes 2 the same attack is kept at
    // counts 0 and 1 and gives way at 2.
    if (curAttackTimes < current.repeatTimes) {
        attackCD = current.repeatInternal;
        return;
    }
    curAttackTimes = 0;
    if (curAttackI > 0) {
        curAttackI = 0;
    } else {
        // Index 0 is the plain blow, so the specials wrap to 1. With four attacks the order is 0,
        // 1, 0, 2, 0, 3, 0, 1.
        if (++specialAttackIndex >= attacks.Count()) specialAttackIndex = 1;
        curAttackI = specialAttackIndex;
    }
    if (curAttackI < attackConfigs.Count()) {
        attackCD = attacks[curAttackI]->skillCd;
    } else {
        // An attack without a config falls back to the plain blow and the general interval.
        curAttackI = 0;
        attackCD = loopAttackInterval;
    }
}

void EnterBOSSPig::OnEnter() {
    StateOf::OnEnter();
    isPlayHou = false;
}

void EnterBOSSPig::OnStep() {
    // The time is tested first, so the flag is set in the step that roars, and later steps of the
    // clip stay silent.
    if (clip.normalizedTime >= Own().playHouACTime && !std::exchange(isPlayHou, true))
        Own().PlayRoar();
}

void EnterBOSSPig::OnClipEnd() {
    StateOf::OnClipEnd();
    if (UiMgr::self) UiMgr::self->SetPlayerFace(FaceEnum::振奋, timeOfCheer);
}

void WalkBossPig::OnArrived() {
    if (FollowC::self) FollowC::self->SetStandBy(false);
}

void IdleBOSSPig::OnStep() {
    if (target->attackCD > 0) return;
    target->GetAttackI();
    target->SetAnimParam(Attack);
    ++Own().curAttackTimes;
}

void AttackBossPig::OnEnter() {
    StateOf::OnEnter();
    isPlayHou = false;
}

void AttackBossPig::OnStep() {
    FollowSkillSpeed();
    if (target->curAttackI == roaringAttack && clip.normalizedTime >= Own().playHouACTime &&
        !std::exchange(isPlayHou, true))
        Own().PlayRoar();
    if (attack->object.IsActive()) return;
    // FollowSkillSpeed may have left another pace on the animator, which the next state would
    // inherit.
    animator->speed = 1;
    target->SetState(Idle);
}

void BigBossPig::OnShow() {
    if (boss_pig) object.SetLocalScale(boss_pig->LocalScale() * bigScale);
}
