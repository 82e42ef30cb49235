/*
 * Takes one enemy through a rise under its balloon, a hover, a fall and a fight on foot, each
 * phase a state that moves it and hands over to the next. Three flags on the enemy gate this:
 * isDown runs the countdown, isAttackDown says the balloon has burst, isLand lets hits through. A
 * hit or the timeout calls Pop, which leads by DownPre and FlyDown to Land; when the landing clip
 * ends, Idle, Walk and Attack take turns. SubOnEnable puts everything back for another life.
 */
#include "enemies/land/TambrelEnemy.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "player/Player.h"

BIND(TambrelEnemy, Enemy) {
    FIELDS(ball, shootTarPosOnLand, walkAC, shuangJieGunEffect, headZhuQingTingBoomEffect);
    FIELDS(waitTm, bodys, isAttackDown, isLand);
}
BIND(TambrelEnemyEnter, EnemyState) {
    FIELDS(adjustPos, upTm, targetH);
}
BIND(TambrelEnemyDownPre, EnemyState) {
    FIELD(qiqiuBOMAC);
}
BIND(TambrelEnemyFlyDown, EnemyState) {
    FIELDS(fallDownSpeed, flyDownAC);
}
BIND(TambrelEnemyLand, EnemyState) {}
BIND(TambrelEnemyIdle, EnemyState) {}
BIND(TambrelEnemyWalk, EnemyState) {}
BIND(TambrelEnemyWalk2, EnemyWalkNormal) {}
BIND(TambrelEnemyAttack, EnemyAttackNormal) {}

namespace {
constexpr float shadowHeight = 0.5f;
enum WalkStep { Go = 1, End = 2 };
}  // namespace

void TambrelEnemy::SubOnEnable() {
    isAttackDown = isLand = isDown = false;
    // Until the rise is done BeInvincible also tells IsCanReceiveAttack that the balloon can't
    // burst yet.
    isFlyEnmey = BeInvincible = true;
    // The tween and the fall move it by hand, and gravity would pull against them;
    // TambrelEnemyLand turns it on again.
    myRigidbody->useGravity = false;
    shoottarpos = targetInAir;
    SetActive(ball, true);
    SetActive(headZhuQingTingBoomEffect, false);
    SetActive(shadowTF, false);
    SetBodys(false);
}

void TambrelEnemy::SetBodys(bool isShow) {
    for (const Ref<Object>& part : bodys) SetActive(part, isShow);
}

void TambrelEnemy::SetCountDown() {
    // A second call doesn't prolong a running countdown: started at 12 with a waitTm of 5, it
    // stays due at 17.
    if (isDown) return;
    isDown = true;
    downTm = Clock::time + waitTm;
}

void TambrelEnemy::SubUpdate() {
    if (isDown && Clock::time >= downTm) Pop();
}

void TambrelEnemy::SetShadowPos() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!shadowTF || !hero) return;
    const Vector3 own = object.Position();
    // The height comes from the hero and not from the wolf: with him at y 1 the shadow lies at
    // 1.5, however high the balloon is.
    shadowTF->SetPosition({own.x, hero->object.Position().y + shadowHeight, own.z});
}

// The first question of every hit, before anybody asks whether it is seen or invincible.
bool TambrelEnemy::IsCanReceiveAttack(int, Vector3, bool, HurtType, float) {
    // A hit during the rise does nothing, the first one in the hover bursts the balloon, and
    // isAttackDown keeps later ones from starting the fall again. Since isLand is still false, the
    // hit that bursts it does no harm.
    if (!isAttackDown && !BeInvincible) Pop();
    return isLand;
}

void TambrelEnemy::Pop() {
    isFlyEnmey = isDown = false;
    isAttackDown = true;
    Data& data = *Data::self;
    // Who stands on both lists was counted twice.
    if (data.curGroundEnemyBionts.Contains(this)) data.curAttakEnemyNum -= 1;
    data.curGroundEnemyBionts.Add(*this);
    data.curSkyEnemyBionts.Remove(this);
    SetState(StateEnum::DownPre);
    SetActive(headZhuQingTingBoomEffect, true);
}

bool TambrelEnemy::GetIsCanBeAdsorption(Ref<Tornado> newTornado) {
    return isLand && Enemy::GetIsCanBeAdsorption(newTornado);
}

void TambrelEnemyEnter::OnEnter() {
    EnemyState::OnEnter();
    isRising = false;
    // Comes before the bodies are shown and the tween starts, so that it is first seen at the
    // place from which it rises.
    target->object.MoveOwn(adjustPos);
    Own().SetBodys(true);
    Rise();
}

void TambrelEnemyEnter::OnStep() {
    // With no living hero on entry the rise is tried again at each step.
    if (!isRising) Rise();
}

// Waits for a hero to rise above.
void TambrelEnemyEnter::Rise() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->isDead) return;
    isRising = true;
    const Vector3 its = hero->object.Position();
    const Ref<TambrelEnemy> enemy = Own();
    // The countdown starts at the top, so the time of the rise doesn't eat into waitTm.
    const auto hover = [enemy] {
        enemy->BeInvincible = false;
        enemy->SetCountDown();
        SetActive(enemy->shadowTF, true);
        enemy->SetShadowPos();
    };
    // The goal is fixed as the rise begins: with the hero at y 1 and a targetH of 6 it is y 7,
    // even if he jumps meanwhile.
    enemy->moveTween =
        Tween::MoveTo(enemy->object, {its.x, its.y + targetH, enemy->bornPoint.z}, upTm)
            .OnDone(hover);
}

void TambrelEnemyDownPre::OnEnter() {
    EnemyState::OnEnter();
    SoundEffectMgr::self->SetPlayEffectAC(qiqiuBOMAC);
    SetActive(Own().ball, false);
}

void TambrelEnemyFlyDown::OnEnter() {
    EnemyState::OnEnter();
    SoundEffectMgr::self->SetPlayEffectAC(flyDownAC);
}

void TambrelEnemyFlyDown::OnStep() {
    target->object.MoveOwn({0, -fallDownSpeed * Clock::deltaTime, 0});
    SetActive(target->shadowTF, true);
    Own().SetShadowPos();
    const Ref<Player> hero = Data::self->CurPlayer;
    // The hero's height stands in for the ground; no collision is asked for.
    if (hero && target->object.Position().y <= hero->object.Position().y) target->SetState(Land);
}

void TambrelEnemyLand::OnEnter() {
    EnemyState::OnEnter();
    target->shoottarpos = Own().shootTarPosOnLand;
}

void TambrelEnemyLand::OnClipEnd() {
    // Hits count from here on, not from the touch of the ground, so the landing clip can't be
    // broken off by one.
    Own().isLand = true;
    target->BeInvincible = false;
    target->myRigidbody->useGravity = true;
    target->SetState(Idle);
}

void NunchuckWhirl::Keep(TambrelEnemy& enemy) {
    steps.Hold(enemy.walkAC, enemy.GetBeInCamera());
    SetActive(enemy.shuangJieGunEffect, true);
}

void NunchuckWhirl::End(TambrelEnemy& enemy) {
    steps.Hold(enemy.walkAC, false);
    SetActive(enemy.shuangJieGunEffect, false);
}

void TambrelEnemyIdle::OnStep() {
    if (!target->CheckMoveTarget()) return;
    if (!target->CheckAttackTargetInRect())
        target->SetState(Walk);
    else if (target->attackCD <= 0)
        target->SetState(Attack);
    whirl.Keep(Own());
}

void TambrelEnemyIdle::OnLeave() {
    if (target) whirl.End(Own());
}

void TambrelEnemyWalk2::OnStep() {
    EnemyWalkNormal::OnStep();
    SetActive(target->shadowTF, true);
    Own().SetShadowPos();
    whirl.Keep(Own());
}

void TambrelEnemyWalk2::OnLeave() {
    if (target) whirl.End(Own());
}

// The playing clip tells which step it is in, and WalkStepI asks the animator for the next. It
// moves only between the two digging clips, and goes to Idle only once "ZuanJin" has played out.
void TambrelEnemyWalk::OnStep() {
    const bool hasTarget = target->CheckMoveTarget();
    if (clip.IsName("ZuanJin")) {
        if (HasPlayed()) target->SetState(Idle);
    } else if (clip.IsName("ZuanChu")) {
        if (!hasTarget)
            animator->SetInteger("WalkStepI", End);
        else if (HasPlayed())
            animator->SetInteger("WalkStepI", Go);
    } else if (!hasTarget || target->CheckAttackTargetInRect()) {
        animator->SetInteger("WalkStepI", End);
    } else {
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
    }
}

void TambrelEnemyAttack::OnEnter() {
    // Only "Attack0" runs the normal attack's entry. In the other clip attack stays null, and by
    // that the methods below know the announcement from the blow.
    if (clip.IsName("Attack0"))
        EnemyAttackNormal::OnEnter();
    else
        EnemyState::OnEnter();
}

void TambrelEnemyAttack::OnStep() {
    if (attack) FollowSkillSpeed();
}

void TambrelEnemyAttack::OnClipEnd() {
    if (!attack) {
        // Asks the animator for the blow without leaving the Attack state.
        animator->SetInteger("AttackStepI", 1);
        return;
    }
    animator->speed = 1;
    target->SetState(Idle);
}
