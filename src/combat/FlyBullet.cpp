/*
 * Flies pooled shots and settles what they hit. OnShow rolls the damage, then OnFrame first drops
 * shots that are spent or have lost their hero, next looks for a hit, and moves only if there was
 * none. FlyBullet0 flies straight and gains speed, while FlyBullet1 follows a sine wave whose
 * middle is led to the target's height. Contact through the trigger is a second way to hit, beside
 * the checks in OnFrame.
 */
#include "combat/FlyBullet.h"

#include "bosses/BossFly.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "enemies/land/EnemyDashRoar.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"

BIND(FlyBullet, AimedShot) {
    FIELDS(selfType, moveSpeed, acceleration, spriteTF, hitBiontEffectObj);
}
BIND(FlyBullet0, FlyBullet) {}
BIND(FlyBullet1, FlyBullet) {
    FIELDS(a, b, c, d, isPositive, isLookAt, showLine);
}

void FlyBullet::OnShow() {
    AimedShot::OnShow();
    // Drops the target of an earlier flight, so SetHitTargetBiont has to be called after the shot
    // is shown.
    HitTargetBiont = nullptr;
    // A reused shot would otherwise start with the speed it had gained before.
    curMoveSpeed = moveSpeed;
    // The hero's attack value counts as it is now, not as it is when the shot lands.
    RollAttack();
    SoundEffectMgr::self->SetPlayEffectAC(bornAC);
}

void FlyBullet::OnHide() {
    if (spriteTF) spriteTF->SetLocalRotation({});
}

void FlyBullet::RollAttack() {
    const Data& data = *Data::self;
    if (IsOfHero()) {
        const Ref<Player> hero = data.CurPlayer;
        if (!hero) return;
        const Data::PlayerProperty& row = selfType == SelfType::Player
                                              ? data.PlayerPropertys[hero->DriverI()]
                                              : data.CarPropertys[data.curCarI];
        curAttack = row.RollDamage(static_cast<float>(hero->curAttackVal));
        // Only a roll above the plain attack value is critical: with 100, a roll of 100 is not and
        // 101 is.
        isCirticl = curAttack > hero->curAttackVal;
    } else if (selfType == SelfType::SupportPlane) {
        curAttack = Damage +
                    DamageAddWithLevel * GameDataSave::GetLevel(RoleType::T_Sheep, data.curPlayerI);
    } else {
        // Grows by a fixed amount for each chapter level: Damage 10 and 3 a level make 22 at level
        // 4.
        curAttack = Damage + DamageAddWithLevel * data.GetChapterLv();
        isCirticl = false;
    }
}

bool FlyBullet::IsOrphan() const {
    return IsOfHero() && !Data::self->CurPlayer;
}

void FlyBullet::Spawn(const Ref<Object>& effect, Vector3 place) {
    if (effect) Data::self->objectPool->SetSpawn(effect, place);
}

void FlyBullet::OnTriggerEnter(Object& other) {
    const Ref<Biont> touched = TouchedEnemy(other);
    if (!touched || IsOrphan()) return;
    Hit(*touched);
    if (IsOfHero()) Data::self->CurPlayer->SetAddAnger();
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    // Outside a fight the hero has no target that would show it.
    const Ref<Biont> target = HitTargetBiont;
    Spawn(destroyEffectObj, CanBeHit(target) ? target->GetShootTarPos() : object.Position());
    object.Hide();
}

void FlyBullet0::OnFrame() {
    // Must come first, because HitAsHero uses the current player without a check.
    if (IsExpired() || IsOrphan() || IsOutOfPlay()) return Pool::SetRecycleOrDestroy(object);
    if (IsOfHero()) {
        if (HitAsHero()) return;
    } else if (selfType == SelfType::SupportPlane) {
        if (HitAsSupport()) return;
    } else if (HitAhead(curMoveSpeed)) {
        return End(object.Position());
    }
    object.MoveOwn({0, 0, curMoveSpeed * Clock::deltaTime});
    // Raised after the move, so the first frame still flies at moveSpeed.
    curMoveSpeed += acceleration * Clock::deltaTime;
}

void FlyBullet0::End(Vector3 place) {
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    Spawn(destroyEffectObj, place);
    Pool::SetRecycleOrDestroy(object);
}

bool FlyBullet0::HitAsHero() {
    Player& hero = *Data::self->CurPlayer;
    // Taken anew in each frame, so the shot follows the hero's change of target.
    HitTargetBiont = hero.autoAttackEnemy;
    const Ref<Biont> target = HitTargetBiont;
    if (!target || !ReachesAlongRoad(*target, curMoveSpeed)) return false;
    // A charging ram and a flying boss in its armour stop shots all the same.
    const bool isArmoured =
        target->BeInvincible && (target->Get<EnemyDashRoar>() || target->Get<BossFly>());
    if (!isArmoured && !CanBeHit(target)) return false;
    // Read before Hit, so that the effect's place does not depend on what the blow does to the
    // target.
    const Vector3 aim = target->GetShootTarPos();
    hero.SetAddAnger();
    // Armour takes no damage, yet the shot ends there and the hero still gains anger.
    if (!isArmoured) Hit(*target);
    // On its near side, or it would run out of the star that shines there.
    constexpr float halfBody = 4;
    // Four units back along the flight: an aim at z 100, reached while flying towards positive z,
    // puts the effect at 96.
    End(aim - halfBody * object.Forward());
    return true;
}

bool FlyBullet0::HitAsSupport() {
    const Ref<Biont> target = HitTargetBiont;
    if (!target || !IsAt(*target)) return false;
    const Vector3 aim = target->GetShootTarPos();
    Hit(*target);
    End(aim);
    return true;
}

void FlyBullet1::OnShow() {
    FlyBullet::OnShow();
    prePosV3 = object.Position();
    originY = prePosV3.y;
}

SineWave FlyBullet1::Wave() const {
    // Built from the present originY each time, so a change made by RiseTo shows in the next move.
    // Born at height 10 with d at 2, the shot weaves around 12.
    return {a, b, c, originY + d, isPositive, isLookAt};
}

Vector3 FlyBullet1::GetPos() const {
    return Wave().Next(object, curMoveSpeed + acceleration);
}

void FlyBullet1::OnFrame() {
    if ((isAutoDestroy && IsExpired()) || IsOrphan()) return Pool::SetRecycleOrDestroy(object);
    if (IsOfHero()) {
        if (HitAsHero()) return;
    } else if (HitAhead(curMoveSpeed)) {
        return SetTriggerOperate(object.Position());
    }
    // No time has passed, so there is nothing to move; hits have been looked for all the same.
    if (Clock::deltaTime == 0) return;
    // The acceleration is a fixed extra here and does not build up: 50 and 10 give 60 for the
    // whole flight.
    Wave().Move(object, curMoveSpeed + acceleration);
    if (showLine) ShowWay(object, prePosV3);
}

bool FlyBullet1::HitAsHero() {
    Player& hero = *Data::self->CurPlayer;
    HitTargetBiont = hero.autoAttackEnemy;
    const Ref<Biont> target = HitTargetBiont;
    if (!target || target->isDead || target->BeInvincible) return false;
    const Vector3 way = object.Position() - target->bodyCenterV3;
    const float radius = target->GetCapsuleCollider()->radius;
    // A square around the body's centre, not a circle: with radius 5, offsets of 4 and 4 are still
    // inside.
    const bool isThere = std::abs(way.z) <= radius && std::abs(way.y) <= radius;
    const Vector3 aim = target->GetShootTarPos();
    // Comes before the test for a hit, so the wave is led on in the frames that miss too.
    RiseTo(aim);
    // Once the target is no longer in front the shot counts as a hit at any height, so it can't
    // weave past.
    if (!isThere && !IsFront()) return false;
    Hit(*target);
    if (selfType == SelfType::Player) hero.SetAddAnger();
    SetTriggerOperate(aim);
    return true;
}

// Its middle leads to the target's height, or it would weave below fliers for ever.
void FlyBullet1::RiseTo(Vector3 aim) {
    const float way = std::abs(aim.z - object.Position().z);
    const float step = curMoveSpeed * Clock::deltaTime;
    // Closes the same share of height as of distance, which makes a straight line: from 10 to 30
    // with 100 to go, a step of 5 lifts it to 11. Within the last step it takes the aim's height
    // outright, which also avoids dividing by 0.
    originY = way > step ? Lerp(originY, aim.y, step / way) : aim.y;
}

void FlyBullet1::SetTriggerOperate(Vector3 hitPos) {
    SoundEffectMgr::self->SetPlayEffectAC(hitBiontAC);
    // One effect marks the place that was hit, the other the place where the shot itself ends;
    // Spawn skips one that is not set.
    Spawn(hitBiontEffectObj, hitPos);
    Spawn(destroyEffectObj, object.Position());
    Pool::SetRecycleOrDestroy(object);
}

// Replaces the base's handling: the touched enemy itself gets the effect, and neither anger nor
// sound is added here.
void FlyBullet1::OnTriggerEnter(Object& other) {
    const Ref<Biont> touched = TouchedEnemy(other);
    if (!touched || IsOrphan()) return;
    Hit(*touched);
    if (CanBeHit(touched)) Spawn(destroyEffectObj, touched->GetShootTarPos());
    object.Hide();
}
