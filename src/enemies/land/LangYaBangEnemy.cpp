#include "enemies/land/LangYaBangEnemy.h"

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

void LangYaBangEnemyCombo::OnEnter() {
    EnemyState::OnEnter();
    isPlayCombAC = isShowCombEffect = false;
}

void LangYaBangEnemyCombo::OnStep() {
    if (!isShowCombEffect && clip.normalizedTime >= Own().showComboEffectTime) {
        isShowCombEffect = true;
        SetActive(Own().combEffect, true);
    }
    if (!std::exchange(isPlayCombAC, true)) SoundEffectMgr::self->SetPlayEffectAC(Own().combAC);
}

void LangYaBangEnemyCombo::OnLeave() {
    if (target) SetActive(Own().combEffect, false);
}

float PinDiGuoEnemyWalk::Pace() const {
    return target->IsOnFirstRun() ? target->specialMoveSpeed : target->MoveSpeed;
}

void PinDiGuoEnemyCombo::OnStep() {
    if (HasPlayed() || target->CheckAttackTargetInRect()) return;
    if (clip.normalizedTime > flyStartTM && clip.normalizedTime <= flyEndTM)
        target->object.MoveOwn({0, 0, flySpeed * Clock::deltaTime});
}

void PinDiGuoEnemyCombo::OnClipEnd() {
    target->curWalkI = 0;
    target->SetState(Idle);
    target->BeInvincible = false;
}
