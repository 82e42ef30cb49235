/*
 * Handles a shot whose motion is left to a MoveBointController. OnShow works out the attack and
 * hands the controller its target; each frame first checks whether the shot is finished and then,
 * with beDamageByPositionZ, looks for a hit in the way of its owner: hero, pet or enemy. Contact
 * through the trigger counts with or without that flag. Most endings pass through DoHitDestory,
 * which leaves the effect and sound and gives the object back.
 */
#include "combat/BulletBoint.h"

#include "combat/MoveBoint.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/animation/Tween.h"
#include "player/Player.h"

BIND_ENUM(BulletBoint::SelfType, Player, Enemy, Pet)
BIND(BulletBoint, AimedShot) {
    FIELDS(selfType, beDamageByPositionZ);
    FIELDS(hurtType, _buffTime, _addForce);
    FIELDS(_beDestoryByColliderGround, destroyEffectByGround, _moveController);
}

void BulletBoint::OnShow() {
    AimedShot::OnShow();
    // Only the hero's shots grow with the vehicle; those of enemies and pets grow with the
    // chapter. Damage 10 with DamageAddWithLevel 3 at level 4 gives 22.
    const int level = selfType == SelfType::Player
                          ? GameDataSave::GetLevel(RoleType::T_Car, Data::self->curCarI)
                          : Data::self->GetChapterLv();
    curAttack = Damage + DamageAddWithLevel * level;
    isCirticl = false;
    SoundEffectMgr::self->SetPlayEffectAC(bornAC);
    // Covers a target that was set before the shot was shown.
    if (_moveController && HitTargetBiont) _moveController->SetTarget(HitTargetBiont);
}

void BulletBoint::OnHide() {
    Tween::StopAll(object);
}

void BulletBoint::SetHitTargetBiont(Ref<Biont> biont) {
    HitTargetBiont = biont;
    // Null clears HitTargetBiont but is not passed on, so the controller is left as it was.
    if (_moveController && biont) _moveController->SetTarget(biont);
}

float BulletBoint::GetCurMoveSpeed() {
    return _moveController ? _moveController->CurMoveSpeed() : 0;
}

void BulletBoint::AddMoveBoint() {
    _moveController = object.Add<MoveBointController>();
}

// Needs a controller, so AddMoveBoint must come first on a shot without one. The clip replaces the
// whole list.
void BulletBoint::SetMoveController(const MoveBointClip& clip) {
    _moveController->_moveClipList = {clip};
}

void BulletBoint::OnFrame() {
    DestoryBySelf();
    // DestoryBySelf may just have given the shot back, and a shot that is gone must not hit.
    if (beDamageByPositionZ && object.IsActive()) DoHitTarget();
}

void BulletBoint::DestoryBySelf() {
    if ((isAutoDestroy && IsExpired()) || IsOutOfPlay()) Pool::SetRecycleOrDestroy(object);
}

void BulletBoint::DoHitTarget() {
    switch (selfType) {
        case SelfType::Player:
            return HitAsHero();
        case SelfType::Pet:
            return HitAsPet();
        case SelfType::Enemy:
            return HitAsEnemy();
    }
}

void BulletBoint::HitAsHero() {
    const Ref<Player> hero = Data::self->CurPlayer;
    // Chosen anew in each frame, so the shot follows the hero's change of target. Without a hero
    // the target is null and the method returns, which is why hero needs no check below.
    SetHitTargetBiont(hero ? Ref<Biont>(hero->autoAttackEnemy) : nullptr);
    if (!HitTargetBiont || !ReachesAlongRoad(*HitTargetBiont, GetCurMoveSpeed())) return;
    // An invincible target uses up the shot and still fills the anger, but takes no damage. One
    // that is not invincible and cannot be hit lets the shot fly on.
    if (HitTargetBiont->BeInvincible) {
        hero->SetAddAnger();
        DoHitDestory(HitTargetBiont->GetShootTarPos(), false);
    } else if (CanBeHit(HitTargetBiont)) {
        hero->SetAddAnger();
        HitTarget();
    }
}

void BulletBoint::HitAsPet() {
    // The pet's target is not looked up here: it stays the one given to SetHitTargetBiont.
    if (HitTargetBiont && IsAt(*HitTargetBiont)) HitTarget();
}

void BulletBoint::HitAsEnemy() {
    // HitAhead deals the damage itself, so only the shot's end is left to do, at its own place.
    if (HitAhead(GetCurMoveSpeed())) DoHitDestory(object.Position(), false);
}

void BulletBoint::HitTarget() {
    // The hit may take the target out of play.
    const Vector3 aim = HitTargetBiont->GetShootTarPos();
    Hit(*HitTargetBiont);
    DoHitDestory(aim, false);
}

void BulletBoint::DoHitDestory(Vector3 hitPos, bool beGround) {
    const Ref<Object>& effect = beGround ? destroyEffectByGround : destroyEffectObj;
    if (effect) Data::self->objectPool->SetSpawn(effect, hitPos);
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    Pool::SetRecycleOrDestroy(object);
}

void BulletBoint::OnTriggerEnter(Object& other) {
    // Scenery comes first and ends the shot with the ground effect, before any fighter is looked
    // for.
    if (_beDestoryByColliderGround && other.layer == Data::self->sceneLayer)
        return DoHitDestory(object.Position(), true);
    const Ref<Biont> biont = TouchedEnemy(other);
    if (!biont) return;
    biont->SetReceiveAttack(curAttack, _addForce, isCirticl, hurtType, _buffTime, false);
    if (selfType == SelfType::Player && Data::self->CurPlayer) Data::self->CurPlayer->SetAddAnger();
    object.Hide();
    if (CanBeHit(HitTargetBiont)) DoHitDestory(HitTargetBiont->GetShootTarPos(), false);
}
