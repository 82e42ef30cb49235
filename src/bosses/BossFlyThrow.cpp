/*
 * Plays a boss's throwing attacks as lists of steps, each with a clip and the flyers that leave
 * during it. SetAttackControl shows one throw and starts it; from then on UpdateControl passes it
 * the animator's state, and the throw plays an opening clip, goes through ThrowCons and tells the
 * boss with EndThrow that it is over. SetStart must come before the first UpdateAnima, since it
 * sets bossTarget and the step indices.
 */
#include "bosses/BossFlyThrow.h"

#include "bosses/BossFly.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/Random.h"
#include "engine/animation/Animator.h"

BIND_ENUM(ThrowState, ThrowNull, ThrowStart1, ThrowLeft, ThrowRight, ThrowIdle, ThrowStart2,
          ThrowBack, ThrowEnd)
BIND_RECORD(AttackThrow) {
    FIELDS(throwState, loopTimes, ThrowAniTimes, ThrowEnemys);
}
BIND(BossFly_AttackThrow, Component) {
    FIELDS(BeThrowBack, throwLeft, throwRight, throwBack, throwHandAni, throwBackAni);
    FIELDS(CreateEnemyYRange, ThrowCons);
}
BIND(BossFly_Attack, Component) {}
BIND(BossFly_AttackControl, Component) {
    FIELD(attackThrows);
}

// A negative attackEnum matches no index, so it hides all throws and the control itself. Otherwise
// it must be below attackThrows.Count().
void BossFly_AttackControl::SetAttackControl(int attackEnum) {
    curAttackEnum = attackEnum;
    object.SetActive(attackEnum >= 0);
    for (int i = 0; i < attackThrows.Count(); ++i)
        attackThrows[i]->object.SetActive(i == attackEnum);
    if (attackEnum >= 0) attackThrows[attackEnum]->SetStart(*GetInParents<BossFly>());
}

void BossFly_AttackControl::UpdateControl(const StateInfo& stateInfo) {
    if (curAttackEnum >= 0) attackThrows[curAttackEnum]->UpdateAnima(stateInfo);
}

void BossFly_AttackThrow::SetStart(BossFly& boss) {
    curThrowI = curThrowEnemyI = 0;
    throwDelayTime = 0;
    bossTarget = boss;
    SetAnimaParam(BeThrowBack ? ThrowState::ThrowStart2 : ThrowState::ThrowStart1);
}

void BossFly_AttackThrow::SetAnimaParam(ThrowState newThrow) {
    // Indexed by the value of ThrowState, so both orders must agree: ThrowRight is 3 and picks
    // AttackRight.
    static const char* const clips[] = {"",           "Attack1Start", "AttackLeft", "AttackRight",
                                        "AttackIdle", "Attack2Start", "AttackBack", "AttackEnd"};
    curThrowState = newThrow;
    curThrowName = clips[static_cast<int>(newThrow)];
    bossTarget->GetAnimator()->Play(curThrowName);
    const bool isBack = newThrow == ThrowState::ThrowBack;
    SetActive(throwBackAni, isBack);
    if (isBack) SoundEffectMgr::self->SetPlayEffectAC(bossTarget->GasAudioClip);
}

// The name is checked because the state passed in may still be that of the clip before, whose time
// of 1 or more would end the new step at once.
bool BossFly_AttackThrow::HasPlayed() const {
    return animaInfo.IsName(curThrowName) && animaInfo.normalizedTime >= 1;
}

void BossFly_AttackThrow::UpdateAnima(const StateInfo& stateInfo) {
    animaInfo = stateInfo;
    switch (curThrowState) {
        case ThrowState::ThrowStart1:
        case ThrowState::ThrowStart2:
            // ThrowCons must hold at least one step, as the opening clip leads straight to step 0.
            if (HasPlayed()) SetAnimaParam(Step().throwState);
            break;
        case ThrowState::ThrowEnd:
            if (HasPlayed()) bossTarget->EndThrow();
            break;
        default:
            UpdateThrow();
    }
}

void BossFly_AttackThrow::UpdateThrow() {
    throwDelayTime -= Clock::deltaTime;
    while (CheckThrowEnemy()) AddThrowEnemy();
    if (!CheckThrowEnd()) return;
    curThrowEnemyI = 0;
    if (++curThrowI < ThrowCons.Count())
        SetAnimaParam(Step().throwState);
    else if (BeThrowBack)
        SetAnimaParam(ThrowState::ThrowEnd);
    else
        bossTarget->EndThrow();
}

// Hand throws let all flyers of the step go in one update, once the clip reaches ThrowAniTimes.
// Backward throws wait between flyers: with ThrowNextTime 0.5, 0 and 0.3 the first goes at once,
// the other two together half a second later, and the 0.3 is left to run down in the next step.
bool BossFly_AttackThrow::CheckThrowEnemy() {
    const bool isIdle = curThrowState == ThrowState::ThrowIdle;
    if (isIdle || curThrowEnemyI >= Step().ThrowEnemys.Count()) return false;
    if (!BeThrowBack)
        return animaInfo.IsName(curThrowName) && animaInfo.normalizedTime >= Step().ThrowAniTimes;
    if (throwDelayTime > 0) return false;
    throwDelayTime = Step().ThrowEnemys[curThrowEnemyI].ThrowNextTime;
    return true;
}

void BossFly_AttackThrow::AddThrowEnemy() {
    const ThrowEnemy& thrown = Step().ThrowEnemys[curThrowEnemyI++];
    const Ref<Object> hand = curThrowState == ThrowState::ThrowRight  ? throwRight
                             : curThrowState == ThrowState::ThrowLeft ? throwLeft
                                                                      : throwBack;
    Vector3 place = hand->Position();
    place.x = bossTarget->object.Position().x;
    place.y += Random::game.Between(-CreateEnemyYRange, CreateEnemyYRange);
    thrown.ThrowFrom(place, throwHandAni);
}

bool BossFly_AttackThrow::CheckThrowEnd() const {
    const bool hasIdled = curThrowState == ThrowState::ThrowIdle &&
                          animaInfo.IsName(curThrowName) &&
                          animaInfo.normalizedTime >= static_cast<float>(Step().loopTimes);
    // Backwards the step ends with its last flyer, even in mid-clip; hand throws wait until the
    // clip has played through.
    const bool isDone = BeThrowBack ? curThrowEnemyI >= Step().ThrowEnemys.Count() : HasPlayed();
    return hasIdled || isDone;
}
