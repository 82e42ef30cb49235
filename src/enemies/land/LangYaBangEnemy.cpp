/*
 * Joins two enemies in one move: a mace wolf near a running pan wolf puts both into their Combo
 * states in the same call. The mace wolf then plays its swing with sound and effect, while the pan
 * wolf flies forward during part of its clip and goes back to idle, vulnerable again.
 */
#include "enemies/land/LangYaBangEnemy.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"

BIND(LangYaBangEnemy, Enemy) {
    FIELDS(combEffect, showComboEffectTime, combAC);
}
BIND(LangYaBangEnemyCombo, EnemyState) {}
BIND(PinDiGuoEnemyWalk, EnemyWalkNormal) {}
BIND(PinDiGuoEnemyCombo, EnemyState) {
    FIELDS(flyStartTM, flyEndTM, flySpeed);
}

namespace {
constexpr float reachOfCombo = 10;  // behind a pan wolf
}

void LangYaBangEnemy::CheckLYBComboPDG() {
    const bool isRight = IsFaceRight();
    const float z = object.Position().z;
    for (const Ref<Enemy>& pan : Data::self->GetEnemyByType(BiontType::平底锅狼)) {
        // One already in Combo is passed over, so that it isn't batted again in mid-flight.
        if (!pan->IsOnFirstRun() || pan->curStateType == StateEnum::Combo) continue;
        // One that a bubble or a whirlwind holds would never come down again; one that is frozen
        // doesn't fly.
        const bool isHeld = pan->isStandBy || pan->curStateType == StateEnum::BubbleControl ||
                            pan->curStateType == StateEnum::BubbleDown ||
                            pan->curStateType == StateEnum::Adsorption;
        if (isHeld) continue;
        if (!Approximately(pan->object.Forward(), object.Forward())) continue;
        const float panZ = pan->object.Position().z;
        // Right means towards greater z. With a pan wolf at z = 30, a mace wolf facing right must
        // be beyond 20, and one facing left below 40; being ahead of the pan wolf passes too.
        if (isRight ? z <= panZ - reachOfCombo : z >= panZ + reachOfCombo) continue;
        pan->SetState(StateEnum::Combo);
        SetState(StateEnum::Combo);
    }
}

void LangYaBangEnemyCombo::OnEnter() {
    EnemyState::OnEnter();
    isPlayCombAC = isShowCombEffect = false;
}

void LangYaBangEnemyCombo::OnStep() {
    if (!isShowCombEffect && clip.normalizedTime >= Own().showComboEffectTime) {
        isShowCombEffect = true;
        SetActive(Own().combEffect, true);
    }
    // std::exchange returns the old flag and sets it, so the sound starts on the first step only.
    if (!std::exchange(isPlayCombAC, true)) SoundEffectMgr::self->SetPlayEffectAC(Own().combAC);
}

void LangYaBangEnemyCombo::OnLeave() {
    // The target may be gone by the time the state is left.
    if (target) SetActive(Own().combEffect, false);
}

float PinDiGuoEnemyWalk::Pace() const {
    return target->IsOnFirstRun() ? target->specialMoveSpeed : target->MoveSpeed;
}

void PinDiGuoEnemyCombo::OnStep() {
    // Somebody within reach halts the flight, though the clip plays on to its end.
    if (HasPlayed() || target->CheckAttackTargetInRect()) return;
    if (clip.normalizedTime > flyStartTM && clip.normalizedTime <= flyEndTM)
        target->object.MoveOwn({0, 0, flySpeed * Clock::deltaTime});
}

void PinDiGuoEnemyCombo::OnClipEnd() {
    target->curWalkI = 0;
    target->SetState(Idle);
    target->BeInvincible = false;
}
