/*
 * Runs the waves of the plane stage in order and wins the level after the last. FlyEnemyWave
 * counts out a wave's waitTime, hides the wave before and shows the next, which then creates its
 * enemies in its own OnFrame. Those enter a list shared by the waves and cleared when one is
 * shown. A wave is over once its entries are used up and that list is empty.
 */
#include "enemies/sky/FlyEnemyWave.h"

#include "combat/ObjectBase.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "world/ChapterMgr.h"
#include "world/FlyShootModel.h"

BIND_RECORD(EnemyInitial) {
    FIELDS(enemyObj, inString, NextTime, beDeadCreat, CreatPositionOfViewX, CreatPositionOfViewY,
           movePaths);
}
BIND(FlyEnemyWave, Component) {}
BIND(FlyEnemyWaveCreat, Component) {
    FIELDS(waitTime, enemyCreats);
}

void FlyEnemyWave::OnCreate() {
    enemyCreatWaves = object.GetAllInChildren<FlyEnemyWaveCreat>(true);
}

void FlyEnemyWave::OnShow() {
    flyTime = 0;
    curEnemyWaveIndex = 0;
    curEnemyCreatWave = nullptr;
    for (const Ref<FlyEnemyWaveCreat>& wave : enemyCreatWaves) wave->object.Hide();
}

void FlyEnemyWave::OnFrame() {
    Data& data = *Data::self;
    const Ref<FlyShootModel> stage = FlyShootModel::self;
    const bool isFlying = stage && stage->curFlyModelState == FlyModelState::Fly_Run;
    if (data.isGameWin || data.isGameOver || !data.beFlyModel || !isFlying) return;
    const bool isLast = curEnemyWaveIndex >= enemyCreatWaves.size();
    // The last enemies can be dead and still in the list, so this comes before the check that
    // waits for the list to empty.
    if (isLast && curEnemyCreatWave && curEnemyCreatWave->IsBeaten()) ChapterMgr::KeepWin();
    if (curEnemyCreatWave && !curEnemyCreatWave->BeCreatWaveOver()) return;
    if (!isLast) return StartNextWave();
    data.isGameWin = true;
    ChapterMgr::WinLevel();
}

void FlyEnemyWave::StartNextWave() {
    const Ref<FlyEnemyWaveCreat> next = enemyCreatWaves[curEnemyWaveIndex];
    flyTime += Clock::deltaTime;
    // The wait starts only when the wave before is over, because OnFrame returns earlier until
    // then.
    if (flyTime < next->waitTime) return;
    flyTime = 0;
    ++curEnemyWaveIndex;
    if (curEnemyCreatWave) curEnemyCreatWave->object.Hide();
    curEnemyCreatWave = next;
    next->object.Show();
}

bool FlyEnemyWaveCreat::IsBeaten() const {
    for (const Ref<Biont>& enemy : enemyList)
        if (!enemy->isDead) return false;
    // Without this a pause between two enemies, with nobody alive, would count as beaten.
    return curEnemyCreatIndex >= enemyCreats.Count();
}

void FlyEnemyWaveCreat::OnShow() {
    curEnemyCreatIndex = curInString = 0;
    NextWaitTime = 0;
    beWaveCreatOver = false;
    DeadBiontObj = nullptr;
    enemyList.Clear();
}

void FlyEnemyWaveCreat::OnFrame() {
    // The countdown stands still while the awaited enemy lives, so its NextTime runs from its
    // death.
    if (DeadBiontObj && !DeadBiontObj->isDead) return;
    DeadBiontObj = nullptr;
    NextWaitTime -=
        Clock::deltaTime * (FlyShootModel::IsRamming() ? FlyShootModel::self->spawnWaveAdd : 1);
    if (curEnemyCreatIndex >= enemyCreats.Count())
        beWaveCreatOver = enemyList.IsEmpty();
    else if (NextWaitTime <= 0)
        CreateEnemy();
}

void FlyEnemyWaveCreat::CreateEnemy() {
    constexpr float inStringTime = 0.4f;  // from one to the next
    const EnemyInitial& next = enemyCreats[curEnemyCreatIndex];
    // With inString 3 and NextTime 2, enemies come at about 0, 0.4 and 0.8 seconds, and the next
    // entry at 2.8. A value of 0 or 1 gives one enemy.
    const bool isLast = ++curInString >= next.inString;
    if (isLast) {
        ++curEnemyCreatIndex;
        curInString = 0;
    }
    const FlyShootModel& stage = *FlyShootModel::self;
    // The view's X runs along z in the world: with a limit of 10 and an area of 20, 1.2 gives z =
    // 34.
    const Vector3 place{stage.targetPos->Position().x,
                        stage.cameraLimitY + stage.cameraYArea * next.CreatPositionOfViewY,
                        stage.cameraLimitZ + stage.cameraZArea * next.CreatPositionOfViewX};
    NextWaitTime = isLast ? next.NextTime : inStringTime;
    const Ref<Object> made = Data::self->objectPool->SetSpawn(next.enemyObj, place);
    const Ref<ObjectBase> enemy = made->Get<ObjectBase>();
    if (!enemy) return;  // coins
    enemy->object.SetPosition(place - enemy->capsuleColliderCenterV3);
    AddCreateFlyEnemy(*enemy);
    if (enemy->movePathControl && !next.movePaths.IsEmpty())
        enemy->movePathControl->SetInit(next.movePaths);
    enemy->ComeWithWave();
    if (next.beDeadCreat) DeadBiontObj = enemy;
}
