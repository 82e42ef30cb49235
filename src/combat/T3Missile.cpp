/*
 * Flies a missile in phases: it rises to a height, turns to its target by a tween, hovers, then
 * flies straight on. It stays in Rise, keeping pace with the hero, until SetTarget has been called
 * and the turn is over. The target comes from the missile's own search or from T3MissileCreat,
 * which launches a volley with delays and hands out places when the whole volley is up. A missile
 * that searches marks its enemy through BeTrackered, and takes the mark off when it is hidden.
 */
#include "combat/T3Missile.h"

#include "combat/MoveBoint.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND(T3Missile, Component) {
    FIELDS(FlyHeight, StartFlySpeed, EndFlySpeed, rotateTm, stopDelayTM);
    FIELDS(damage, damageAddWithLevel, hurtType, debuffTm, isSetDeadLine);
    FIELDS(BeTrackerTarget, DeadEffect, DeadAudioClip, isGroundDead);
}
BIND_RECORD(T3MissileCreat::Spawn) {
    FIELDS(Objs, delayTime, addPointLocalV3);
}
BIND(T3MissileCreat, Component) {
    FIELDS(spawns, CreatRotate, skyWaitTm);
}

namespace {
constexpr float heightTolerance = 0.5f;

// Ground enemies come before flying ones in the result, and TargetOf's indices count in that
// order.
template <class Fits>
List<Ref<Biont>> Enemies(Fits&& fits) {
    List<Ref<Biont>> found;
    for (const LiveList<Biont>* list :
         {&Data::self->curGroundEnemyBionts, &Data::self->curSkyEnemyBionts})
        for (const Ref<Biont>& enemy : *list)
            if (fits(*enemy)) found.Add(enemy);
    return found;
}
}  // namespace

void T3Missile::OnShow() {
    isSetTarget = isFindTarget = isRotate = false;
    TargetPos = {};
    curStopDelyTM = stopDelayTM;
    // The height counts from where the missile is shown: at y 1.5 with FlyHeight 4 it makes for
    // 5.5, and Rise is content within heightTolerance, from 5 to 6.
    tempFlyHigh = object.Position().y + FlyHeight;
    damageValue =
        damage + damageAddWithLevel * GameDataSave::GetLevel(RoleType::T_Car, Data::self->curCarI);
    ReleaseTarget();
}

void T3Missile::OnHide() {
    ReleaseTarget();
    // The turn would go on in its next flight.
    Tween::StopAll(object);
}

void T3Missile::ReleaseTarget() {
    // Without this the enemy would still count as taken, and later searches would pass it over.
    if (TargetEnemy) TargetEnemy->BeTrackered = false;
    TargetEnemy = nullptr;
}

void T3Missile::SetTarget(Vector3 target, int) {
    TargetPos = target;
    isSetTarget = true;
}

void T3Missile::SetStopDelayTM(float stoptm, bool) {
    // The running countdown is set along with the stored time, so the change also reaches a
    // missile that is already shown. The stored time stays for its next flight.
    curStopDelyTM = stopDelayTM = stoptm;
}

void T3Missile::OnFrame() {
    if (!CameraMgr::self || !CameraMgr::self->IsInCameraView(object.Position().z))
        return Pool::SetRecycleOrDestroy(object);
    if (!isRotate) return Rise();
    if (curStopDelyTM > 0) {
        curStopDelyTM -= Clock::deltaTime;
        FollowHero();
        // The target place is fixed while the missile moves along with the hero, so the pitch is
        // worked out again each frame. Zero stands for no target and leaves the angle alone.
        if (TargetPos != Vector3::zero) object.SetEulerAngles({PitchTo(object, TargetPos), 0, 0});
        return;
    }
    // From here on nothing steers it: it flies along the direction it had when the hover ended.
    object.MoveOwn({0, 0, EndFlySpeed * Clock::deltaTime});
}

void T3Missile::Rise() {
    if (std::abs(object.Position().y - tempFlyHigh) > heightTolerance) {
        // In one long frame it must not rise past the height.
        const float left = std::abs(tempFlyHigh - object.Position().y);
        // The step goes along the missile's own forward axis. At speed 30 a frame of 0.1 s would
        // give 3, but with 1.2 left it moves 1.2.
        object.MoveOwn({0, 0, std::min(StartFlySpeed * Clock::deltaTime, left)});
    } else {
        // The search comes first because it calls SetTarget, so the turn can start in the same
        // frame. isFindTarget keeps the turn from being started again while it runs.
        if (BeTrackerTarget) CheckTrackerTarget();
        if (isSetTarget && !isFindTarget) {
            AimTarget();
            isFindTarget = true;
        }
    }
    FollowHero();
}

void T3Missile::FollowHero() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (hero && hero->isMove) object.Move({0, 0, hero->curMoveSpeed * Clock::deltaTime});
}

void T3Missile::AimTarget() {
    Tween::TurnTo(object, {PitchTo(object, TargetPos), 0, 0}, rotateTm).OnDone([this] {
        isRotate = true;
    });
}

void T3Missile::CheckTrackerTarget() {
    if (TargetEnemy) return;
    List<Ref<Biont>> candidates = Enemies([](const Biont&) { return true; });
    // Going backwards keeps the remaining indices valid after RemoveAt.
    for (int i = candidates.Count() - 1; i >= 0; --i) {
        const Biont& enemy = *candidates[i];
        // The count shrinks as the loop removes enemies, so marks alone never leave fewer than
        // two: of four marked enemies in view, the last two are removed and the first two stay.
        const bool isTaken = enemy.BeTrackered && candidates.Count() > 2;
        if (!enemy.GetBeInCamera() || enemy.isDead || isTaken) candidates.RemoveAt(i);
    }
    // An empty search still sets a target, so the missile turns and goes on instead of waiting at
    // its height.
    if (candidates.IsEmpty()) return SetTarget(Vector3::zero);
    const Ref<Biont> enemy = candidates[Random::game.Below(0, candidates.Count())];
    TargetEnemy = enemy;
    enemy->BeTrackered = true;
    // This is the body's centre at this moment. The missile doesn't follow the enemy if it moves
    // away later.
    SetTarget(enemy->getbodyCenterV3());
}

void T3Missile::SpawnDeadEffect() const {
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, object.Position());
}

void T3Missile::OnTriggerEnter(Object& other) {
    if (other.layer == Data::self->sceneLayer && isGroundDead) return SpawnDeadEffect();
    if (other.layer != Data::self->enemyLayer) return;
    const Ref<Biont> enemy = other.Get<Biont>();
    // Other enemies in the way are flown through without harm. The local reference is still needed
    // below, since OnHide clears TargetEnemy.
    if (!enemy || TargetEnemy != enemy.Get()) return;
    SpawnDeadEffect();
    Pool::SetRecycleOrDestroy(object);
    enemy->SetReceiveAttack(damageValue, Vector3::zero, false, hurtType, debuffTm, isSetDeadLine);
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
}

void T3MissileCreat::OnShow() {
    CreatBullet.Clear();
    launchedCount = 0;
    isAlreadSetTarget = false;
    for (int i = 0; i < spawns.Count(); ++i) {
        // A negative delay is raised to 0 and launches at once. Left negative, it would match
        // neither this test nor the countdown, and the volley would wait for it forever.
        spawns[i].curDelayTime = std::max(spawns[i].delayTime, 0.f);
        if (spawns[i].curDelayTime == 0) SetSpawn(spawns, i);
    }
}

void T3MissileCreat::SetCheckDelaySpawn() {
    for (int i = 0; i < spawns.Count(); ++i) {
        // Zero or less means already launched, which keeps a missile from being launched twice.
        if (spawns[i].curDelayTime <= 0) continue;
        spawns[i].curDelayTime -= Clock::deltaTime;
        if (spawns[i].curDelayTime <= 0) SetSpawn(spawns, i);
    }
    if (isAlreadSetTarget || launchedCount < spawns.Count()) return;
    isAlreadSetTarget = true;
    Run(SetBulletTarget());
}

void T3MissileCreat::SetSpawn(const List<Spawn>& launched, int index) {
    const Spawn& spawn = launched[index];
    CreatBullet.Add(
        *Data::self->objectPool->SetSpawn(spawn.Objs, object.Position() + spawn.addPointLocalV3,
                                          object.Rotation() * Quaternion::Euler(CreatRotate)));
    ++launchedCount;
}

int T3MissileCreat::TargetOf(int missile, int enemyCount) {
    // Two enemies get missiles in pairs: 0 and 1 fly at the first, 2 and 3 at the second.
    // Otherwise the first round goes forwards and later ones backwards: with three enemies,
    // missiles 0 to 5 take 0, 1, 2, 2, 1, 0. enemyCount must not be 0, because of the remainder.
    if (enemyCount == 2) return missile / 2 % 2;
    return missile < enemyCount ? missile : enemyCount - 1 - (missile - enemyCount) % enemyCount;
}

Sequence T3MissileCreat::SetBulletTarget() {
    co_await Seconds(skyWaitTm);
    // The enemies are looked up after the wait, so the volley is shared among those in view now,
    // not at launch.
    const List<Ref<Biont>> enemies =
        Enemies([](const Biont& enemy) { return enemy.GetBeInCamera(); });
    int number = 0;
    for (const Ref<Object>& missile : CreatBullet) {
        // With nobody in view, a place one unit ahead at the missile's own height lets it turn and
        // fly on.
        const Vector3 place = enemies.IsEmpty()
                                  ? missile->Position() + Vector3::forward
                                  : enemies[TargetOf(number, enemies.Count())]->object.Position();
        missile->Get<T3Missile>()->SetTarget(place, number);
        ++number;
    }
}
