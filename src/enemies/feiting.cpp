/*
 * Flies an airship straight ahead once the game has started, drops its enemies at intervals and
 * recycles it when it has left the view. The drops begin when throwpoint comes into view and stop
 * at monsterNum. The object is pooled, so OnShow resets the counters and flags of the flight
 * before.
 */
#include "enemies/feiting.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "player/Player.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

BIND(feiting, Component) {
    FIELDS(speed, flyHeight, monsters, throwpoint, tail, monsterNum, throwCD, throwedNum);
}

void feiting::OnShow() {
    throwedNum = 0;
    isCanThrow = wasDropping = wasSeen = false;
    isCounted = true;
    Data::self->curAttakEnemyNum += 1;
    object.Move({0, flyHeight, 0});
    if (const Ref<Player> hero = Data::self->CurPlayer)
        object.SetRotation(
            Quaternion::LookRotation({0, 0, hero->object.Position().z - object.Position().z}));
}

void feiting::OnHide() {
    // The flag is cleared as it is read, so each showing is taken off the count only once.
    if (std::exchange(isCounted, false)) Data::self->curAttakEnemyNum -= 1;
}

void feiting::OnFrame() {
    if (!ChapterMgr::self->GameStart || !CameraMgr::self) return;
    object.MoveOwn({0, 0, speed * Clock::deltaTime});
    if (!wasDropping && CameraMgr::self->IsInCameraView(throwpoint->Position().z)) {
        wasDropping = isCanThrow = true;
        // The first drop waits a full throwCD too: in view at 10 seconds with throwCD 2 and
        // monsterNum 3, it drops at 12, 14 and 16.
        spawnTm = Clock::time + throwCD;
    }
    if (isCanThrow && Clock::time >= spawnTm) {
        spawnTm = Clock::time + throwCD;
        ThrowMonsters();
    }
    if (HasLeft()) Pool::SetRecycleOrDestroy(object);
}

void feiting::ThrowMonsters() {
    if (!monsters || throwedNum >= monsterNum) return;
    isCanThrow = ++throwedNum < monsterNum;
    const Ref<Object> thrown = Data::self->objectPool->SetSpawn(monsters, throwpoint->Position());
    if (const Ref<Enemy> enemy = thrown->Get<Enemy>()) enemy->SpawnInit(false, IdleType::Idle0);
}

// All of it has been seen, and nothing is any more, whichever way it went.
bool feiting::HasLeft() {
    CameraMgr& camera = *CameraMgr::self;
    // Without a tail the ship is never found to have left.
    if (!tail) return false;
    if (camera.IsInCameraView(tail->Position().z))
        wasSeen = true;
    else if (wasSeen)
        return !camera.IsInCameraView(throwpoint->Position().z);
    return false;
}
