/*
 * Feeds in waves one creature at a time around the hero. OnShow starts over and picks the
 * chapter's waves; OnFrame decides when the next step is due, and CreatEnemy then spawns one
 * creature, passes a used-up wave to EndWave, or hides the object after the last wave. CurWaveI
 * and CurBiontCreatI hold the place reached.
 */
#include "bosses/BossPigCallMonster.h"

#include "combat/Enemy.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "player/Player.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"

BIND(BossPigCallMonster, Component) {
    FIELDS(CurWaveI, CurBiontCreatI);
}

namespace {
bool IsGone(const Live<Biont>& biont) {
    return !biont || biont->isDead;
}
}  // namespace

void BossPigCallMonster::OnShow() {
    boss = object.GetInParents<Biont>();
    specialBiont = deadCreatBiont = LastBiontOfWave = nullptr;
    ishaveSpecialBiont = isDeadCreat = false;
    WaitTime = 0;
    CurWaveI = CurBiontCreatI = 0;
    const ChapterMgr::ChapterContrl* const chapter = ChapterMgr::self->Chapter();
    // An endless run is of no chapter, whichever was played before it.
    const bool isOfChapter = chapter && !Data::self->endlessMode;
    EnemyWaves = isOfChapter ? chapter->EnemyWaves : List<EnemyCreat::Wave>();
}

void BossPigCallMonster::OnFrame() {
    if (boss && boss->isDead) return;
    // After the last creature of a wave, the countdown stands still until that creature is gone. A
    // creature with isDeadCreat holds up the next one by its life instead, and its NextTime is not
    // used.
    if (IsGone(LastBiontOfWave)) WaitTime -= Clock::deltaTime;
    if (isDeadCreat && IsGone(deadCreatBiont)) isDeadCreat = false;
    if (WaitTime <= 0 && !isDeadCreat) CreatEnemy();
}

void BossPigCallMonster::CreatEnemy() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (CurWaveI >= EnemyWaves.Count()) return object.Hide();
    const List<EnemyCreat::EnemyClass>& wave = EnemyWaves[CurWaveI].Enemys;
    if (CurBiontCreatI >= wave.Count()) return EndWave();
    // Without a hero it leaves before the index moves on, so no creature of the wave is skipped.
    if (!hero) return;
    const EnemyCreat::EnemyClass& next = wave[CurBiontCreatI++];
    const float way = CameraMgr::self->TheCameraZArea * next.CreatPositionOfView;
    const Ref<Object> spawned =
        Data::self->objectPool->SetSpawn(next.Obj, hero->object.Position() + Vector3{0, 0, way});
    const Ref<Biont> biont = spawned->Get<Biont>();
    if (next.isSpecialEnemy) {
        ishaveSpecialBiont = true;
        specialBiont = biont;
    }
    isDeadCreat = next.isDeadCreat;
    WaitTime = isDeadCreat ? 0 : next.NextTime;
    if (isDeadCreat) deadCreatBiont = biont;
    if (const Ref<Enemy> enemy = spawned->Get<Enemy>()) enemy->SpawnInit(false, IdleType::Idle0);
    if (CurBiontCreatI == wave.Count()) LastBiontOfWave = biont;
}

void BossPigCallMonster::EndWave() {
    // A special creature decides alone: once it is gone the wave is over, though others may still
    // live. Without one, curAttakEnemyNum must fall to 0.
    const bool isOver =
        ishaveSpecialBiont ? IsGone(specialBiont) : Data::self->curAttakEnemyNum <= 0;
    if (!isOver) return;
    ishaveSpecialBiont = false;
    ++CurWaveI;
    CurBiontCreatI = 0;
}
