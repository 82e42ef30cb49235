/*
 * Runs a fight in a room: the hero's entry shuts the doors, waves are spawned one enemy at a time,
 * and the room opens when they are beaten. OnTriggerEnter starts a delay that ends in
 * StartFirstWave; from then on OnPhysicsStep spawns until isSpawnOver and afterwards waits for
 * FinishRoom. CurWaveI and CurBiontCreatI point at the next enemy in EnemyWaves, while
 * biontCreated holds those of this room who are still about. The counts of attackers and bosses in
 * Data are shared between rooms, so a room may wait for wolves that aren't its own.
 */
#include "enemies/rooms/EnemyCreat.h"

#include "bosses/Boss0_1.h"
#include "bosses/BossFly.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "enemies/rooms/RoomWall.h"
#include "engine/Clock.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"
#include "world/CameraMgr.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"

BIND_ENUM(EnemyCreatType, Lock, Freedom)
BIND_RECORD(EnemyCreat::EnemyClass) {
    FIELDS(Obj, isSpecialEnemy, isDeadCreat, NextTime, CreatPositionOfView, IsLeft);
}
BIND_RECORD(EnemyCreat::BossClass) {
    FIELDS(Obj, enemyCreatPosition, multipleOfCamera);
}
BIND_RECORD(EnemyCreat::Wave) {
    FIELDS(Enemys, BossEnemys);
}
BIND(EnemyCreat, Component) {
    FIELDS(DoorTFs, enemyCreateType, enemyCreatHigh);
    FIELDS(FirstEnemyCreatTm, EnemyWaves, wavesAgain);
    FIELDS(isEndAttackRoom, fixPos);
    FIELDS(isModeStart, isSpawnOver, isModeOver, CurWaveI);
}

namespace {
constexpr float mostAttackers = 20;
constexpr float magnetAfterFight = 3;  // seconds in which the pet gathers the coins

bool IsGone(const Live<Biont>& biont) {
    return !biont || biont->isDead;
}

// Which picture and name the warning shows for a boss.
ChapterBossEnum WarningOf(const Ref<Object>& boss) {
    const Ref<LandBoss> onLand = boss ? boss->Get<LandBoss>() : nullptr;
    // A boss that is no LandBoss, or none at all, gets the default warning.
    return onLand ? onLand->bossEnum : ChapterBossEnum::机甲墨岩王;
}
}  // namespace

void EnemyCreat::AddBiontCreated(Biont& biont) {
    if (biontCreated.Contains(&biont)) return;
    // Tells CheckToCloseDoor that the last wave has really begun; before that an empty list would
    // look like a victory.
    if (EnemyWaves.IsEmpty() || IsLastWave()) isCreated = true;
    biontCreated.Add(biont);
}

void EnemyCreat::RemoveBiontCreated(const Biont& biont) {
    biontCreated.Remove(&biont);
}

void EnemyCreat::OnCreate() {
    // Taken once, before any fight moves the doors. RestoreDoors relies on the same order.
    for (const Ref<Object>& door : DoorTFs) recordDoors.Add(door->IsActive() ? 1 : 0);
}

void EnemyCreat::OnShow() {
    ishaveSpecialBiont = isDeadCreat = isClosedDoor = isCreated = false;
    isCreatBoss = isCreatingBoss = false;
    WaitTime = 0;
    CurWaveI = CurBiontCreatI = 0;
    LastBiontOfWave = nullptr;
    biontCreated.Clear();
    // Endless mode plays the same room again, so its progress is wiped. Elsewhere a room that was
    // won keeps its flags when it is shown again, and doesn't start a second fight.
    if (Data::self->endlessMode) isModeOver = isSpawnOver = isModeStart = false;
    RestoreDoors();
}

void EnemyCreat::ShowDoors(bool shown) {
    for (const Ref<Object>& door : DoorTFs) {
        const Ref<RoomWall> wall = door->Get<RoomWall>();
        // A door with a RoomWall topples when the room opens; the others just vanish.
        if (wall && !shown)
            wall->FallOver();
        else
            door->SetActive(shown);
    }
}

void EnemyCreat::RestoreDoors() {
    for (int i = 0; i < recordDoors.Count(); ++i) DoorTFs[i]->SetActive(recordDoors[i] != 0);
}

void EnemyCreat::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (isModeStart || !hero || !hero->isComeEnd || !Player::IsHero(other)) return;
    // StartSetPlayerCanControl asks for this, so that an earlier room which ends late doesn't free
    // the hero from this one.
    enteredLast = *this;
    StartSpawnEnemy();
    Data::self->isAttackMode = true;
    ChapterMgr::self->CurEnemyCreatType = enemyCreateType;
}

void EnemyCreat::StartSpawnEnemy() {
    Tool::SetCoroutine(
        *this, [this] { StartFirstWave(); }, FirstEnemyCreatTm);
    CameraMgr& camera = *CameraMgr::self;
    const bool isRiding = Data::self->CurPlayer->isOnPlane();
    // Needs two doors, the one with the lower z first. With doors at z 10 and 40 and 2 in fixPos
    // the bounds are 8 and 42.
    camera.SetDoor(isRiding, DoorTFs[0]->Position() - fixPos, DoorTFs[1]->Position() + fixPos);
    if (enemyCreateType == EnemyCreatType::Lock)
        camera.SetCameraMove(false, camera.Orideepth, camera.Oriheigh, 0, 0.5f);
    ShowDoors(true);
}

void EnemyCreat::StartFirstWave() {
    // Counted from 1 for the display, and set before ShowEnemyWaves reads it.
    ChapterMgr::self->CurResucedEnemyWaveNum = CurWaveI + 1;
    ShowEnemyWaves();
    isModeStart = true;
}

void EnemyCreat::OnPhysicsStep() {
    Data& data = *Data::self;
    if (!isModeStart || isModeOver || data.isGameOver || data.isGameWin || data.beFlyModel) return;
    // With 20 attackers about the room waits: nobody is spawned and no door opens until one of
    // them falls.
    if (data.curAttakEnemyNum >= mostAttackers || !data.CurPlayer || !data.CurPlayer->isComeEnd)
        return;
    CheckToCloseDoor();
    if (!isSpawnOver) {
        // The boss is dead, so helpers still to come are dropped: the index jumps behind the last
        // wave, where CreatEnemy ends the spawning.
        if (isCreatBoss && data.curAttackBossNum <= 0) CurWaveI = EnemyWaves.Count();
        createEnemyWithWaves();
        // The next room may be over before the wolves that followed him there.
        if (!std::exchange(data.isAttackMode, true))
            ChapterMgr::self->CurEnemyCreatType = enemyCreateType;
        return;
    }
    // Nor may a skill that winds up be kept waiting by the win.
    const bool isFighting =
        data.curAttackBossNum > 0 || data.curAttakEnemyNum > 0 || data.IsPlayerInSkill;
    if (!isFighting) FinishRoom();
}

void EnemyCreat::CheckToCloseDoor() {
    // Between two wolves that come slowly there may be none for a moment.
    if (CurWaveI < EnemyWaves.Count() && CurBiontCreatI < EnemyWaves[CurWaveI].Enemys.Count())
        return;
    // Looks only at the room's own creatures, so the doors can open while wolves from another room
    // still keep FinishRoom waiting.
    if (!isCreated || isClosedDoor || !(EnemyWaves.IsEmpty() || IsLastWave()) ||
        !biontCreated.IsEmpty())
        return;
    // Remembers that the doors have been dealt with, so that the walls fall over only once.
    isClosedDoor = true;
    ShowDoors(false);
}

void EnemyCreat::FinishRoom() {
    // A last room ends the round in endless mode and wins the chapter elsewhere; any other room
    // just lets the hero go on.
    if (isEndAttackRoom && Data::self->endlessMode) {
        FinishEndlessWave();
    } else if (isEndAttackRoom) {
        isModeOver = true;
        StartSetPlayerCanControl();
        Data::self->GameWin();
    } else if (ChapterMgr::self->CurChapterType() != ChapterTargetType::Limit_Time) {
        // Where time is the target, the camera stays until it is up.
        isModeOver = true;
        StartSetPlayerCanControl();
        if (ChapterMgr::IsInLockedRoom()) return;  // the next one, which holds the view now
        if (isCreatBoss)
            FreeView();
        else if (enemyCreateType == EnemyCreatType::Lock)
            CameraMgr::self->ReturnToUsualView();
    }
}

void EnemyCreat::FinishEndlessWave() {
    ishaveSpecialBiont = isSpawnOver = isModeStart = isDeadCreat = false;
    // Stops OnPhysicsStep until OnShow clears it for the next round.
    isModeOver = true;
    CurWaveI = CurBiontCreatI = 0;
    GamePanel::self->showGameWin();
    StartSetPlayerCanControl();
    RestoreDoors();
    FreeView();
    EndLessModeMgr::Instance()->isMissionOver = true;
    // Last: the room stands two levels below the wave that goes back.
    const Ref<Object> stretch = object.Parent();
    if (stretch && stretch->Parent()) EndLessModeMgr::Instance()->HidePoolItem(*stretch->Parent());
}

// A boss has held it where it fought.
void EnemyCreat::FreeView() {
    CameraMgr::self->SetCameraMove(true, 0, 0, 0, 0.5f);
}

void EnemyCreat::StartSetPlayerCanControl() {
    // Wolves of a running fight may follow the hero into the next room, which holds him now.
    if (enteredLast && enteredLast != this && !enteredLast->isModeOver) return;
    Data::self->CurPlayer->SetRotation(true);
    Data::self->isAttackMode = false;
    if (FollowC::self) FollowC::self->SetAttract(magnetAfterFight);
    ShowDoors(false);
    CameraMgr::self->SetDoor(true, {}, {});
}

void EnemyCreat::createEnemyWithWaves() {
    // LastBiontOfWave is null until a first wave is complete, and null counts as gone, so the
    // clock runs. Once the last enemy of a wave is out, it stands still until that one is dead.
    if (IsGone(LastBiontOfWave)) WaitTime -= Clock::deltaTime;
    // After an enemy with isDeadCreat the next one waits for its death instead of the clock.
    if (isDeadCreat && IsGone(deadCreatBiont)) isDeadCreat = false;
    if (WaitTime <= 0 && !isDeadCreat) CreatEnemy();
}

void EnemyCreat::CreatEnemy() {
    const Data& data = *Data::self;
    if (CurWaveI >= EnemyWaves.Count()) {
        // Behind the last wave the spawning isn't called over while anybody still fights, so this
        // is asked again at each step.
        if (data.curAttakEnemyNum > 0 || data.curAttackBossNum > 0) return;
        isSpawnOver = true;
        if (isHaveSceneEnemy) ++ChapterMgr::self->CurResucedEnemyWaveNum;
        return;
    }
    const Wave& wave = EnemyWaves[CurWaveI];
    // The boss comes before the helpers of its wave. isCreatingBoss stays set, so when the wave is
    // repeated only the helpers come again.
    if (!wave.BossEnemys.IsEmpty() && !isCreatingBoss) {
        bossEnemyCreatLoopI = CurWaveI;
        SetCreatBoss(wave.BossEnemys);
    } else if (CurBiontCreatI < wave.Enemys.Count()) {
        // One that can't be spawned is passed over, instead of being tried for ever.
        Spawn(wave.Enemys[CurBiontCreatI++]);
    } else {
        EndWave();
    }
}

Vector3 EnemyCreat::SpawnPlace(const EnemyClass& enemy) const {
    const Vector3 hero = Data::self->CurPlayer->object.Position();
    // With a camera area of 20 and a CreatPositionOfView of 0.5 the way is 10. A free room puts
    // the enemy at z 40 for a hero at 30; a locked one whose corners lie at 20 and 40 puts it at
    // 10 on the left or 50 on the right, out of view.
    const float way = CameraMgr::self->TheCameraZArea * enemy.CreatPositionOfView;
    if (enemyCreateType == EnemyCreatType::Freedom) return hero + Vector3{0, 0, way};
    const CameraMgr::Corners corners = CameraMgr::self->getCornersPos();
    return {hero.x, hero.y, enemy.IsLeft ? corners[0].z - way : corners[1].z + way};
}

void EnemyCreat::BringIn(Biont& biont) {
    biont.InitParent(*this);
    if (const Ref<Enemy> fighter = biont.Get<Enemy>()) fighter->SpawnInit(false, IdleType::Idle0);
}

void EnemyCreat::Spawn(const EnemyClass& enemy) {
    const Ref<Object> spawned = Data::self->objectPool->SetSpawn(enemy.Obj, SpawnPlace(enemy));
    const Ref<Biont> biont = spawned->Get<Biont>();
    BringIn(*biont);
    if (enemy.isSpecialEnemy) {
        ishaveSpecialBiont = true;
        specialBiont = biont;
    }
    isDeadCreat = enemy.isDeadCreat;
    // The next step takes one deltaTime off before it looks, and the extra one makes up for that:
    // with a NextTime of 1 and steps of 0.02 the clock is set to 1.02 and then reads 1.
    WaitTime = isDeadCreat ? 0 : enemy.NextTime + Clock::deltaTime;
    if (isDeadCreat) deadCreatBiont = biont;
    // The caller has already moved the index on, so with three enemies it reads 3 when the last is
    // spawned.
    if (CurBiontCreatI == EnemyWaves[CurWaveI].Enemys.Count()) LastBiontOfWave = biont;
}

bool EnemyCreat::IsWaveBeaten() const {
    // A special enemy decides the wave alone, whoever else is still alive.
    if (ishaveSpecialBiont) return IsGone(specialBiont);
    // Without a boss everybody from this room must be gone, those of earlier waves too.
    if (!isCreatingBoss) return biontCreated.IsEmpty();
    // The boss doesn't hold up its helpers; one without any is the whole wave.
    if (EnemyWaves[CurWaveI].Enemys.IsEmpty()) return false;
    for (const Ref<Biont>& biont : biontCreated)
        if (!biont->isBoss) return false;
    return true;
}

void EnemyCreat::EndWave() {
    // Asked again at each step until the wave is beaten, so nothing may change before this line.
    if (!IsWaveBeaten()) return;
    ishaveSpecialBiont = false;
    ++CurWaveI;
    // With five waves and a wavesAgain of 1 the index goes from 5 back to 4, and the last wave
    // comes again; with 0 it stays at 5 and the spawning can end.
    if (CurWaveI == EnemyWaves.Count()) CurWaveI -= wavesAgain;
    CurBiontCreatI = 0;
    // Counts beaten waves and not places in the list, so it goes on rising when waves are
    // repeated.
    ++ChapterMgr::self->CurResucedEnemyWaveNum;
    if (CurWaveI < EnemyWaves.Count()) ShowEnemyWaves();
    // A boss's helpers come again and again while it lives.
    if (isCreatingBoss) CurWaveI = bossEnemyCreatLoopI;
}

void EnemyCreat::SetCreatBoss(const List<BossClass>& BossEnemys) {
    Data::self->controls.Take(Hold::Boss);
    Data::self->BeBossComeCamera = true;  // what is still in the air doesn't hurt who can't steer
    // Set before the boss is there: the warning takes time, and the next step would otherwise
    // announce the boss again.
    isCreatingBoss = true;
    const BossClass& boss = BossEnemys[0];
    // A direct start shows no warning, so the boss comes at once and the controls are given back
    // here.
    if (Data::self->isDirectStart) {
        SpawnBoss(boss);
        Data::self->controls.Release(Hold::Boss);
        return;
    }
    const Ref<EnemyCreat> room = *this;
    // Runs after this method has returned, so it keeps its own copy of the boss's entry and asks
    // whether the room is still there.
    GamePanel::self->SetShowBossCome(WarningOf(boss.Obj), [room, boss] {
        if (room) room->SpawnBoss(boss);
    });
}

void EnemyCreat::SpawnBoss(const BossClass& boss) {
    Data::self->beEndLessBoss = true;
    const Vector3 hero = Data::self->CurPlayer->object.Position();
    // A share of 0 or less counts as 1: with a camera area of 20 the boss then appears 20 ahead of
    // the hero, and with a share of 0.5 only 10.
    const float share = boss.multipleOfCamera > 0 ? boss.multipleOfCamera : 1;
    // A locked room needs an enemyCreatPosition for its boss; a free one doesn't look at it.
    const Vector3 place =
        enemyCreateType == EnemyCreatType::Freedom
            ? hero + Vector3{0, enemyCreatHigh, CameraMgr::self->TheCameraZArea * share}
            : boss.enemyCreatPosition->Position();
    const Ref<Object> spawned = Data::self->objectPool->SetSpawn(boss.Obj, place);
    BringIn(*spawned->Get<Biont>());
    if (const Ref<BossFly> flying = spawned->Get<BossFly>()) flying->SetBossFlyInSky(false);
    // OnPhysicsStep takes isCreatBoss with a count of 0 for a dead boss, so this one must be
    // counted before the flag is set.
    if (spawned->Get<Boss0_1>()) Data::self->curAttackBossNum += 1;
    isCreatBoss = true;
    ShowDoors(false);
}

void EnemyCreat::ShowEnemyWaves() {
    const Data& data = *Data::self;
    if (data.isDirectStart || !GamePanel::self) return;
    ChapterMgr& chapters = *ChapterMgr::self;
    if (data.endlessMode) {
        // Endless mode counts against the waves of this room, the rescue chapters against the
        // number that the chapter asks for; other chapters show nothing.
        if (enemyCreateType == EnemyCreatType::Lock)
            GamePanel::self->showAnimalWavesNear(chapters.CurResucedEnemyWaveNum,
                                                 EnemyWaves.Count());
    } else if (chapters.CurChapterType() == ChapterTargetType::Resuce_Animal_Mode) {
        GamePanel::self->showAnimalWavesNear(chapters.CurResucedEnemyWaveNum,
                                             chapters.Chapter()->resuceAnimalModeNums);
    }
}
