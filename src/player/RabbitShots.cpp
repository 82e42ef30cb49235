/*
 * Carries damage from squad members to their targets along two paths. A straight shot gets its
 * member and damage in SetDir when fired, then tests that member's current target each frame,
 * while a hit zone rolls an attack from its kind, level and squad rate. Both end in
 * RabbitHit::Strike, where a row for the target's type can replace the plain hit.
 */
#include "player/RabbitShots.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "player/RabbitBase.h"

BIND_RECORD(RabiitBeatEnmeyData) {
    FIELDS(enemyType, enemyDamageAdd, enemyHurtType, enemyDebuffTime);
}
BIND(RabbitNormalAttack, PlayerFire) {
    FIELD(curRabbit);
}
BIND(RabbitBullet, Component) {
    FIELDS(attackspeed, bulleteffect, hurtt, hurtDebuffTime, beatEnemyData);
}
BIND(RabbitBullet_detail, Bullet0) {
    FIELDS(RabbitId, beatEnemyData);
}
BIND(RabbitBulletOneShotSound, Component) {
    FIELD(bulletAC);
}

void RabbitHit::Strike(Biont& target, const List<RabiitBeatEnmeyData>& beatEnemyData) const {
    for (const RabiitBeatEnmeyData& row : beatEnemyData) {
        if (row.enemyType != target.biontType) continue;
        // The first matching row wins. Its product loses the fraction, so 7 at 1.5 gives 10; the
        // force is kept, but crit and dead line are passed as false.
        target.SetReceiveAttack(static_cast<int>(row.enemyDamageAdd * static_cast<float>(attack)),
                                force, false, row.enemyHurtType, row.enemyDebuffTime, false);
        return;
    }
    target.SetReceiveAttack(attack, force, isCrit, hurtType, debuffTime, isSetDeadLine);
}

bool RabbitNormalAttack::IsHeard() const {
    // An exact comparison: each member whose rate is 1 is heard, so rows for later members need
    // another value to keep them silent.
    return curRabbit && curRabbit->rateData.attackRate == 1;
}

void RabbitNormalAttack::OnFired(Object& shot) {
    if (const Ref<RabbitBullet> bullet = shot.Get<RabbitBullet>()) bullet->SetDir({}, curRabbit);
}

void RabbitBullet::SetDir(Vector3, const Ref<RabbitBase>& rb) {
    curRabbit = rb;
    // The damage is fixed here and doesn't follow later changes in the member. OnShow clears
    // curRabbit, so this has to run after the shot is shown.
    hurtVal = rb->GetDamage();
}

void RabbitBullet::OnFrame() {
    object.MoveOwn({0, 0, attackspeed * Tool::deltaTime});
    CheckAttack();
}

void RabbitBullet::CheckAttack() {
    const Ref<Biont> target = curRabbit ? Ref<Biont>(curRabbit->curAttackEnemy) : nullptr;
    if (!target) return;
    const Vector3 aim = target->GetShootTarPos();
    const Vector3 way = aim - object.Position();
    const float reach = target->GetCapsuleCollider()->radius;
    // Only z and height count, not the sideways distance: with a radius of 0.5, a shot 0.4 short
    // and 0.3 low hits. A zero aim point counts as no target.
    if (aim == Vector3::zero || std::abs(way.z) > reach || std::abs(way.y) > reach) return;
    AddBulletEffect(*target);
    curRabbit->AddAnger();
    Pool::SetRecycleOrDestroy(object);
}

void RabbitBullet::AddBulletEffect(Biont& target) {
    if (bulleteffect) Data::self->objectPool->SetSpawn(bulleteffect, target.GetShootTarPos());
    if (hurtt == HurtType::NON) hurtt = HurtType::Red;
    RabbitHit{hurtVal, hurtt, hurtDebuffTime}.Strike(target, beatEnemyData);
}

void RabbitBullet_detail::RollAttack() {
    const PlayerProperty& growth = Data::self->CarPropertys[RabbitId];
    const auto base = static_cast<float>(PlayerProperty::ByLevel(
        Data::self->RabbitPropertys[RabbitId].BaseDamage, growth.DamageAddWithLevel,
        growth.DamageAddWithLevel2, GameDataSave::GetRabbitLevel(RabbitId)));
    attack = growth.RollDamage(base);
    if (RabbitMgr::self)
        attack = static_cast<int>(static_cast<float>(attack) *
                                  RabbitMgr::self->GetRateData(RabbitId).attackRate);
    IsCriticl = static_cast<float>(attack) > base;
    const Ref<Player> hero = Data::self->CurPlayer;
    // Only these two types grow with the hero's level: 2 seconds plus 0.1 per level make 2.5 at
    // level 5.
    if (hero && (hurtType == HurtType::Stun || hurtType == HurtType::Forzen))
        debuffTm = DebuffTm + DebuffTmAddWithLevel * static_cast<float>(hero->curLevel);
}

// It keeps its member's heading, and only tilts.
void RabbitBullet_detail::SetRabbit(const Ref<RabbitBase>& rb) {
    if (!isTrackEnemy || !rb || !rb->curAttackEnemy) return;
    object.LookAt(rb->curAttackEnemy->GetShootTarPos());
    const Vector3 look = object.EulerAngles();
    object.SetEulerAngles({look.x, rb->object.EulerAngles().y, look.z});
}

void RabbitBullet_detail::Strike(Biont& target) {
    RabbitHit{attack, hurtType, debuffTm, GetForceV3(), IsCriticl, isSetDeadLine}.Strike(
        target, beatEnemyData);
}

void RabbitBulletOneShotSound::OnShow() {
    bool& isAnyPlaying = SoundEffectMgr::self->isPlayingRabbitSpeAttackSound;
    if (!bulletAC || isAnyPlaying) return;
    isPlaying = isAnyPlaying = true;
    SoundEffectMgr::self->SetPlayEffectAC(bulletAC);
    Tool::SetCoroutine(
        *this, [this] { OnHide(); }, bulletAC->length);
}

// Only who speaks falls silent.
void RabbitBulletOneShotSound::OnHide() {
    // Clip end and hiding both come here. A repeated call finds isPlaying already false, so it
    // can't release the flag while another object's sound holds it.
    if (std::exchange(isPlaying, false))
        SoundEffectMgr::self->isPlayingRabbitSpeAttackSound = false;
}
