/*
 * Runs a marker along a path and spawns coins at it at a fixed interval; when the path ends, the
 * whole object drifts along its own z until its lifetime is over. Paths of fewer than two points
 * do nothing, not even expire.
 */
#include "world/CoinSpawn.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "world/FlyShootModel.h"

BIND(CoinSpawn, PathBase) {
    FIELDS(CoinObj, CoinSpawnCd, moveSpeed, lifeTm, isSpawnOver);
}

void CoinSpawn::OnShow() {
    isSpawnOver = false;
    // Zero lets the first coin come at once.
    curCoinSpawnTime = 0;
    destoryTm = Clock::time + lifeTm;
}

void CoinSpawn::OnHide() {
    // Hidden halfway, it drops the marker, so that the next showing starts the path anew.
    if (movePointTF) movePointTF->Destroy();
    movePointTF = nullptr;
}

void CoinSpawn::OnFrame() {
    if (pathPointTFs.Count() < 2) return;
    if (Clock::time >= destoryTm) return object.Hide();
    if (isSpawnOver) return Drift();
    if (!movePointTF) StartPath();
    if (Clock::time < curCoinSpawnTime) return;
    curCoinSpawnTime = Clock::time + CoinSpawnCd;
    Data::self->objectPool->SetSpawn(CoinObj, movePointTF->Position(), {}, object);
}

void CoinSpawn::Drift() {
    const float faster = FlyShootModel::IsRamming() ? FlyShootModel::self->pathSpeedAdd : 1;
    object.MoveOwn({0, 0, -moveSpeed * faster * Clock::deltaTime});
}

void CoinSpawn::StartPath() {
    movePointTF = Object::Make("MovePoint", object);
    SetPathMove(movePointTF).OnDone([this] {
        isSpawnOver = true;
        movePointTF->Destroy();
        movePointTF = nullptr;
    });
}
