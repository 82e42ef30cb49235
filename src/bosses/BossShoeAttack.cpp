/*
 * Launches a boss's shots and moves them until they go back to the pool. A shot picks its course
 * when it is shown: gas lingers for a set time and hurts by touch, a shot with a flight time
 * follows a bow, and one without flies at the target frame by frame. The target is the place where
 * the hero stood at that moment, so he can still get out of the way. Flying shots end in Burst,
 * the gas by its timer.
 */
#include "bosses/BossShoeAttack.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "player/Player.h"

BIND_ENUM(BossShoeAttack::Kind, Gas, Lobbed)
BIND(BossShoeAttack, Component) {
    FIELDS(bullets, gas, firePoint1, firePoint2);
    CALL(Launch);
}
BIND_ENUM(PigShoeBullet::BulletType, 毒气, 垃圾, 蛋)
BIND(PigShoeBullet, Component) {
    FIELDS(type, DeadEffect, DeadAudioClip, bornAudioClip, baseDamage, addDamage, hurtType);
    FIELDS(MoveTm, MoveDistanceY, MoveSpeed, shootAngle, fixPos, exitTime, hurtInterval, targetPos);
}

namespace {
constexpr float timeToPoison = 0.6f;
}  // namespace

void BossShoeAttack::StartAttack(Kind type, float delay) {
    Tool::SetCoroutine(
        *this, [this, type] { Launch(type); }, delay);
}

void BossShoeAttack::Launch(Kind type) {
    const bool isGas = type == Kind::Gas;
    const Ref<Object> shot = isGas ? gas : bullets[Random::game.Below(0, bullets.Count())];
    Data::self->objectPool->SetSpawn(shot, (isGas ? firePoint1 : firePoint2)->Position());
}

void PigShoeBullet::OnShow() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    // A pooled shot must not be pulled along by tweens of an earlier flight.
    Tween::StopAll(object);
    targetPos = hero->object.Position();
    // Puts the shot into the hero's lane at once; the bow then has only height and depth to cover.
    object.SetX(targetPos.x);
    // A base of 20 with 5 added for each level gives 35 at chapter level 3.
    curDamage = baseDamage + Data::self->GetChapterLv() * addDamage;
    hurtTime = 0;
    SoundEffectMgr::self->SetPlayEffectAC(bornAudioClip);
    if (type == BulletType::毒气)
        Tool::SetCoroutine(
            *this, [this] { Pool::SetRecycleOrDestroy(object); }, exitTime);
    else if (MoveTm > 0)
        Lob();
    else
        Run(ShootGarbage());
}

void PigShoeBullet::SetTarget(const Object& tar) {
    targetPos = tar.Position();
}

void PigShoeBullet::OnHide() {
    // Ends the loop of ShootGarbage at its next check.
    isMove = false;
    Tween::StopAll(object);
}

// Up and down share the time by their length. It rises above a hero who stands higher, too.
void PigShoeBullet::Lob() {
    isMove = true;
    const float start = object.Position().y;
    // From height 2 to a target at 0 with MoveDistanceY 4, the top is 6: 4 up and 6 down. A MoveTm
    // of 1 second splits into 0.4 and 0.6.
    const float top = std::max(start, targetPos.y) + MoveDistanceY;
    const float up = top - start, down = top - targetPos.y;
    const float timeUp = MoveTm * up / (up + down);
    // Depth runs evenly over the whole time while height takes its two parts, so both arrive
    // together.
    Tween::MoveZTo(object, targetPos.z, MoveTm).Ease(Ease::Linear);
    Tween::MoveYTo(object, top, timeUp).OnDone([this, time = MoveTm - timeUp] {
        Tween::MoveYTo(object, targetPos.y, time).Ease(Ease::InQuad).OnDone([this] { Burst(); });
    });
}

Sequence PigShoeBullet::ShootGarbage() {
    constexpr float steepest = 42;
    const auto wayLeft = [this] { return Distance(object.Position() + fixPos, targetPos); };
    const float wholeWay = wayLeft();
    for (isMove = true; isMove; co_await NextFrame()) {
        const float way = wayLeft();
        const float step = MoveSpeed * Clock::deltaTime;
        // Bursts as soon as the next step would reach the target, so a fast shot cannot fly past
        // it. This also ends a shot that starts on its target before the division below.
        if (way <= step) co_return Burst();
        // The nose sinks as the way shrinks. With a shootAngle of 60 it is held at 42 until 70% of
        // the way is left, is 30 at half, and nears 0 at the end.
        const float rise = std::clamp(shootAngle * way / wholeWay, -steepest, steepest);
        object.LookAt(targetPos);
        object.SetRotation(object.Rotation() * Quaternion::Euler({-rise, 0, 0}));
        object.MoveOwn({0, 0, step});
    }
}

void PigShoeBullet::OnPhysicsStep() {
    // The tweens of a bow change only the shot's place, so its direction has to be set here.
    if (isMove) object.LookAt(targetPos);
}

void PigShoeBullet::OnTriggerEnter(Object& other) {
    const Data& data = *Data::self;
    const bool isFighter = other.layer == data.playerLayer || other.layer == data.RabbitLayer;
    const Ref<Biont> victim = isFighter ? other.Get<Biont>() : nullptr;
    if (type != BulletType::毒气) {
        if (!isFighter && other.layer != data.sceneLayer) return;
        if (victim) victim->SetReceiveAttack(curDamage, Vector3::zero, false, hurtType, 0, false);
        Burst();
    } else if (isFighter) {
        // The first touch hurts after a delay and carries the shot's own hurt type; the later ones
        // in OnTriggerStay carry none. The victim may be gone by then, so it is tested again.
        hurtTime = 0;
        const auto poison = [this, victim = Live<Biont>(victim)] {
            if (victim) Poison(*victim, hurtType);
        };
        Tool::SetCoroutine(*this, poison, timeToPoison);
    }
}

void PigShoeBullet::OnTriggerStay(Object& other) {
    // Only what is on the player's layer is hurt again and again; the other fighters feel just the
    // first touch.
    if (type != BulletType::毒气 || other.layer != Data::self->playerLayer) return;
    if (hurtTime < hurtInterval) {
        hurtTime += Clock::deltaTime;
        return;
    }
    hurtTime = 0;
    if (const Ref<Biont> victim = other.Get<Biont>()) Poison(*victim, HurtType::NON);
}

void PigShoeBullet::OnTriggerExit(Object& other) {
    if (other.layer == Data::self->playerLayer) hurtTime = 0;
}

void PigShoeBullet::Burst() {
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, object.Position());
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    Pool::SetRecycleOrDestroy(object);
}

// The hero has a lid on his car.
void PigShoeBullet::Poison(Biont& victim, HurtType effect) const {
    // The half is a whole number: 25 becomes 12 for the hero, while others take all 25.
    const bool isHero = Data::self->CurPlayer.Get() == &victim;
    victim.SetReceiveAttack(isHero ? curDamage / 2 : curDamage, Vector3::zero, false, effect, 0,
                            false);
}
