#include "combat/BulletBoint.h"

#include "combat/MoveBoint.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND_ENUM(BulletBoint::SelfType, Player, Enemy, Pet)
BIND(BulletBoint, Component) {
    FIELDS(selfType, isAutoDestroy, autoDestroyDelayTime);
    FIELDS(beDamageByPositionZ, Damage, DamageAddWithLevel);
    FIELDS(hurtType, _buffTime, _addForce);
    FIELDS(_beDestoryByColliderGround, destroyEffectObj);
    FIELDS(destroyEffectByGround, bornAC, hitBiontAC);
    FIELDS(_moveController, curAttack);
}

namespace {
// How far before a target's aim point a shot has arrived.
constexpr float arrivalOfHeroShot = 5, arrivalOfPetShot = 3;
}  // namespace

void BulletBoint::OnFirstFrame() {
    const Data& data = *Data::self;
    curLayMask = selfType == SelfType::Enemy ? data.RabbitLayerMask | data.playerLayerMask
                                             : data.enemyLayerMask;
}

void BulletBoint::OnShow() {
    curAutoDestroyDelayTime = Clock::time + autoDestroyDelayTime;
    const int level = selfType == SelfType::Player
                          ? GameDataSave::GetLevel(RoleType::T_Car, Data::self->curCarI)
                          : Data::self->GetChapterLv();
    curAttack = Damage + DamageAddWithLevel * level;
    isCirticl = false;
    SoundEffectMgr::self->SetPlayEffectAC(bornAC);
    if (_moveController && HitTargetBiont) _moveController->SetTarget(HitTargetBiont);
}

void BulletBoint::OnHide() {
    Tween::StopAll(object);
}

void BulletBoint::SetHitTargetBiont(Ref<Biont> biont) {
    HitTargetBiont = biont;
    if (_moveController && biont) _moveController->SetTarget(biont);
}

bool BulletBoint::IsFront() {
    const Ref<Player> hero = Data::self->CurPlayer;
    return selfType == SelfType::Player && hero && hero->IsTargetBeside();
}

float BulletBoint::GetCurMoveSpeed() {
    return _moveController ? _moveController->CurMoveSpeed() : 0;
}

void BulletBoint::AddMoveBoint() {
    _moveController = object.Add<MoveBointController>();
}

void BulletBoint::SetMoveController(const MoveBointClip& clip) {
    _moveController->_moveClipList = {clip};
}

void BulletBoint::OnFrame() {
    DestoryBySelf();
    if (beDamageByPositionZ && object.IsActive()) DoHitTarget();
}

void BulletBoint::DestoryBySelf() {
    const bool isExpired = isAutoDestroy && curAutoDestroyDelayTime <= Clock::time;
    const bool isOutside =
        !CameraMgr::self || !CameraMgr::self->IsInCameraView(object.Position().z);
    if (isExpired || isOutside || !Data::self->beGameRunning) Pool::SetRecycleOrDestroy(object);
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
    SetHitTargetBiont(hero ? Ref<Biont>(hero->autoAttackEnemy) : nullptr);
    if (!HitTargetBiont) return;
    const Vector3 aim = HitTargetBiont->GetShootTarPos();
    const float way = std::abs(ReachOf(object, arrivalOfHeroShot) - aim.z);
    if (way > GetCurMoveSpeed() * Clock::deltaTime && !IsFront()) return;
    if (HitTargetBiont->BeInvincible) {
        hero->SetAddAnger();
        DoHitDestory(aim, false);
    } else if (!HitTargetBiont->isDead && HitTargetBiont->GetBeInCamera()) {
        hero->SetAddAnger();
        Hit();
    }
}

void BulletBoint::HitAsPet() {
    if (!HitTargetBiont || HitTargetBiont->isDead || HitTargetBiont->BeInvincible) return;
    const Vector3 aim = HitTargetBiont->GetShootTarPos();
    const float radius = HitTargetBiont->GetCapsuleCollider()->radius;
    const Vector3 own = object.Position();
    if (std::abs(ReachOf(object, arrivalOfPetShot) - aim.z) <= radius &&
        std::abs(own.y - aim.y) <= radius)
        Hit();
}

void BulletBoint::HitAsEnemy() {
    const RayHit hit = Physics::Ray(object.Position(), object.Forward(),
                                    GetCurMoveSpeed() * Clock::deltaTime, curLayMask);
    if (!hit) return;
    if (const Ref<Biont> biont = hit.object->Get<Biont>())
        biont->SetReceiveAttack(curAttack, Vector3::zero, isCirticl, HurtType::Red, 0, false);
    DoHitDestory(object.Position(), false);
}

void BulletBoint::Hit() {
    // The hit may take the target out of play.
    const Vector3 aim = HitTargetBiont->GetShootTarPos();
    HitTargetBiont->SetReceiveAttack(curAttack, Vector3::zero, isCirticl, HurtType::Red, 0, false);
    DoHitDestory(aim, false);
}

void BulletBoint::DoHitDestory(Vector3 hitPos, bool beGround) {
    const Ref<Object>& effect = beGround ? destroyEffectByGround : destroyEffectObj;
    if (effect) Data::self->objectPool->SetSpawn(effect, hitPos);
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    Pool::SetRecycleOrDestroy(object);
}

void BulletBoint::OnTriggerEnter(Object& other) {
    if (_beDestoryByColliderGround && other.layer == Data::self->sceneLayer)
        return DoHitDestory(object.Position(), true);
    if (selfType == SelfType::Enemy || other.layer != Data::self->enemyLayer) return;
    const Ref<Biont> biont = other.Get<Biont>();
    if (!biont || biont->isDead) return;
    biont->SetReceiveAttack(curAttack, _addForce, isCirticl, hurtType, _buffTime, false);
    if (selfType == SelfType::Player && Data::self->CurPlayer) Data::self->CurPlayer->SetAddAnger();
    object.Hide();
    if (HitTargetBiont && !HitTargetBiont->isDead && !HitTargetBiont->BeInvincible &&
        HitTargetBiont->GetBeInCamera())
        DoHitDestory(HitTargetBiont->GetShootTarPos(), false);
}
