/*
 * Flies a bomb in one of two ways: a bow that the Lob sequence steers, or a straight line that
 * OnFrame moves. Bombs for the hero start their bow as they are shown, while the others wait for
 * SetShootTarget to choose. Either flight ends in OnTriggerEnter, which deals the damage, spawns
 * the burst and recycles the bomb.
 */
#include "enemies/bomfar.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "enemies/AimedBullets.h"
#include "enemies/land/Monster5.h"
#include "engine/Clock.h"
#include "engine/physics/Physics.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "player/RabbitBase.h"

BIND(bomfar, Component) {
    FIELDS(beTargetPlayer, bomeffect, MoveSpeed, attackhurtval, attacksadd, attacktype, debuffTm);
    FIELDS(bomAC, flyAC, tarPos, beLine);
}

namespace {
constexpr float lookForGround = 300, depthWithoutGround = 20;
constexpr float steepest = 42, pitchOverWay = 45;  // degrees
constexpr float nearEnough = 0.5f;
}  // namespace

void bomfar::OnShow() {
    beLine = false;
    SoundEffectMgr::self->SetPlayEffectAC(flyAC);
    if (beTargetPlayer) StartLob(Data::self->CurPlayer);
}

void bomfar::SetShootTarget(const Ref<Biont>& parentObj, const Ref<Biont>& targetTF) {
    // A bomb for the hero has set out in OnShow already, and a second start would run two
    // sequences at once.
    if (beTargetPlayer) return;
    const Ref<RabbitBase> member = targetTF ? targetTF->Get<RabbitBase>() : nullptr;
    // targetTF only decides how the bomb flies: a squad member in the sky gets the straight line.
    // The bow goes to whom the thrower is attacking.
    beLine = member && member->isSky;
    if (beLine)
        AimAlongRun(object, member->getbodyCenterV3());
    else
        StartLob(parentObj->attackTargetObj);
}

void bomfar::StartLob(const Ref<Biont>& target) {
    tarPos = object.Position();
    const RayHit ground =
        Physics::Ray(tarPos, -Vector3::up, lookForGround, Data::self->sceneLayerMask);
    // The height comes from the ground below the bomb, not below the target. Without ground within
    // 300, a bomb at height 8 aims at -12.
    tarPos.y = ground ? ground.point.y : tarPos.y - depthWithoutGround;
    // With no living target z stays as it was, and the bomb comes down below its start.
    if (target && !target->isDead) tarPos.z = target->object.Position().z;
    DistanceToTarget = Distance(object.Position(), tarPos);
    isMove = true;
    Run(Lob());
}

// It sets out with its nose up, and levels out on its way.
Sequence bomfar::Lob() {
    while (isMove) {
        const float way = Distance(object.Position(), tarPos);
        // The pitch shrinks with the way that is left: -45 at the start, which the clamp makes
        // -42, then -22.5 at half way and almost none at the end.
        const float pitch = -pitchOverWay * std::min(1.f, way / DistanceToTarget);
        object.LookAt(tarPos);
        object.SetRotation(object.Rotation() *
                           Quaternion::Euler({Clamp(pitch, -steepest, steepest), 0, 0}));
        isMove = way >= nearEnough;
        // The step is capped by the way left, so a fast bomb can't overshoot its place and turn
        // back.
        object.MoveOwn({0, 0, std::min(MoveSpeed * Clock::deltaTime, way)});
        co_await NextFrame();
    }
}

void bomfar::OnFrame() {
    if (beLine) object.MoveOwn({0, 0, MoveSpeed * Clock::deltaTime});
}

void bomfar::OnTriggerEnter(Object& other) {
    const Data& data = *Data::self;
    const bool isFighter = other.layer == data.playerLayer || other.layer == data.RabbitLayer;
    // Other layers don't stop the bomb; it flies on through them.
    if (!isFighter && other.layer != data.sceneLayer) return;
    // The pet hovers before the hero, and would catch every bomb that is meant for him.
    if (beTargetPlayer && other.Get<FollowC>()) return;
    if (isFighter) {
        if (const Ref<Biont> victim = other.Get<Biont>())
            victim->SetReceiveAttack(attackhurtval + data.GetChapterLv() * attacksadd,
                                     Vector3::zero, false, attacktype, debuffTm, false);
        if (monsterFox) monsterFox->SetLaugh();
    }
    if (bomeffect) {
        data.objectPool->SetSpawn(bomeffect, object.Position());
        SoundEffectMgr::self->SetPlayEffectAC(bomAC);
    }
    Pool::SetRecycleOrDestroy(object);
}
