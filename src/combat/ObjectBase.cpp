/*
 * Runs the life of a pooled object of the plane stage, from being shown, through its frames, to
 * leaving play. OnShow resets the state and sets the strength before the kind's own OnInit;
 * OnFrame refreshes what the animator and the body report before UpdateLogic relies on it. Changes
 * of state go through SetAnimParam, which keeps the animator and curStateType in step. OnHide
 * undoes the set-up once for each time it was shown.
 */
#include "combat/ObjectBase.h"

#include "combat/AnimatorEvent.h"
#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/picture/Camera.h"
#include "world/ChapterMgr.h"
#include "world/MovePathControl.h"

BIND_ENUM(ObjectEnum, OBJ_Player, OBJ_Enemy, OBJ_Boss, OBJ_Goods)
BIND_ENUM(ObjectBase::StateEnum, None, Idle, SpecialIdle, Move, Hurt, Dead, Dialog, Transform,
          Provocation, LandGas, LandSky, SkyIdle, SkyGas, Escape, SkyMove, Attack, Happy, FlyMoveIn,
          DeadReady, AttackStart, AttackEnd, Down)
BIND(ObjectBase, Biont) {
    FIELDS(objEnum, baseHp, baseHpAdd, baseAttack, baseAttackAdd, myShowHpBar);
    FIELDS(ComeInAudioClip, HurtAudioClip, DeadAudioClip, deadEvent, accelerateSpeed, attacks);
    FIELDS(curStateType, curAttackI, attackDamage);
    CALL(SetState);
}

void ObjectBase::OnCreate() {
    myRigidbody = Get<Body>();
    movePathControl = Get<MovePathControl>();
    GetAnimator();
    // The centre is scaled by x alone, which suits objects scaled evenly.
    if (const Ref<CapsuleCollider> capsule = GetCapsuleCollider())
        capsuleColliderCenterV3 = capsule->centre * object.LocalScale().x;
}

void ObjectBase::OnShow() {
    isInPlay = true;
    isDead = isAccelerate = BeTrackered = false;
    SetAwake(true);
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    // Strength comes before the health bar, which is given maxHp. The player is left out and keeps
    // values set elsewhere.
    if (objEnum != ObjectEnum::OBJ_Player) SetStrength();
    if (objEnum == ObjectEnum::OBJ_Enemy) myShowHpBar.OnInit(*this, maxHp);
    SoundEffectMgr::self->SetPlayEffectAC(ComeInAudioClip);
    if (const Ref<Camera> eye = Camera::Main())
        distanceCamera = std::abs(object.Position().x - eye->object.Position().x);
    if (deadEvent) deadEvent->object.Hide();
    SetAttackTarget();
    OnInit();
}

// With baseHp 100 and baseHpAdd 20, level 3 gives 160.
void ObjectBase::SetStrength() {
    const int level = Data::self->GetChapterLv();
    maxHp = curHp = baseHp + baseHpAdd * level;
    attackDamage = baseAttack + baseAttackAdd * level;
}

void ObjectBase::OnHide() {
    // Hiding an object that is not in play must not dispose of it again or report an enemy twice.
    if (!isInPlay) return;
    isInPlay = false;
    if (deadEvent) deadEvent->object.Hide();
    myShowHpBar.SetDispose();
    OnDispose();
    if (objEnum == ObjectEnum::OBJ_Enemy) ChapterMgr::self->SetEnemyComboNum();
}

void ObjectBase::OnFrame() {
    if (!Data::self->beGameRunning) return object.Hide();
    if (myAnimator) curAnimatorStateInfo = myAnimator->State();
    bodyCenterV3 = object.Position() + capsuleColliderCenterV3;
    UpdateLogic();
    myShowHpBar.UpdateBloodBar();
    if (isAccelerate) object.MoveOwn({0, 0, accelerateSpeed * Clock::deltaTime});
}

// The index of the attack, cheer or start is set before StateI, so that it is in place when the
// animator sees the new state. An object without an animator still changes state, and SubSetAnim
// already finds the new one.
void ObjectBase::SetAnimParam(StateEnum state) {
    if (myAnimator) {
        if (state == StateEnum::Attack) {
            myAnimator->SetInteger("AttackI", curAttackI);
            myAnimator->Play("Attack" + std::to_string(curAttackI));
        }
        if (state == StateEnum::Happy) myAnimator->SetInteger("HappyI", curHappyI);
        if (state == StateEnum::AttackStart) myAnimator->SetInteger("StartI", curStartI);
        myAnimator->SetInteger("StateI", static_cast<int>(state));
    }
    curStateType = state;
    SubSetAnim();
}

// One without attacks may always update. Otherwise the state and the animation playing must agree,
// since the animator can lag behind: attack 2 counts only while "Attack2" plays.
bool ObjectBase::GetIsCanUpdate() {
    return attacks.IsEmpty() ||
           (curStateType == StateEnum::Attack &&
            curAnimatorStateInfo.IsName("Attack" + std::to_string(curAttackI)));
}

// TakeDamage wants a positive amount, so -5 goes in as 5. The bar follows, to show the health
// after the hit.
void ObjectBase::UpdateHpNum(int num) {
    TakeDamage(-num);
    myShowHpBar.ChangeBloodBar();
}

void ObjectBase::HitOnContact(Object& other) const {
    if (const Ref<Biont> biont = other.Get<Biont>())
        biont->SetReceiveAttack(attackDamage, Vector3::zero, false, HurtType::NON, 0, false);
}

// The argument is not used; the speed is accelerateSpeed. The half turn points its own forward
// axis back along z, and OnFrame then drives it that way until it is shown anew.
void ObjectBase::SetDoubleSpeed(float) {
    if (!GetIsCanDoubleSpeed()) return;
    if (movePathControl) movePathControl->SetTargetDead();
    isAccelerate = true;
    object.SetEulerAngles({0, 180, 0});
}
