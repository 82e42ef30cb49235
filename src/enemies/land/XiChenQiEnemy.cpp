/*
 * Runs a hovering wolf that alternates a blast, which hurts by trigger, with a pull on one member
 * of the squad. GetAttackI proposes the next attack, and Idle confirms a pull by TakeTargetRabbit,
 * which marks the member and stores it in rabbitTarget; XiRabbit and the states of the pull then
 * work on that one reference. Animator flags lead the pull through its start, loop and end, and
 * StopPull closes it whether it succeeds or times out. Falling, rising and dying measure their
 * height from the hero.
 */
#include "enemies/land/XiChenQiEnemy.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/sound/AudioClip.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"

BIND(XiChenQiEnemy, SkyEnemy) {
    FIELDS(dieDownSpeed, XiRabbitEffect, enterAC, rabbitTarget);
}
BIND(XiRabbit, Component) {
    FIELDS(enemy, speed, target, xiRabbitAC);
}
BIND(XiChenQiAttack1, Component) {
    FIELDS(bornAudioClip, baseDamage, addDamage, delayHurt, hurtInterval, hurtType);
}
BIND(XiChenQIEnemyIdle, EnemyState) {}
BIND(XiChenQiEnemyAttack1, EnemyAttackNormal) {}
BIND(XiChenQiEnemyAttack2, EnemyState) {}
BIND(XiChenQiEnemyAttack2Start, XiChenQiEnemyAttack2) {}
BIND(XiChenQiEnemyAttack2Loop, XiChenQiEnemyAttack2) {
    FIELD(maxTime);
}
BIND(XiChenQiEnemyAttack2End, XiChenQiEnemyAttack2) {}
BIND(XiChenQiEnemyDown, EnemyState) {
    FIELD(fallDownSpeed);
}
BIND(XiChenQiYunOnGround, EnemyState) {}
BIND(XiChenQiEnemyUp, EnemyState) {
    FIELD(upSpeed);
}
BIND(XiChenQiEnemyDead, EnemyDeadNormal) {}

namespace {
constexpr float nearGround = 2;
}  // namespace

void XiChenQiEnemy::SubOnEnable() {
    SkyEnemy::SubOnEnable();
    rabbitTarget = nullptr;
    Howl();
}

void XiChenQiEnemy::SubDisable() {
    // A wolf that goes away in the middle of a pull must let its member go, and give back the howl
    // if its coroutine hasn't yet done so.
    ReleaseRabbit();
    FallSilent();
}

void XiChenQiEnemy::Howl() {
    // A reference to the flag that all these wolves share, so the assignment below claims the howl
    // for this one.
    bool& isAnyHowling = SoundEffectMgr::self->isPlayingXiChenQiEnter;
    if (!enterAC || isAnyHowling) return;
    isHowling = isAnyHowling = true;
    SoundEffectMgr::self->SetPlayEffectAC(enterAC);
    Tool::SetCoroutine(
        *this, [this] { FallSilent(); }, enterAC->length);
}

void XiChenQiEnemy::FallSilent() {
    // Only the wolf that howls may clear the shared flag. The exchange makes a second call, from
    // the coroutine or from SubDisable, do nothing.
    if (std::exchange(isHowling, false)) SoundEffectMgr::self->isPlayingXiChenQiEnter = false;
}

void XiChenQiEnemy::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                     float debuffTm, bool isSetDeadLine) {
    SkyEnemy::SetReceiveAttack(attack, force, isCrit, hurtType, debuffTm, isSetDeadLine);
    // Asked after the base has dealt with the hit, since that is what may have killed it.
    if (isDead) myAnimator->SetInteger("DeadI", Random::game.Below(0, 2));
}

void XiChenQiEnemy::GetAttackI() {
    if (attacks.IsEmpty()) return;
    // With two attacks and a member to pull the index goes 0, 1, 0, 1; with nobody to pull it
    // stays at the blast.
    curAttackI = GetTargetRabbit() ? (curAttackI + 1) % attacks.Count() : 0;
    attackCD = attacks[curAttackI]->skillCd;
}

Ref<RabbitBase> XiChenQiEnemy::GetTargetRabbit() const {
    Ref<RabbitBase> nearest;
    if (!RabbitMgr::self) return nearest;
    float least = std::numeric_limits<float>::max();
    for (const Ref<RabbitBase>& member : RabbitMgr::self->rabbitList) {
        // isFly marks a member whom some wolf already pulls, so two wolves don't take the same
        // one.
        if (member->isDead || member->isFly) continue;
        const float way = std::abs(member->object.Position().z - object.Position().z);
        // Only the distance along the road counts. Of two members equally far away the later in
        // the list wins.
        if (way > least) continue;
        least = way;
        nearest = member;
    }
    return nearest;
}

bool XiChenQiEnemy::TakeTargetRabbit() {
    rabbitTarget = GetTargetRabbit();
    if (!rabbitTarget) return false;
    rabbitTarget->isFly = true;
    BeInvincible = true;  // a hit now would break the pull off, and leave the member spellbound
    myAnimator->SetBool("IsSkyRabbit", rabbitTarget->isSky);
    return true;
}

void XiChenQiEnemy::ReleaseRabbit() {
    if (rabbitTarget) rabbitTarget->SetFlyOver();
    rabbitTarget = nullptr;
}

void XiChenQiEnemy::MoveUp(float way) {
    object.Move({0, way, 0});
    SetShadowPos();
}

float XiChenQiEnemy::Height() const {
    const Ref<Player> hero = Data::self->CurPlayer;
    // Without a hero the height is 0, which a falling or dying wolf takes for near the ground.
    return hero ? object.Position().y - hero->object.Position().y : 0;
}

void XiRabbit::OnShow() {
    Ref<RabbitBase> member = enemy->rabbitTarget;
    // With no member claimed beforehand the effect takes the nearest one itself.
    if (!member) member = enemy->GetTargetRabbit();
    if (!member) return;
    member->SetFly(target, speed);
    SoundEffectMgr::self->SetPlayEffectAC(xiRabbitAC);
}

void XiChenQiAttack1::OnShow() {
    hurtTime = 0;
    // With a base of 10, 2 more for each level and level 3 the damage is 16, of which the hero
    // takes 8.
    curDamage = baseDamage + Data::self->GetChapterLv() * addDamage;
    SoundEffectMgr::self->SetPlayEffectAC(bornAudioClip);
}

namespace {
Ref<Biont> VictimOf(const Object& other) {
    const Data& data = *Data::self;
    const bool isOnTheirSide = other.layer == data.playerLayer || other.layer == data.RabbitLayer;
    return isOnTheirSide ? other.Get<Biont>() : nullptr;
}
}  // namespace

void XiChenQiAttack1::Hurt(Biont& victim, HurtType type) const {
    const bool isHero = victim.object.layer == Data::self->playerLayer;
    victim.SetReceiveAttack(isHero ? curDamage / 2 : curDamage, Vector3::zero, false, type, 0,
                            false);
}

void XiChenQiAttack1::OnTriggerEnter(Object& other) {
    const Ref<Biont> entered = VictimOf(other);
    if (!entered) return;
    hurtTime = 0;
    // The victim may be gone before delayHurt is over, so the coroutine holds it as Live and asks
    // again before it strikes.
    const Live<Biont> victim = entered;
    Tool::SetCoroutine(
        *this,
        [this, victim] {
            if (victim) Hurt(*victim, hurtType);
        },
        delayHurt);
}

void XiChenQiAttack1::OnTriggerStay(Object& other) {
    const Ref<Biont> victim = VictimOf(other);
    if (!victim) return;
    // The time is gathered from the calls themselves: for one victim, an interval of 0.5 and steps
    // of 0.125, four calls fill it and the fifth strikes.
    if (hurtTime < hurtInterval) {
        hurtTime += Clock::deltaTime;
        return;
    }
    hurtTime = 0;
    // The hits that follow carry no hurtType, so only the first has its special effect.
    Hurt(*victim, HurtType::NON);
}

void XiChenQiAttack1::OnTriggerExit(Object& other) {
    if (VictimOf(other)) hurtTime = 0;
}

void XiChenQIEnemyIdle::OnStep() {
    if (!target->CheckMoveTarget()) {
        target->SetAttackTarget();
    } else if (!target->CheckAttackTargetInRect()) {
        target->SetState(Walk);
    } else if (target->attackCD <= 0) {
        // The member seen when the attack was chosen may have died or been taken since. The claim
        // is made only now, and if it fails the blast takes its place.
        if (target->curAttackI == XiChenQiEnemy::suction && !Own().TakeTargetRabbit())
            target->curAttackI = 0;
        target->SetState(Attack);
    }
}

void XiChenQiEnemyAttack1::OnEnter() {
    EnemyAttackNormal::OnEnter();
    Log::Passing("XiChenQiEnemyAttack1 curAttackI" + std::to_string(target->curAttackI));
}

void XiChenQiEnemyAttack1::OnStep() {
    FollowSkillSpeed();
    const bool isPulling = target->curAttackI == XiChenQiEnemy::suction;
    if (isPulling) target->BeInvincible = true;
    // Both must be over, the attack's own object and the clip, whichever lasts longer.
    if (attack->object.IsActive() || !HasPlayed()) return;
    animator->speed = 1;
    target->BeInvincible = false;
    target->SetState(isPulling ? Provocation : Idle);
}

void XiChenQiEnemyAttack2::OnEnter() {
    StateOf::OnEnter();
    // Each clip has its own state object, so each fetches the attack anew. The list must hold at
    // least two attacks.
    attack = target->attacks[XiChenQiEnemy::suction];
}

void XiChenQiEnemyAttack2::StopPull() {
    animator->SetBool("IsAttack2", false);
    target->BeInvincible = false;
    attack->object.Hide();
}

void XiChenQiEnemyAttack2Start::OnEnter() {
    XiChenQiEnemyAttack2::OnEnter();
    Log::Passing("XiChenQiEnemyAttack2Start curAttackI" + std::to_string(target->curAttackI));
    // Hidden first, so that Show starts it afresh even if it was still visible.
    attack->object.Hide();
    attack->object.Show();
    animator->SetBool("IsAttack2", true);
}

void XiChenQiEnemyAttack2Start::OnStep() {
    target->BeInvincible = true;
}

void XiChenQiEnemyAttack2Loop::OnEnter() {
    XiChenQiEnemyAttack2::OnEnter();
    // Showing the effect is what sets the member flying, through XiRabbit::OnShow.
    SetActive(Own().XiRabbitEffect, true);
    timeOut = Clock::time + maxTime;
}

void XiChenQiEnemyAttack2Loop::OnStep() {
    // An empty rabbitTarget means that the member has been swallowed; the flag then lets the
    // animator go on to the closing clip.
    if (!Own().rabbitTarget) {
        animator->SetBool("IsRabbitIn", true);
        SetActive(Own().XiRabbitEffect, false);
    }
    if (Clock::time < timeOut) return;
    // It was not swallowed in time, and fights on.
    Own().ReleaseRabbit();
    target->SetState(Idle);
    SetActive(Own().XiRabbitEffect, false);
    // This way out goes straight to Idle and not through the closing clip, so the pull is shut
    // down here.
    StopPull();
}

void XiChenQiEnemyAttack2End::OnLeave() {
    if (!target) return;
    // Left set, it would tell the next pull that its member is already in.
    animator->SetBool("IsRabbitIn", false);
    StopPull();
}

void XiChenQiEnemyDown::OnStep() {
    Own().MoveUp(-fallDownSpeed * Clock::deltaTime);
    if (Own().Height() <= nearGround) target->SetState(YunOnGround);
}

void XiChenQiEnemyUp::OnStep() {
    Own().MoveUp(upSpeed * Clock::deltaTime);
    // With the hero at y 1 and a flyheigh of 6 it stops rising at y 7.
    if (Own().Height() >= Own().flyheigh) target->SetState(Idle);
}

void XiChenQiEnemyDead::OnStep() {
    EnemyDeadNormal::OnStep();
    // The body is taken away only when it is down, however long the clip lasts; the exchange sees
    // to it that ShowDead is called once.
    if (Own().Height() > nearGround)
        Own().MoveUp(-Own().dieDownSpeed * Clock::deltaTime);
    else if (!std::exchange(isAlreadyDead, true))
        target->ShowDead();
}
