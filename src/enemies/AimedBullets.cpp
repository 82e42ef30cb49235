/*
 * Aims a shot once as it is shown, then moves it along its own forward axis in each frame until a
 * ray meets a body. The subclasses differ in whom they aim at and in whether scenery stops them. A
 * hit spawns the burst, hurts the victim if there is one, and gives the shot back.
 */
#include "enemies/AimedBullets.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/physics/Physics.h"
#include "player/FollowC.h"
#include "player/Player.h"

BIND(AimedBullet, Component) {
    FIELDS(attackspeed, attackhurtval, attacksadd, attacktype, flyAC, bomAC, bom);
}
BIND(Monster7Bullet, AimedBullet) {
    FIELD(isForEye);
}
BIND(Monster8Bullet, AimedBullet) {
    FIELD(debuffTm);
}
BIND(Monster9Bullet, AimedBullet) {}

void AimAlongRun(Object& shot, Vector3 place) {
    // The sideways part of the way is dropped, so the shot keeps to its own lane.
    const Vector3 way = place - shot.Position();
    shot.SetRotation(Quaternion::LookRotation({0, way.y, way.z}));
}

void AimedBullet::OnShow() {
    SoundEffectMgr::self->SetPlayEffectAC(flyAC);
    Aim();
}

void AimedBullet::AimAtPetOrHero() {
    if (FollowC::self && !FollowC::self->isDead)
        obj = FollowC::self;
    else if (const Ref<Player> hero = Data::self->CurPlayer)
        obj = hero;
    if (obj) AimAlongRun(object, obj->object.Position());
}

void AimedBullet::OnFrame() {
    const Data& data = *Data::self;
    const int whom =
        data.playerLayerMask | data.RabbitLayerMask | (MeetsScenery() ? data.sceneLayerMask : 0);
    const float way = attackspeed * Clock::deltaTime;
    // The ray covers just this frame's step and is cast before the move, so a fast shot can't skip
    // a thin body: at speed 30 and 0.02 seconds it looks 0.6 ahead.
    const RayHit met = Physics::Ray(object.Position(), object.Forward(), way, whom);
    object.MoveOwn({0, 0, way});
    if (met) Hit(*met.object);
}

void AimedBullet::Hit(Object& met) {
    const Data& data = *Data::self;
    if (bom) {
        data.objectPool->SetSpawn(bom, object.Position());
        SoundEffectMgr::self->SetPlayEffectAC(bomAC);
    }
    // Scenery has no Biont and takes no damage. With attackhurtval 10, attacksadd 2 and chapter
    // level 3 a victim is hit for 16.
    if (const Ref<Biont> victim = met.Get<Biont>())
        victim->SetReceiveAttack(attackhurtval + data.GetChapterLv() * attacksadd, Vector3::zero,
                                 false, attacktype, debuffTm, false);
    Pool::SetRecycleOrDestroy(object);
}

void Monster8Bullet::SetTarget(const Ref<Object>& targetTF) {
    if (targetTF) AimAlongRun(object, targetTF->Position());
}

void Monster8Bullet::Aim() {
    if (const Ref<Player> hero = Data::self->CurPlayer) SetTarget(hero->object);
}
