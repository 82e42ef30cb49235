/*
 * Spawns a skill's effect objects from the shared pool, at points worked out from the fighter
 * above it in the hierarchy. Each show restarts the countdown of every entry: those without a
 * delay spawn at once, the others from the frame update once their time has run out. A countdown
 * at or below zero marks an entry as done until the next show.
 */
#include "player/PlayerShowSkillEffect.h"

#include "combat/ShowSkillEffect.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"

BIND_ENUM(PlayerShowSkillEffect::CreatPoint, Self, Target)
BIND_RECORD(PlayerShowSkillEffect::Spawn) {
    FIELDS(Objs, delayTime);
    FIELDS(isOnGround, addPointLocalV3, isChangeRotate, startPoint);
    FIELDS(IsFollowBodyTF, BodyTF);
}
BIND(PlayerShowSkillEffect, Component) {
    FIELD(spawns);
}

void PlayerShowSkillEffect::OnCreate() {
    biont = GetInParents<Biont>();
}

void PlayerShowSkillEffect::OnShow() {
    for (Spawn& spawn : spawns) {
        // A negative delay becomes exactly 0, which the next comparison relies on.
        spawn.curDelayTime = std::max(spawn.delayTime, 0.f);
        if (spawn.curDelayTime == 0) SetSpawn(spawn);
    }
}

void PlayerShowSkillEffect::SetCheckDelaySpawn() {
    for (Spawn& spawn : spawns) {
        if (spawn.curDelayTime <= 0) continue;
        spawn.curDelayTime -= Clock::deltaTime;
        if (spawn.curDelayTime <= 0) SetSpawn(spawn);
    }
}

Vector3 PlayerShowSkillEffect::getTargetPosition() const {
    return ShowSkillEffect::TargetPoint(*biont);
}

void PlayerShowSkillEffect::SetSpawn(const Spawn& spawn) {
    const Object& fighter = biont->object;
    Vector3 point = fighter.Position();
    if (spawn.startPoint == CreatPoint::Target)
        point = getTargetPosition();
    else if (spawn.IsFollowBodyTF)
        point = spawn.BodyTF->Position();
    // Dropped before the offset is added, so a height in addPointLocalV3 still lifts the effect
    // off the ground.
    if (spawn.isOnGround) point = ShowSkillEffect::DroppedToGround(point);
    point += fighter.DirectionToWorld(spawn.addPointLocalV3) * object.Scale().x;
    const Quaternion turn = spawn.isChangeRotate ? fighter.Rotation() : Quaternion{};
    for (const Ref<Object>& effect : spawn.Objs)
        Data::self->objectPool->SetSpawn(effect, point, turn);
}
