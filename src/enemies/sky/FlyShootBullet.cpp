/*
 * Flies the shots of the craft and its drones and deals their damage. A shot notes its depth from
 * the camera when shown, and that depth decides each frame whether it is still seen; if not, it is
 * given up. Fly and ShowHit are what the two kinds fill in.
 */
#include "enemies/sky/FlyShootBullet.h"

#include "combat/ObjectBase.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "enemies/sky/SkySight.h"
#include "engine/Clock.h"
#include "player/FollowC.h"

BIND(SkyShot, Component) {
    FIELDS(attackDamage, hurtt);
}
BIND(FlyShootBullet, SkyShot) {
    FIELDS(movePath, isSelfDamege, damageBase, damageAddWithLevel, DeadEffect);
}
BIND(FlySkillBullet, SkyShot) {
    FIELDS(moveSpeed, deathTF);
}

void SkyShot::OnShow() {
    distanceCamera = SkySight::GapToEye(object);
}

bool SkyShot::IsSeen() const {
    return Tool::CheckInCamera(object, distanceCamera);
}

void SkyShot::OnFrame() {
    Fly();
    if (!IsSeen()) Pool::SetRecycleOrDestroy(object);
}

void SkyShot::OnTriggerEnter(Object& other) {
    // A touch that fails this test leaves the shot flying.
    if (!IsSeen() || other.layer != Data::self->enemyLayer) return;
    if (const Ref<ObjectBase> enemy = other.Get<ObjectBase>()) {
        ShowHit(*enemy);
        enemy->SetReceiveAttack(attackDamage, Vector3::zero, false, hurtt, 0, false);
    }
    // Something on the enemy layer without an ObjectBase also uses up the shot.
    Pool::SetRecycleOrDestroy(object);
}

void FlyShootBullet::OnShow() {
    const Ref<FollowC> craft = FollowC::self;
    if (!craft) return;
    // By level, a base of 10 and 3 per level give 22 at level 4.
    attackDamage = isSelfDamege ? craft->GetDamage()
                                : damageBase + damageAddWithLevel * GameDataSave::GetLevel(
                                                                        RoleType::T_Car, craft->id);
    // Must come before SkyShot::OnShow, which measures the depth along x.
    object.SetX(craft->object.Position().x);
    SkyShot::OnShow();
    const bool isAimed = movePath.pathEnum != BulletPathEnum::ShootLine;
    movePath.SetStartMove(object, isAimed ? SkySight::NearestAhead(object.Position()) : nullptr);
}

void FlyShootBullet::ShowHit(ObjectBase& enemy) const {
    if (DeadEffect)
        Data::self->objectPool->SetSpawn(DeadEffect, enemy.GetDamagePosition(object.Position()));
}

void FlySkillBullet::Fly() {
    object.MoveOwn({0, 0, moveSpeed * Clock::deltaTime});
}

void FlySkillBullet::ShowHit(ObjectBase&) const {
    if (deathTF) Data::self->objectPool->SetSpawn(deathTF, object.Position());
}
