/*
 * Leads the wolf general through three chains of states that begin in Idle and share his place,
 * his landing point and his invincibility. A blow returns straight to Idle; a charge goes from
 * roar to run to strike; a leap goes from laugh to rise, fall and landing. Charge and leap both
 * end with the walk back to the place stored on his arrival. Each chain that makes him invincible
 * has to clear it again, at the strike or on landing.
 */
#include "bosses/BOSS_qev.h"

#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/hud/RoleFaceAni.h"

BIND(BOSS_qev, WalkingBoss) {
    FIELDS(attack3, stayPos);
}
BIND(EnterBOSS_qev, WalkingBossComes) {}
BIND(IdleBOSS_qev, EnemyState) {}
BIND(AttackBoss_qev, EnemyAttackNormal) {}
BIND(RoarBoss_qev, BossRoar) {}
BIND(MoveToAttackBoss_qev, EnemyState) {
    FIELDS(attackRs, moveSpeed, walkAC);
}
BIND(LaughBoss_qev, EnemyState) {
    FIELD(laughAC);
}
BIND(UpBoss_qev, EnemyState) {
    FIELDS(moveTarget, moveSpeed, yuJing);
}
BIND(DownBoss_qev, EnemyState) {
    FIELDS(waitTm, downSpeed);
}
BIND(LandUpBoss_qev, EnemyState) {}
BIND(BackBoss_qev, EnemyState) {
    FIELD(backSpeed);
}
BIND(HurtBoss_qev, EnemyHurtNormal) {}

namespace {
void ShowHeroInDanger() {
    constexpr float untilItStrikes = 0.8f;
    if (UiMgr::self) UiMgr::self->SetPlayerFace(FaceEnum::振奋, untilItStrikes);
}
}  // namespace

void BOSS_qev::SubOnEnable() {
    Land();  // his last life may have ended in the air
    SetActive(attack3, false);
    WalkingBoss::SubOnEnable();
}

// Gravity has to be off in the air, or it would pull against the steps by which the states move
// him. Land undoes this.
void BOSS_qev::TakeOff() {
    isInSky = true;
    myRigidbody->useGravity = false;
    SetActive(shadowTF, false);
    SetActive(attack3, false);
}

void BOSS_qev::Land() {
    isInSky = false;
    myRigidbody->useGravity = true;
    // Ends the invincibility that began with the laugh.
    BeInvincible = false;
    SetActive(shadowTF, true);
}

void EnterBOSS_qev::OnArrived() {
    Own().stayPos = target->object.Position();
}

void IdleBOSS_qev::OnStep() {
    if (target->attackCD > 0) return;
    target->GetAttackI();
    // Attack 0 strikes at once, 1 begins with the roar, and any other number leads to the laugh
    // and the leap.
    if (target->curAttackI == 0)
        target->SetAnimParam(Attack);
    else
        target->SetState(target->curAttackI == 1 ? Roar : Laugh);
}

void AttackBoss_qev::OnEnter() {
    EnemyAttackNormal::OnEnter();
    ShowHeroInDanger();
}

void AttackBoss_qev::OnStep() {
    FollowSkillSpeed();
    if (attack->object.IsActive()) return;
    animator->speed = 1;
    // Only the charge has carried him away from his place, so the other blow needs no walk back.
    target->SetState(target->curAttackI == 1 ? Back : Idle);
}

void RoarBoss_qev::OnEnter() {
    BossRoar::OnEnter();
    // Lasts through the run as well, until MoveToAttack is near enough to strike.
    target->BeInvincible = true;
}

void MoveToAttackBoss_qev::OnEnter() {
    EnemyState::OnEnter();
    SoundEffectMgr::self->SetPlayloopAC(walkAC);
}

void MoveToAttackBoss_qev::OnStep() {
    const Ref<Biont> victim = target->moveTargetObj;
    // Without a victim the gap counts as 0, so he strikes instead of running on without end.
    const float gap =
        victim ? std::abs(target->object.Position().z - victim->object.Position().z) : 0;
    if (gap > attackRs[target->curAttackI]) {
        target->object.MoveOwn({0, 0, moveSpeed * Clock::deltaTime});
        return;
    }
    target->BeInvincible = false;
    target->SetAnimParam(Attack);
}

void MoveToAttackBoss_qev::OnLeave() {
    // Stopped on leaving, so that the looping steps end whichever state follows.
    SoundEffectMgr::self->SetLoopAudioStop();
}

void LaughBoss_qev::OnEnter() {
    EnemyState::OnEnter();
    target->BeInvincible = true;
    SoundEffectMgr::self->SetPlaySpeakAC(laughAC);
}

void UpBoss_qev::OnEnter() {
    StateOf::OnEnter();
    // The length of the way gives the time: 30 units at a speed of 15 take 2 seconds. The speed
    // must be set above zero, since it divides here and starts as 0.
    endMoveTm = Clock::time + moveTarget.Length() / moveSpeed;
    Own().TakeOff();
}

void UpBoss_qev::OnStep() {
    if (Clock::time < endMoveTm) {
        target->object.Move(moveTarget.Normalized() * (moveSpeed * Clock::deltaTime));
        return;
    }
    const Ref<Player> hero = Data::self->CurPlayer;
    // The place is fixed now and does not follow the hero, who can leave the mark before the blow.
    // Without a hero he comes down on his own place.
    Own().downTargetPos = hero ? hero->object.Position() : Own().stayPos;
    Data::self->objectPool->SetSpawn(yuJing, Own().downTargetPos);
    ShowHeroInDanger();
    target->SetState(Down);
}

void DownBoss_qev::OnEnter() {
    StateOf::OnEnter();
    endWaitTm = Clock::time + waitTm;
}

void DownBoss_qev::OnStep() {
    if (Clock::time < endWaitTm) return;
    const Vector3 way = Own().downTargetPos - target->object.Position();
    const float step = downSpeed * Clock::deltaTime;
    // When what is left is no longer than one step, he is set exactly on the point, so a long
    // frame can't carry him past it.
    if (way.Length() > step) return target->object.Move(way.Normalized() * step);
    target->object.SetPosition(Own().downTargetPos);
    Own().StrikeGround();
    target->SetState(LandUp);
}

void LandUpBoss_qev::OnClipEnd() {
    // Gravity, shadow and vulnerability come back before the base class deals with the end of the
    // clip.
    Own().Land();
    StateOf::OnClipEnd();
}

// He keeps his eyes on the hero, who may have got behind him below his leap.
void BackBoss_qev::OnStep() {
    const float way = Own().stayPos.z - target->object.Position().z;
    const float step = backSpeed * Clock::deltaTime;
    Own().playMoveAudio();
    // The clamp works both ways and shortens the last step: with 0.1 to go and a step of 0.25 he
    // moves 0.1. The test below uses the distance before that move, so he is on his place when
    // Idle begins.
    target->object.Move({0, 0, std::clamp(way, -step, step)});
    if (std::abs(way) <= step) target->SetState(Idle);
}

void HurtBoss_qev::OnClipEnd() {
    if (target->curHp <= 0)
        target->GoToDead();
    else
        target->SetState(Own().stayPos.z - target->object.Position().z >= 1 ? Back : Idle);
}
