#include "combat/EnemyStates.h"

#include "combat/StepSkill.h"
#include "combat/Tornado.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "enemies/AnimatorEvent.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"

using enum Enemy::StateEnum;

BIND(EnemyState, StateBehaviour) {}
BIND(EnemyIdleNormal, EnemyState) {}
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
    FIELD(transformTm);
    FIELD(targetScale);
    FIELD(targetH);
    FIELD(bubbleStayTm);
}
BIND(EnemyBubbleDownNormal, EnemyState) {
    FIELD(bubbleDownSpeed);
}
BIND(EnemyAnimaChangeEvent, EnemyState) {
    FIELD(loopTm);
    FIELD(curState);
    FIELD(toState);
    FIELD(beStartInvincible);
    FIELD(beEndSetInvincible);
    FIELD(beEndInvincible);
    FIELD(curStateAC);
    FIELD(playCurStateACTime);
}
BIND(EnemyCommonAniEvent, StateBehaviour) {
    FIELD(_curAniName);
    FIELD(_aniLoopTimes);
    FIELD(_curState);
    FIELD(_toState);
}
BIND(nomalAttackEve, Component) {
    FIELD(AttackAudioClip);
    FIELD(WalkAudioClip);
    CALL(docom);
    CALL(Enterscene);
    CALL(walkaudio);
}

void EnemyState::OnEnter(Animator& animator, const StateInfo&, int) {
    if (!target) target = animator.object.Parent()->Get<Enemy>();
}

bool EnemyState::IsIn(Enemy::StateEnum state, Animator& animator) {
    if (!target) {
        OnEnter(animator, animator.State(), 0);
        return false;
    }
    return target->curStateType == state;
}

void EnemyIdleNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) {
    if (!IsIn(Idle, animator)) return;
    if (target->CheckMoveTarget()) {
        if (target->CheckAttackTargetInRect())
            SetAttack(animator, stateInfo, layerIndex);
        else
            target->SetState(Walk);
    }
    target->CheckLYBComboPDG();
}

void EnemyIdleNormal::SetAttack(Animator&, const StateInfo&, int) {
    if (target->attackCD <= 0) target->SetState(Attack);
}

void EnemyWalkNormal::OnUpdate(Animator& animator, const StateInfo&, int) {
    if (!IsIn(Walk, animator)) return;
    if (!target->CheckMoveTarget()) {
        target->SetState(Idle);
    } else if (target->CheckAttackTargetInRect() && target->GetBeInCamera()) {
        target->SetState(Idle);
        if (target->biontType == BiontType::平底锅狼) target->curWalkI = 0;
    } else {
        target->object.MoveOwn({0, 0, target->MoveSpeed * Tool::deltaTime});
    }
    target->CheckLYBComboPDG();
}

void EnemyAttackNormal::OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    attack = target->attacks[target->curAttackI];
    attack->object.Show();
}

void EnemyAttackNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!IsIn(Attack, animator)) return;
    if (animator.speed > 0 && !attack->SkillAnimSpeed.IsEmpty())
        animator.speed = attack->SkillAnimSpeed.At(stateInfo.normalizedTime);
    if (attack->object.IsActive()) return;
    animator.speed = 1;
    const BiontType kind = target->biontType;
    const bool isTaunting =
        kind == BiontType::举牌狼 || kind == BiontType::巫师狼 || kind == BiontType::垃圾桶狼;
    target->SetState(isTaunting ? Provocation : Idle);
}

void EnemyAttackNormal::OnLeave(Animator& animator, const StateInfo&, int) {
    if (!attack) return;
    attack->object.Hide();
    // A hit may have broken it off.
    if (!attack->SkillAnimSpeed.IsEmpty()) animator.speed = 1;
}

void EnemyHurtNormal::OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    if (target->hurtEvent) target->hurtEvent->SetInit();
}

void EnemyHurtNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!IsIn(Hurt, animator)) return;
    if (target->hurtEvent) target->hurtEvent->UpdateAnima(stateInfo.normalizedTime);
    if (stateInfo.normalizedTime < 1) return;
    if (target->curHp > 0)
        target->SetState(Idle);
    else
        target->GoToDead();
}

void EnemyDownNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!IsIn(Down, animator) || stateInfo.normalizedTime < 1) return;
    target->SetState(target->biontType == BiontType::巫师狼 ? YunOnGround : Up);
}

void EnemyUpNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (IsIn(Up, animator) && stateInfo.normalizedTime >= 1) target->SetState(Idle);
}

void EnemyFlyAwayNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (IsIn(FlyAway, animator) && stateInfo.normalizedTime >= 1) target->SetState(Up);
}

void EnemyProvocation::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (IsIn(Provocation, animator) && stateInfo.normalizedTime >= 1) target->SetState(Idle);
}

void EnemyDeadNormal::OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    isAlreadyDead = false;
}

void EnemyDeadNormal::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!IsIn(Dead, animator)) return;
    if (target->isHaveDeadLine)
        target->object.SetRotation(
            Slerp(target->object.Rotation(), target->lookQua, rotateSpeed * Tool::deltaTime));
    if (stateInfo.normalizedTime < 1 || isAlreadyDead) return;
    isAlreadyDead = true;
    target->ShowDead();
}

void EnemyComeIdleNormal::OnUpdate(Animator& animator, const StateInfo&, int) {
    if (!IsIn(ComeIdle, animator)) return;
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const float way = hero->object.Position().z - target->object.Position().z;
    if (std::abs(way) >= target->detectionRadius && !target->isAwake()) return;
    target->SetAwake(true);
    target->object.SetRotation(Quaternion::LookRotation({0, 0, way}));
    target->MirrorModel();
    target->SetComeState();
}

void EnemyAdsorptionNormal::OnEnter(Animator& animator, const StateInfo& stateInfo,
                                    int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    if (target->shadowTF) target->shadowTF->Hide();
}

void EnemyAdsorptionNormal::OnUpdate(Animator& animator, const StateInfo&, int) {
    if (!IsIn(Adsorption, animator) || !target->tornado) return;
    const Ref<Object> centre = target->tornado->MiddleCenterTF;
    const Vector3 place = centre->Position();
    target->object.SetPosition({place.x, target->object.Position().y, place.z});
    target->object.SetRotation(centre->Rotation());
}

void EnemyAdsorptionNormal::OnLeave(Animator&, const StateInfo&, int) {
    if (target && target->shadowTF) target->shadowTF->Show();
}

void EnemyBubbleControlNormal::OnEnter(Animator& animator, const StateInfo& stateInfo,
                                       int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    if (target->shadowTF) target->shadowTF->Hide();
    endTransformTm = Tool::time + transformTm;
    upSpeed = targetH / transformTm;
    scaleSpeed = (targetScale - target->object.LocalScale()) / transformTm;
    isOver = false;
}

void EnemyBubbleControlNormal::OnUpdate(Animator& animator, const StateInfo&, int) {
    if (!IsIn(BubbleControl, animator) || isOver) return;
    if (Tool::time < endTransformTm) {
        target->object.Move({0, upSpeed * Tool::deltaTime, 0});
        target->object.SetLocalScale(target->object.LocalScale() + scaleSpeed * Tool::deltaTime);
    } else {
        isOver = true;
        target->SetInBubble(targetScale, bubbleStayTm);
    }
}

void EnemyBubbleDownNormal::OnUpdate(Animator& animator, const StateInfo&, int) {
    if (!IsIn(BubbleDown, animator)) return;
    target->object.MoveOwn({0, -bubbleDownSpeed * Tool::deltaTime, 0});
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && target->object.Position().y <= hero->object.Position().y) target->LandFromBubble();
}

void EnemyAnimaChangeEvent::OnEnter(Animator& animator, const StateInfo& stateInfo,
                                    int layerIndex) {
    EnemyState::OnEnter(animator, stateInfo, layerIndex);
    isPlayCurStateAC = false;
    SetStateInvincible(true);
}

void EnemyAnimaChangeEvent::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!IsIn(curState, animator)) return;
    if (stateInfo.normalizedTime >= loopTm) target->SetState(toState);
    UpdateCheckAC(stateInfo);
}

void EnemyAnimaChangeEvent::OnLeave(Animator&, const StateInfo&, int) {
    if (target) SetStateInvincible(false);
}

void EnemyAnimaChangeEvent::SetStateInvincible(bool enter) {
    if (enter && beStartInvincible) target->BeInvincible = true;
    if (!enter && beEndSetInvincible) target->BeInvincible = beEndInvincible;
}

void EnemyAnimaChangeEvent::UpdateCheckAC(const StateInfo& stateInfo) {
    if (!curStateAC || isPlayCurStateAC || stateInfo.normalizedTime < playCurStateACTime) return;
    isPlayCurStateAC = true;
    SoundEffectMgr::self->SetPlayEffectAC(curStateAC);
}

void EnemyCommonAniEvent::OnEnter(Animator& animator, const StateInfo&, int) {
    if (!target) target = animator.object.GetInParents<Enemy>();
}

void EnemyCommonAniEvent::OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) {
    if (!target) return OnEnter(animator, stateInfo, layerIndex);
    if (target->curStateType == _curState && stateInfo.IsName(_curAniName) &&
        stateInfo.normalizedTime > static_cast<float>(_aniLoopTimes))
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
