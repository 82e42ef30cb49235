/*
 * Releases shots group by group: a countdown runs each frame, and when it reaches zero one wave
 * goes out and the countdown restarts from that group's interval. After the last wave this
 * interval still runs out before the spawner is recycled. A win or the relive panel recycles it
 * sooner, while isHideByOther leaves its end to the owner.
 */
#include "combat/SpawnBullet.h"

#include "combat/LobbedBullet.h"
#include "combat/T3Missile.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "menus/PanelGameRelive.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "player/RabbitSkills.h"

BIND_RECORD(SpawnBullet::Spawn) {
    FIELDS(WaveNum, WaveInterval, SpawnNum, AddRotateV3, addPositionV3, AddPointForward);
    FIELDS(LocalScaleV3, isCtrlMove, MoveSpeed, MoveDistanceZ, stopDelayTM);
}
BIND(SpawnBullet, Component) {
    FIELDS(SpawnObjs, _Spawns, SpawnRadiusX, SpawnRadiusY, SpawnRadiusZ);
    FIELDS(isHideByOther, isFollowPlayer, isFollowRabbit, rabbit);
}

void SpawnBullet::SetInit() {
    CurWaveInterval = 0;
    CurSpawnI = CurSpawnWaveI = 0;
}

void SpawnBullet::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (isFollowPlayer && hero) object.SetZ(hero->object.Position().z);
    CurWaveInterval -= Tool::deltaTime;
    // Both are read before SpawnWave moves the counters on, so releasing the last wave doesn't
    // count as the end in the same frame.
    const bool isDue = CurWaveInterval <= 0, isDone = CurSpawnI >= _Spawns.Count();
    if (isDue && !isDone) SpawnWave();
    const bool isOver =
        (isDue && isDone) || Data::self->isGameWin || PanelGameRelive::bePanelActive();
    if (isOver && !isHideByOther) Pool::SetRecycleOrDestroy(object);
}

void SpawnBullet::SpawnWave() {
    const Spawn& spawn = _Spawns[CurSpawnI];
    for (int i = 0; i < spawn.SpawnNum; ++i) SpawnOne(spawn);
    CurWaveInterval = spawn.WaveInterval;
    // The count rises before it is compared: WaveNum 3 gives three waves, and 0 gives one, just as
    // 1 does.
    if (++CurSpawnWaveI < spawn.WaveNum) return;
    ++CurSpawnI;
    CurSpawnWaveI = 0;
}

void SpawnBullet::SpawnOne(const Spawn& spawn) {
    const Ref<Object> shot = Data::self->objectPool->SetSpawn(
        SpawnObjs[Random::game.Below(0, SpawnObjs.Count())], PlaceFor(spawn),
        object.Rotation() * Quaternion::Euler(spawn.AddRotateV3));
    const Ref<LobbedBullet> bomb = shot->Get<LobbedBullet>();
    if (bomb && spawn.isCtrlMove) bomb->SetCtrolMove(spawn.MoveSpeed, spawn.MoveDistanceZ);
    if (spawn.LocalScaleV3 != Vector3::zero) shot->SetLocalScale(spawn.LocalScaleV3);
    // Unlike a zero scale, a zero stopDelayTM isn't skipped: it replaces the missile's own hover
    // time.
    if (const Ref<T3Missile> missile = shot->Get<T3Missile>())
        missile->SetStopDelayTM(spawn.stopDelayTM);
    if (isFollowRabbit) RabbitShowSkillEffect::HandOver(*shot, rabbit);
}

Vector3 SpawnBullet::PlaceFor(const Spawn& spawn) const {
    const auto stray = [](float radius) {
        return radius > 0 ? Random::game.Between(-radius, radius) : 0.f;
    };
    // Of the offsets only addPositionV3 grows with the spawner, by its x scale: at scale 2, an
    // offset of 1 becomes 2. The stray is added along the world's axes.
    return object.Position() + object.DirectionToWorld(spawn.addPositionV3 * object.Scale().x) +
           Vector3{stray(SpawnRadiusX), stray(SpawnRadiusY), stray(SpawnRadiusZ)} +
           object.Forward() * spawn.AddPointForward;
}
