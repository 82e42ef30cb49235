/*
 * Holds small parts that act by being shown or touched. The launchers spawn random picks from
 * their list through the pool and then hide themselves, ready to be shown again. The plain shot
 * flies until it meets scenery or the game is won, while the hit zones turn a touch into damage
 * that grows with a level.
 */
#include "combat/SkillShots.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Random.h"
#include "player/Player.h"

BIND(SpawnRandomBullet, Component) {
    FIELDS(bullets, firePoint);
}
BIND(ShowBullet, Component) {
    FIELDS(bullets, firePoint, bulletNum, jianGeTime, yuJingEffect);
}
BIND(NonAttackBullet, Component) {
    FIELDS(MoveSpeed, DestroyObj, DeadAudioClip);
}
BIND(BubbleBullet, Component) {
    FIELDS(damageBase, damageAddWithLevel, hurtType, debuffTm, isUseDeadLine);
}
BIND(ZhuangJi, Component) {
    FIELDS(isSelfDamege, damageBase, damageAddWithLevel, attackType, debuffTm, attackAC);
}

namespace {
// The list must hold at least one shot. The muzzle gives only its position, not its turn.
void FireAnyOf(const List<Ref<Object>>& bullets, const Object& muzzle) {
    Data::self->objectPool->SetSpawn(bullets[Random::game.Below(0, bullets.Count())],
                                     muzzle.Position());
}
}  // namespace

void SpawnRandomBullet::OnShow() {
    FireAnyOf(bullets, *firePoint);
    object.Hide();
}

// The wait follows the last shot too: 3 shots at 0.5 seconds fire at 0, 0.5 and 1, and the marker
// comes at 1.5, where the hero stands by then.
Sequence ShowBullet::Fire() {
    for (int i = 0; i < bulletNum; ++i) {
        FireAnyOf(bullets, *firePoint);
        co_await Seconds(jianGeTime);
    }
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && yuJingEffect)
        Data::self->objectPool->SetSpawn(yuJingEffect, hero->object.Position());
    object.Hide();
}

void NonAttackBullet::OnFrame() {
    if (Data::self->isGameWin) return Pool::SetRecycleOrDestroy(object);
    object.MoveOwn({0, 0, MoveSpeed * Tool::deltaTime});
}

void NonAttackBullet::OnTriggerEnter(Object& other) {
    if (other.layer != Data::self->sceneLayer) return;
    if (DestroyObj) Data::self->objectPool->SetSpawn(DestroyObj, object.Position());
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    Pool::SetRecycleOrDestroy(object);
}

// The level is read at each hit: base 1 plus 1 for each level makes 5 at level 4. An enemy that
// leaves and enters again is hit again.
void BubbleBullet::OnTriggerEnter(Object& other) {
    const Ref<Enemy> enemy =
        other.layer == Data::self->enemyLayer ? other.Get<Enemy>() : Ref<Enemy>();
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!enemy || !hero) return;
    const int level = GameDataSave::GetLevel(RoleType::T_Sheep, hero->id);
    enemy->SetReceiveAttack(damageBase + damageAddWithLevel * level, Vector3::zero, false, hurtType,
                            debuffTm, isUseDeadLine);
}

// Damage is fixed here for the whole showing, and the zone is armed again.
void ZhuangJi::OnShow() {
    isCollider = false;
    damage = isSelfDamege ? damageBase + damageAddWithLevel * Data::self->GetChapterLv()
                          : biont->GetDamage();
}

void ZhuangJi::OnTriggerEnter(Object& other) {
    if (isCollider || !other.Get<Player>()) return;
    // Set before the blow, so that another contact in the same showing cannot strike a second
    // time.
    isCollider = true;
    SoundEffectMgr::self->SetPlayEffectAC(attackAC);
    Data::self->CurPlayer->SetReceiveAttack(damage, Vector3::zero, false, attackType, debuffTm,
                                            false);
    object.Hide();
}
