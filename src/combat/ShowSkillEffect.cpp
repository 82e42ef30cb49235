/*
 * Works through a list of placements each time the skill is shown. For each it finds a start
 * point, at the fighter or the target, drops it to the ground if asked, adds the offset, and then
 * shows or spawns the effects there. Spawned ones pass through Aim, so that projectiles learn
 * their target.
 */
#include "combat/ShowSkillEffect.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "enemies/AimedBullets.h"
#include "enemies/bomfar.h"
#include "engine/physics/Physics.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND_ENUM(ShowSkillEffect::CreatPoint, Self, Target)
BIND_RECORD(ShowSkillEffect::EffectNeedShow) {
    FIELDS(isAlreadCreatWithBiont, Obj, effectTF);
}
BIND_RECORD(ShowSkillEffect::Spawn) {
    FIELDS(EffectNeedShows, isOnGround, addPointLocalV3, isChangeRotate, startPoint);
}
BIND(ShowSkillEffect, Component) {
    FIELD(spawns);
}

void ShowSkillEffect::OnCreate() {
    biont = GetInParents<Biont>();
}

void ShowSkillEffect::OnShow() {
    for (const Spawn& spawn : spawns) Place(spawn);
}

// Needs a current hero, whoever the fighter is.
Vector3 ShowSkillEffect::TargetPoint(const Biont& fighter) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!fighter.Get<Player>()) return hero->object.Position();
    const auto corners = CameraMgr::self->getCornersPos();
    return corners[hero->IsLookRight() ? 2 : 3];
}

// Looks up to 100 units down; without ground the point stays where it was.
Vector3 ShowSkillEffect::DroppedToGround(Vector3 point) {
    const RayHit ground = Physics::Ray(point, -Vector3::up, 100, Data::self->sceneLayerMask);
    return ground ? ground.point : point;
}

void ShowSkillEffect::Place(const Spawn& spawn) {
    Vector3 point =
        spawn.startPoint == CreatPoint::Target ? TargetPoint(*biont) : biont->object.Position();
    if (spawn.isOnGround) point = DroppedToGround(point);
    // Added after the drop, so a height in the offset survives: over ground at 0, an upright
    // fighter with y 2 gets its effect at 2. The offset turns with the fighter, so z 3 lies ahead
    // of it whichever way it faces.
    point += biont->object.DirectionToWorld(spawn.addPointLocalV3);
    const Quaternion turn = spawn.isChangeRotate ? biont->object.Rotation() : Quaternion{};
    for (const EffectNeedShow& effect : spawn.EffectNeedShows) {
        // An effect that already belongs to the fighter is only shown; point, turn and Aim do not
        // apply to it.
        if (effect.isAlreadCreatWithBiont)
            effect.effectTF->Show();
        else
            Aim(*Data::self->objectPool->SetSpawn(effect.Obj, point, turn));
    }
}

// Two projectiles of enemies need to be told whom they are meant for. A bomb without anybody still
// falls onto the road.
void ShowSkillEffect::Aim(Object& placed) const {
    if (!biont->Get<Enemy>()) return;
    const Ref<Biont> target = biont->attackTargetObj;
    if (const Ref<bomfar> bomb = placed.Get<bomfar>()) bomb->SetShootTarget(biont, target);
    // Unlike the bomb, this bullet is told only if there is a target, because its object is read
    // here.
    if (const Ref<Monster8Bullet> bullet = placed.Get<Monster8Bullet>(); bullet && target)
        bullet->SetTarget(target->object);
}
