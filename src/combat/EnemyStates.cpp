/*
 * Leads a land enemy from one animator state to the next. OnEnter prepares a state, OnStep looks
 * at the enemy and the hero while it lasts, and OnClipEnd or a condition in OnStep calls SetState
 * on the shared target. Idle and Walk hand over to each other until the enemy is in reach and Idle
 * may attack. The states keep their own timers and flags, so OnEnter has to set these afresh, and
 * what a state changes on the enemy or animator is mostly put back in OnLeave.
 */
#include "combat/EnemyStates.h"

#include "combat/AnimatorEvent.h"
#include "combat/StepSkill.h"
#include "combat/Tornado.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"

using enum Enemy::StateEnum;

BIND(EnemyState, StateBehaviour) {}
BIND(EnemyIdleNormal, EnemyState) {}
BIND(EnemyGloats, EnemyState) {}
BIND(EnemyLaughNormal, EnemyState) {}
BIND(EnemyWalkNormal, EnemyState) {}
BIND(EnemyAttackNormal, EnemyState) {}
BIND(EnemyHurtNormal, EnemyState) {}
BIND(EnemyDownNormal, EnemyState) {}
BIND(EnemyUpNormal, EnemyState) {}
BIND(EnemyFlyAwayNormal, EnemyState) {}
BIND(EnemyDizzyNormal, EnemyState) {}
BIND(EnemyProvocation, EnemyState) {}
BIND(EnemyDeadNormal, EnemyState) {
    FIELD(rotateSpeed);
}
BIND(EnemyComeIdleNormal, EnemyState) {}
BIND(EnemyAdsorptionNormal, EnemyState) {}
BIND(EnemyBubbleControlNormal, EnemyState) {
    FIELDS(transformTm, targetScale, targetH, bubbleStayTm);
}
BIND(EnemyBubbleDownNormal, EnemyState) {
    FIELD(bubbleDownSpeed);
}
BIND(EnemyAnimaChangeEvent, EnemyState) {
    FIELD(loopTm);
    // The constructor passes Non, so the state that this behaviour stands for and the one it leads
    // to come from the graph's data.
    FIELD_AS("curState", state);
    FIELD_AS("toState", next);
    FIELDS(beStartInvincible, beEndSetInvincible, beEndInvincible, curStateAC, playCurStateACTime);
}
BIND(EnemyCommonAniEvent, StateBehaviour) {
    FIELDS(_curAniName, _aniLoopTimes, _curState, _toState);
}
BIND(nomalAttackEve, Component) {
    FIELDS(AttackAudioClip, WalkAudioClip);
    CALL(docom);
    CALL(Enterscene);
    CALL(walkaudio);
}

// A whirlwind or a hit may have ended the state before its clip began.
void EnemyState::Protect() const {
    if (target->curStateType == state) target->BeInvincible = true;
}

void EnemyIdleNormal::OnStep() {
    if (target->CheckMoveTarget()) {
        if (target->CheckAttackTargetInRect())
            SetAttack();
        else
            target->SetState(Walk);
    }
    target->CheckLYBComboPDG();
}

void EnemyIdleNormal::SetAttack() {
    // While the cooldown runs the enemy stays in Idle, which asks again at the next step.
    if (target->attackCD <= 0) target->SetState(Attack);
}

void EnemyGloats::OnStep() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && hero->isDead) target->SetState(Laugh);
}

void EnemyWalkNormal::OnStep() {
    if (!target->CheckMoveTarget()) {
        target->SetState(Idle);
    } else if (target->CheckAttackTargetInRect()) {
        // Walk never attacks by itself: Idle finds the target in reach and weighs the cooldown.
        target->SetState(Idle);
        target->curWalkI = 0;
    } else {
        target->object.MoveOwn({0, 0, Pace() * Clock::deltaTime});
    }
    target->CheckLYBComboPDG();
}

void EnemyAttackNormal::OnEnter() {
    EnemyState::OnEnter();
    // Kept for the whole state, so that OnLeave hides this attack even if curAttackI has moved on.
    // The index must be valid, as nothing checks it here.
    attack = target->attacks[target->curAttackI];
    attack->object.Show();
}

void EnemyAttackNormal::FollowSkillSpeed() {
    // An animator halted at speed 0 is left alone, or the curve would set it going again.
    if (animator->speed > 0 && !attack->SkillAnimSpeed.IsEmpty())
        animator->speed = attack->SkillAnimSpeed.At(clip.normalizedTime);
}

void EnemyAttackNormal::OnStep() {
    FollowSkillSpeed();
    // The attack ends the state by hiding its own object; the length of the clip does not matter.
    if (attack->object.IsActive()) return;
    // The speed belongs to the animator, not to this clip, so it would carry over into the next
    // state.
    animator->speed = 1;
    target->SetState(target->tauntsAfterAttack ? Provocation : Idle);
}

void EnemyAttackNormal::OnLeave() {
    if (!attack) return;
    attack->object.Hide();
    // A hit may have broken it off.
    if (!attack->SkillAnimSpeed.IsEmpty()) animator->speed = 1;
}

void EnemyHurtNormal::OnEnter() {
    EnemyState::OnEnter();
    if (target->hurtEvent) target->hurtEvent->SetInit();
}

void EnemyHurtNormal::OnStep() {
    if (target->hurtEvent) target->hurtEvent->UpdateAnima(clip.normalizedTime);
}

// Death is decided only after the hurt clip: with 1 hp left the enemy goes back to Idle, with 0 or
// less it dies.
void EnemyHurtNormal::OnClipEnd() {
    if (target->curHp > 0)
        target->SetState(Idle);
    else
        target->GoToDead();
}

void EnemyDownNormal::OnClipEnd() {
    target->SetState(target->liesStunned ? YunOnGround : Up);
}

void EnemyDeadNormal::OnEnter() {
    EnemyState::OnEnter();
    isAlreadyDead = false;
}

void EnemyDeadNormal::OnStep() {
    // Turns by a share of the angle that is left, so it slows down towards the end: at speed 10 a
    // step of 0.02 s covers a fifth of the rest.
    if (target->isHaveDeadLine)
        target->object.SetRotation(
            Slerp(target->object.Rotation(), target->lookQua, rotateSpeed * Clock::deltaTime));
}

void EnemyDeadNormal::OnClipEnd() {
    // The flag is set and its old value tested in one go, so ShowDead runs once for each entry
    // however often the clip end is reported.
    if (!std::exchange(isAlreadyDead, true)) target->ShowDead();
}

void EnemyComeIdleNormal::OnStep() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    // The sign is needed below: with the hero at z 30 and the enemy at 50, way is -20 and the
    // enemy turns towards negative z.
    const float way = hero->object.Position().z - target->object.Position().z;
    // An enemy that is already awake comes at any distance.
    if (std::abs(way) >= target->detectionRadius && !target->isAwake()) return;
    target->SetAwake(true);
    target->object.SetRotation(Quaternion::LookRotation({0, 0, way}));
    target->MirrorModel();
    target->SetComeState();
}

void EnemyAdsorptionNormal::OnEnter() {
    EnemyState::OnEnter();
    if (target->shadowTF) target->shadowTF->Hide();
}

void EnemyAdsorptionNormal::OnStep() {
    if (!target->tornado) return;
    const Ref<Object> centre = target->tornado->MiddleCenterTF;
    const Vector3 place = centre->Position();
    // Follows the whirlwind over the ground but keeps its own height.
    target->object.SetPosition({place.x, target->object.Position().y, place.z});
    target->object.SetRotation(centre->Rotation());
}

void EnemyAdsorptionNormal::OnLeave() {
    if (target && target->shadowTF) target->shadowTF->Show();
}

void EnemyBubbleControlNormal::OnEnter() {
    EnemyState::OnEnter();
    if (target->shadowTF) target->shadowTF->Hide();
    endTransformTm = Clock::time + transformTm;
    // targetH is a climb from where the enemy stands, not a height in the world: 20 units in 2 s
    // make 10 a second. transformTm must not be 0.
    upSpeed = targetH / transformTm;
    // Measured from the present scale, so that any starting size arrives on time: from 1 to 1.2 in
    // 2 s is 0.1 a second.
    scaleSpeed = (targetScale - target->object.LocalScale()) / transformTm;
    isOver = false;
}

void EnemyBubbleControlNormal::OnStep() {
    if (isOver) return;
    if (Clock::time < endTransformTm) {
        target->object.Move({0, upSpeed * Clock::deltaTime, 0});
        target->object.SetLocalScale(target->object.LocalScale() + scaleSpeed * Clock::deltaTime);
    } else {
        isOver = true;
        // Passes the exact target scale, since the summed steps may end a little beside it. The
        // stay is not timed here.
        target->SetInBubble(targetScale, bubbleStayTm);
    }
}

void EnemyBubbleDownNormal::OnStep() {
    target->object.MoveOwn({0, -bubbleDownSpeed * Clock::deltaTime, 0});
    const Ref<Player> hero = Data::self->CurPlayer;
    // The hero's height serves as the ground.
    if (hero && target->object.Position().y <= hero->object.Position().y) target->LandFromBubble();
}

void EnemyAnimaChangeEvent::OnEnter() {
    EnemyState::OnEnter();
    isPlayCurStateAC = false;
    SetStateInvincible(true);
}

void EnemyAnimaChangeEvent::OnStep() {
    // Whole numbers count finished plays, so a loopTm of 2.5 leaves halfway through the third.
    if (clip.normalizedTime >= loopTm) target->SetState(next);
    // Still asked in the step that leaves, so a sound due at that very moment is not lost.
    UpdateCheckAC();
}

void EnemyAnimaChangeEvent::OnLeave() {
    if (target) SetStateInvincible(false);
}

void EnemyAnimaChangeEvent::SetStateInvincible(bool enter) {
    if (enter && beStartInvincible) Protect();
    // Without beEndSetInvincible the flag stays as it is, so protection given on entry outlasts
    // this state.
    if (!enter && beEndSetInvincible) target->BeInvincible = beEndInvincible;
}

void EnemyAnimaChangeEvent::UpdateCheckAC() {
    if (!curStateAC || isPlayCurStateAC || clip.normalizedTime < playCurStateACTime) return;
    isPlayCurStateAC = true;
    SoundEffectMgr::self->SetPlayEffectAC(curStateAC);
}

void EnemyCommonAniEvent::OnEnter() {
    if (!target) target = animator->object.GetInParents<Enemy>();
}

void EnemyCommonAniEvent::OnUpdate() {
    // Looks for the enemy again if the entry found none, and judges the clip from the next update
    // on.
    if (!target) return OnEnter();
    // State and clip must both match, or a clip still playing after the enemy has moved on would
    // force _toState on it. With _aniLoopTimes at 2 the change comes just after the second play.
    if (target->curStateType == _curState && clip.IsName(_curAniName) &&
        clip.normalizedTime > static_cast<float>(_aniLoopTimes))
        target->SetState(_toState);
}

Ref<Enemy> nomalAttackEve::docom() {
    SoundEffectMgr::self->SetPlayEffectAC(AttackAudioClip);
    const Ref<Object> parent = object.Parent();
    return parent ? parent->Get<Enemy>() : nullptr;
}

void nomalAttackEve::Enterscene() {
    const Ref<Object> parent = object.Parent();
    const Ref<Enemy> enemy = parent ? parent->Get<Enemy>() : nullptr;
    if (enemy && !enemy->isDead && enemy->bodyskin) enemy->bodyskin->Show();
}

void nomalAttackEve::walkaudio() {
    if (WalkAudioClip) SoundEffectMgr::self->SetPlayEffectAC(WalkAudioClip);
}
