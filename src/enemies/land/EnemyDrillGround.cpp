/*
 * Runs an enemy that travels hidden and without solid colliders until its target is in attack
 * range, then surfaces and fights in the open. isEnter divides the two halves: idle and walk read
 * it at each step, and Surface sets it as the enter state begins. Invincibility lasts longer than
 * that switch, up to the end of the enter clip.
 */
#include "enemies/land/EnemyDrillGround.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

BIND(EnemyDrillGround, Enemy) {
    FIELDS(body, entereffect, yidongeffect, isEnter);
}
BIND(DrillGroundEnemyWalk, EnemyState) {
    FIELD(walkAudio);
}
BIND(DrillGroundEnemyIdle, EnemyIdleNormal) {}
BIND(DrillGroundEnemyEnter, EnemyState) {
    FIELD(jumpAudio);
}
BIND(DrillGroundEnemyFlyAway, EnemyState) {}

void EnemyDrillGround::SubOnEnable() {
    isEnter = false;
    BeInvincible = true;
    SetActive(entereffect, false);
    // Without a body there is nothing to hide, so the colliders and gravity stay as they are too.
    if (!body) return;
    body->Hide();
    SetSolid(false);
}

void EnemyDrillGround::SetSolid(bool isSolid) {
    thisCapsuleCollider->SetOn(isSolid);
    if (thisBoxCollider) thisBoxCollider->SetOn(isSolid);
    // Gravity goes with the colliders: with them off, nothing would hold it up on the road.
    myRigidbody->useGravity = isSolid;
}

void EnemyDrillGround::Surface() {
    isEnter = true;
    SetActive(yidongeffect, false);
    SetActive(entereffect, true);
    SetActive(body, true);
    SetSolid(true);
}

void DrillGroundEnemyIdle::OnStep() {
    if (Own().isEnter)
        StateOf::OnStep();
    else if (target->CheckMoveTarget())
        target->SetState(Walk);
}

void DrillGroundEnemyWalk::OnEnter() {
    EnemyState::OnEnter();
    if (!Own().isEnter) SetActive(Own().yidongeffect, true);
}

void DrillGroundEnemyWalk::OnStep() {
    const bool isUnderground = !Own().isEnter;
    rumble.Hold(walkAudio, isUnderground);
    if (!target->CheckMoveTarget())
        target->SetState(Idle);
    else if (target->CheckAttackTargetInRect())
        target->SetState(isUnderground ? Enter : Idle);
    else
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
}

void DrillGroundEnemyEnter::OnEnter() {
    EnemyState::OnEnter();
    SoundEffectMgr::self->SetPlayloopAC(false);
    SoundEffectMgr::self->SetPlayEffectAC(jumpAudio);
    Own().Surface();
}

void DrillGroundEnemyEnter::OnClipEnd() {
    // Dropped only here, so the whole leap out of the ground is covered.
    target->BeInvincible = false;
    target->SetState(Idle);
    SetActive(target->shadowTF, true);
}
