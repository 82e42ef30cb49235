/*
 * Flies the pet's two shots and deals their hits. The aimed one rolls its damage and sets its
 * pitch when shown, then on each frame compares its own place with that of the pet's present
 * target. The other looks ahead along a ray for the enemy layer. Both go back through the pool
 * once they strike.
 */
#include "player/FollowCBullet.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "player/FollowC.h"

BIND(FollowCBullet, Component) {
    FIELDS(attackspeed, bulleteffect, hurtt, hurtval);
}
BIND(FollowCNorAttOthersBullet, Component) {
    FIELDS(attackspeed, hurtval);
}

void FollowCBullet::OnShow() {
    if (const Ref<FollowC> pet = FollowC::self) {
        const Data::PlayerProperty& row =
            Data::self->GetProperty(RoleType::T_Pet, Data::self->curPetI);
        hurtval = row.RollDamage(static_cast<float>(pet->GetDamage()));
    }
    if (settarang()) object.SetLocalEulerAngles({tarang, 0, 0});
}

bool FollowCBullet::settarang() {
    const Ref<FollowC> pet = FollowC::self;
    if (!pet || !pet->HasTarget() || pet->shootpoint.IsEmpty()) return false;
    const Vector3 aim = pet->existShootBiont->GetShootTarPos();
    if (aim == Vector3::zero) return false;
    // Seen from the side: the pet flies farther from the eye than those whom it shoots at.
    Vector3 way = aim - pet->shootpoint[0]->Position();
    way.x = 0;
    // The height supplies the sign of the angle: a target 10 ahead and 10 up gives -45, which
    // lifts the nose, and 10 down gives 45.
    tarang = Angle(way, Vector3::forward) * (way.y > 0 ? -1.f : 1.f);
    return true;
}

void FollowCBullet::OnFrame() {
    object.MoveOwn({0, 0, attackspeed * Clock::deltaTime});
    atshoot();
}

void FollowCBullet::atshoot() {
    const Ref<Biont> target = FollowC::self ? Ref<Biont>(FollowC::self->existShootBiont) : nullptr;
    if (!target) return;
    const Vector3 aim = target->GetShootTarPos(), own = object.Position();
    const float radius = target->GetCapsuleCollider()->radius;
    // The test is a square in y and z, with x left out because of the different depths: with a
    // radius of 2, a shot 1.9 off in both still hits.
    if (aim == Vector3::zero || std::abs(own.z - aim.z) > radius ||
        std::abs(own.y - aim.y) > radius)
        return;
    addbulleteffect(*target);
    addAngryValue();
    Pool::SetRecycleOrDestroy(object);
}

void FollowCBullet::addbulleteffect(Biont& tfobj) {
    if (bulleteffect) Data::self->objectPool->SetSpawn(bulleteffect, tfobj.GetShootTarPos());
    if (hurtt == HurtType::NON) hurtt = HurtType::Red;
    tfobj.SetReceiveAttack(hurtval, Vector3::zero, false, hurtt, 0, false);
}

void FollowCNorAttOthersBullet::OnFrame() {
    const float step = attackspeed * Clock::deltaTime;
    object.MoveOwn({0, 0, step});
    // Cast after the move and as long as it: at speed 60 and a frame of 0.02 s it flies 1.2, then
    // looks 1.2 ahead. Something on the enemy layer without a Biont still uses up the shot.
    const RayHit hit = Physics::Ray(object.Position(), object.Forward(), step);
    if (!hit || hit.object->layer != Data::self->enemyLayer) return;
    if (const Ref<Biont> biont = hit.object->Get<Biont>())
        biont->SetReceiveAttack(hurtval, Vector3::zero, false, HurtType::Red, 0, false);
    Pool::SetRecycleOrDestroy(object);
}
