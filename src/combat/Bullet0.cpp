/*
 * Runs a shot or hit zone through one showing. SetInit rolls the attack, times the collider and
 * sets speed and lifetime; then OnFrame moves the shot, opens the Loop attack for single frames
 * and ends the flight. Trigger events lead to SetTriggerOperate, which tells targets from scenery,
 * strikes, and plays the sound and effects. Since the object is pooled, whatever belongs to one
 * flight has to be set again when it is shown.
 */
#include "combat/Bullet0.h"

#include "combat/Biont.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/GameProperty.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND_ENUM(Bullet0::SceneAffectMode, Null, Destroy, Stay)
BIND_ENUM(Bullet0::AttackMode, Once, Loop, Collider)
BIND_ENUM(Bullet0::ForceType, RelativeWorld, RelativeSelf, RandomZ)
BIND(Bullet0, Bullet) {
    FIELDS(isAutoDestroy, autoDestroyDelayTime, speed);
    FIELDS(AttackBase, AttackAddWithlevel, beAttackByGameData);
    FIELDS(hurtType, DebuffTm);
    FIELDS(DebuffTmAddWithLevel, isSetDeadLine, isPenetrateTarget, isTrackEnemy, sceneAffectMode);
    FIELDS(attackMode, attackCd);
    FIELDS(triggerDelayTime, isAutoStopTrigger);
    FIELDS(autoStopTriggerTime, forceType, forceV3);
    FIELDS(bornAC, hitBiontAC);
    FIELDS(hitBiontEffectObj, destroyEffectObj);
    FIELDS(beColliderGroundDestroy, isCameraShake, shakeType);
    FIELDS(attack, IsCriticl);
}

namespace {
constexpr float momentOfOnce = 0.1f;  // how long a single hit stays open
}

void Bullet0::OnCreate() {
    Bullet::OnCreate();
    myBoxCollider = Get<BoxCollider>();
}

void Bullet0::OnShow() {
    haseShake = false;
    // The first showing leaves SetInit to OnFirstFrame; later showings, which get no first frame,
    // run it here. Without the flag the first flight could be set up twice, with two rolls and two
    // sets of collider timers.
    if (isStarted) SetInit();
    if (selfType == SelfType::Player && isTrackEnemy) AimAtTarget();
}

void Bullet0::OnFirstFrame() {
    isStarted = true;
    SetInit();
}

void Bullet0::SetInit() {
    SoundEffectMgr::self->SetPlayEffectAC(bornAC);
    RollAttack();
    TimeCollider();
    // A Loop zone starts paused, so OnTriggerStay does nothing until OnFrame opens it.
    curIsPauseAttack = attackMode == AttackMode::Loop;
    curSpeed = speed;
    curAutoDestroyDelayTime = Clock::time + autoDestroyDelayTime;
}

void Bullet0::RollAttack() {
    const Data& data = *Data::self;
    // A roll above the base counts as critical. With AttackBase 10, AttackAddWithlevel 2 and level
    // 5 the base is 20: a roll of 30 is critical, one of 20 is not. The debuff time grows with the
    // level in the same way.
    const auto rollByLevel = [this](RoleType role, int index, const Data::PlayerProperty& row) {
        const int level = GameDataSave::GetLevel(role, index);
        const auto base = static_cast<float>(AttackBase + AttackAddWithlevel * level);
        attack = row.RollDamage(base);
        IsCriticl = static_cast<float>(attack) > base;
        debuffTm = DebuffTm + DebuffTmAddWithLevel * static_cast<float>(level);
    };
    switch (selfType) {
        case SelfType::Player: {
            // What stands in a level is there before its hero.
            const int driverI = data.CurPlayer ? data.CurPlayer->DriverI() : data.curPlayerI;
            // The level is that of curPlayerI, while the row that rolls the damage is the
            // driver's, or curPlayerI's own as long as there is no hero.
            rollByLevel(RoleType::T_Sheep, data.curPlayerI, data.PlayerPropertys[driverI]);
            break;
        }
        case SelfType::Car:
            rollByLevel(RoleType::T_Car, data.curCarI, data.CarPropertys[data.curCarI]);
            break;
        case SelfType::Enemy:
            // Enemies grow with the chapter and do not roll, so their attack is the same for each
            // shot of a chapter.
            attack = AttackBase + AttackAddWithlevel * data.GetChapterLv();
            if (hurtType == HurtType::Stun) debuffTm = DebuffTm;
            break;
        case SelfType::FollowT:
            attack = beAttackByGameData
                         ? data.GetPetProperty().Attack
                         : AttackBase + AttackAddWithlevel *
                                            GameDataSave::GetLevel(RoleType::T_Pet, data.curPetI);
            debuffTm = DebuffTm;
            break;
        // Nothing is rolled: attack, IsCriticl and debuffTm stay as they were set.
        case SelfType::SupportPlane:
            break;
    }
}

// Opens and closes the collider by timers. A Once shot with a delay of 0.5 opens after 0.5 s and
// closes at 0.6 s; the other modes stay open unless isAutoStopTrigger is set.
void Bullet0::TimeCollider() {
    const auto switchAfter = [this](float seconds, bool on) {
        Tool::SetCoroutine(
            *this, [this, on] { myBoxCollider->SetOn(on); }, seconds);
    };
    const bool isOnce = attackMode == AttackMode::Once;
    // Zero means the default delay of 0.1 s; only a negative delay opens the collider at once.
    if (triggerDelayTime == 0) triggerDelayTime = 0.1f;
    if (triggerDelayTime > 0) {
        myBoxCollider->SetOn(false);
        switchAfter(triggerDelayTime, true);
        if (isOnce) switchAfter(triggerDelayTime + momentOfOnce, false);
    } else {
        myBoxCollider->SetOn(true);
        if (isOnce) switchAfter(0, false);
    }
    // Counted from the start of the flight, not from the opening: a delay of 0.5 and a stop time
    // of 2 leave the zone open for 1.5 s.
    if (isAutoStopTrigger) switchAfter(autoStopTriggerTime, false);
}

// Takes the pitch from the line to the target but the yaw from the hero, so the shot tilts up or
// down to the target without turning sideways. With no target it flies the way the hero faces.
void Bullet0::AimAtTarget() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const Ref<Biont> target = hero->autoAttackEnemy;
    if (!target) {
        object.SetRotation(hero->object.Rotation());
        return;
    }
    object.LookAt(target->GetShootTarPos());
    const Vector3 look = object.EulerAngles();
    object.SetEulerAngles({look.x, hero->object.EulerAngles().y, look.z});
}

void Bullet0::OnFrame() {
    if (curSpeed != 0) object.MoveOwn({0, 0, curSpeed * Clock::deltaTime});
    if (attackMode == AttackMode::Loop) {
        // Open for one frame, then paused until attackCd has passed. With attackCd 0.5 and an
        // opening at time 10, the frames before 10.5 are paused and the first one from 10.5 on
        // opens it again.
        curIsPauseAttack = curAttackCdTime > Clock::time;
        if (!curIsPauseAttack) curAttackCdTime = Clock::time + attackCd;
    }
    const bool isExpired = isAutoDestroy && curAutoDestroyDelayTime <= Clock::time;
    const bool isTooLate = Data::self->isGameWin && selfType == SelfType::Enemy;
    // Expiry goes first because subclasses may override Expire; an enemy's shot that is merely too
    // late after the win is hidden without it.
    if (isExpired)
        Expire();
    else if (isTooLate)
        object.Hide();
}

void Bullet0::OnTriggerEnter(Object& other) {
    // Tested before the mode, so the ground ends even a Loop zone, which otherwise ignores whoever
    // enters.
    if (beColliderGroundDestroy && other.layer == Data::self->sceneLayer) {
        EndWithEffect();
        SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    } else if (attackMode != AttackMode::Loop) {
        SetTriggerOperate(other);
    }
}

void Bullet0::OnTriggerStay(Object& other) {
    if (attackMode == AttackMode::Loop && !curIsPauseAttack) SetTriggerOperate(other);
}

void Bullet0::SetTriggerOperate(Object& obj) {
    const Data& data = *Data::self;
    const bool isTarget = obj.layer == attackTargetLayer ||
                          (selfType == SelfType::Enemy && obj.layer == data.RabbitLayer);
    if (isTarget) {
        // Read before the strike, which may move the target or take it out of play; the effect
        // belongs where the hit landed.
        const Vector3 place = obj.Position();
        if (const Ref<Biont> biont = obj.Get<Biont>()) Strike(*biont);
        SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
        Spawn(hitBiontEffectObj, place);
        if (!isPenetrateTarget) EndWithEffect();
    } else if (obj.layer == data.sceneLayer) {
        HitScenery();
    }
    // At most one shake per showing, however many objects are hit; OnShow clears the flag.
    if (!isCameraShake || haseShake || !CameraMgr::self) return;
    haseShake = true;
    CameraMgr::self->shakeScreen(shakeType);
}

void Bullet0::Strike(Biont& target) {
    target.SetReceiveAttack(attack, GetForceV3(), IsCriticl, hurtType, debuffTm, isSetDeadLine);
}

void Bullet0::HitScenery() {
    // Stops the flight only: the shot stays, can still hit, and ends by its lifetime if
    // isAutoDestroy is set.
    if (sceneAffectMode == SceneAffectMode::Stay) curSpeed = 0;
    if (sceneAffectMode == SceneAffectMode::Destroy) EndWithEffect();
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
}

void Bullet0::EndWithEffect() {
    Spawn(destroyEffectObj, object.Position());
    object.Hide();
}

void Bullet0::Spawn(const Ref<Object>& effect, Vector3 place) const {
    if (effect) Data::self->objectPool->SetSpawn(effect, place);
}

// RelativeSelf turns the push with the shot. RandomZ draws only z: a forceV3.z of 3 gives a push
// between -3 and 3 along the road.
Vector3 Bullet0::GetForceV3() const {
    switch (forceType) {
        case ForceType::RelativeWorld:
            return forceV3;
        case ForceType::RelativeSelf:
            return object.DirectionToWorld(forceV3);
        case ForceType::RandomZ:
            return {forceV3.x, forceV3.y, Random::game.Between(-forceV3.z, forceV3.z)};
    }
    return forceV3;
}
