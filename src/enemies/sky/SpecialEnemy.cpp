/*
 * Carries an enemy of the plane stage from its entry to its end. OnInit starts it moving and puts
 * it in the shared list that aiming searches; OnDispose takes it out. In between UpdateLogic
 * removes it once it has left the picture and speeds it up for a ramming craft, while hits and
 * contact lead to SetDead. Derived enemies add their part through SubInit and SubUpdate.
 */
#include "enemies/sky/SpecialEnemy.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/physics/Body.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"
#include "world/PathPointItem.h"

BIND(SpecialEnemy, ObjectBase) {
    FIELDS(ShoesMoveAudioClip, BeHasInCamera, dialog, dialogType, DialogPosTF);
}
BIND(EyeEnemy, SpecialEnemy) {}
BIND(HurtSpecialEnemy, ObjectState) {}
BIND(DialogSpecialEnemy, ObjectState) {}
BIND(SpecialIdleSpecialEnemy, ObjectState) {}
BIND(DeadSpecialEnemy, ObjectDeath) {}
BIND(AttackEyeEnemy, ObjectAttack) {}

namespace {
constexpr float momentToVanish = 0.1f;  // of the clip
}

void SpecialEnemy::OnInit() {
    object.SetEulerAngles({0, 180, 0});
    BeHasInCamera = false;
    curAttackI = 0;
    SetState(StateEnum::Move);
    Data::self->curSkyEnemyBionts.Add(*this);
    PlayShoesAudio(true);
    SubInit();
    myRigidbody->useGravity = false;
    myRigidbody->isKinematic = true;
}

void SpecialEnemy::OnDispose() {
    Data::self->curSkyEnemyBionts.Remove(this);
    PlayShoesAudio(false);
}

void SpecialEnemy::UpdateLogic() {
    // Nobody falls after he has won.
    if (Data::self->isGameWin && !isDead) return SetDead();
    // Once set it stays set. The exit test below needs it, or an enemy that starts outside the
    // picture would be removed before it came in.
    if (!BeHasInCamera) BeHasInCamera = Tool::CheckIsOutOfCamera(object.Position(), 0);
    if (BeHasInCamera && !Tool::CheckInCameraRect(object, distanceCamera)) {
        // Leaving skips the Dead state and its sound, but still counts as dead for
        // FlyEnemyWaveCreat::IsBeaten.
        isDead = true;
        return SetDisappear();
    }
    // All come straight at a craft that rams its way.
    if (FlyShootModel::IsRamming() && !isAccelerate && !isDead)
        SetDoubleSpeed(FlyShootModel::self->pathSpeedAdd);
    SubUpdate();
}

void SpecialEnemy::SetReceiveAttack(int attack, Vector3, bool, HurtType, float, bool) {
    if (isDead) return;
    UpdateHpNum(-attack);
    // A killing hit passes through Hurt, except in SpecialIdle, and SetDead then replaces that
    // state.
    if (curStateType != StateEnum::SpecialIdle) SetState(StateEnum::Hurt);
    if (curHp <= 0) SetDead();
}

void SpecialEnemy::SetDead() {
    // First, or a hit in this moment would bring it back.
    isDead = true;
    SetState(StateEnum::Dead);
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
}

void SpecialEnemy::SetPathState(const ChangeAnimaType& change) {
    SetState(change.enemyState);
}

void SpecialEnemy::SetDialogAni() {
    if (!dialog || isDead) return;
    Data::self->uiPool->SetSpawn(dialog, {})->Get<FlyDialog>()->SetDialog(dialogType, *this);
}

bool SpecialEnemy::IsCraft(const Object& other) {
    return bool(other.Get<FollowC>());
}

void SpecialEnemy::OnTriggerEnter(Object& other) {
    if (isDead || !IsCraft(other)) return;
    HitOnContact(other);
    // BeRammed calls SetDead itself, so returning here avoids a second death and its sound.
    if (FlyShootModel::IsRamming()) return BeRammed();
    SetDead();
}

// Flies off ahead of the craft, and bursts there.
void SpecialEnemy::BeRammed() {
    constexpr float upwards = -28;  // degrees
    FlyShootModel::self->ShowRam(bodyCenterV3);
    // Replaces the half turn from OnInit, so its front now points along the way and not back.
    object.SetEulerAngles({upwards, 0, 0});
    SetDead();
}

void SpecialEnemy::PlayShoesAudio(bool isPlay) {
    if (!ShoesMoveAudioClip) return;
    // The loop is shared: when one of two enemies goes, the count falls to 1 and the sound plays
    // on; at 0 it stops.
    ShowShoesAudioNum += isPlay ? 1 : -1;
    if (!SoundEffectMgr::self) return;  // the game is being closed
    if (isPlay)
        SoundEffectMgr::self->SetPlayloopAC(ShoesMoveAudioClip);
    else if (ShowShoesAudioNum <= 0)
        SoundEffectMgr::self->SetLoopAudioStop();
}

void DeadSpecialEnemy::OnStep() {
    ObjectDeath::OnStep();
    if (clip.normalizedTime >= momentToVanish) target->object.Hide();
}
