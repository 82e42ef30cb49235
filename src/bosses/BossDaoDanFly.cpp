/*
 * Flies a missile upwards and turns it into a bomb. The tilt has to finish before it flies, while
 * the time to the bomb runs from the moment it is shown. Mark stores the place that Drop uses
 * later, so the victim can still get away in between.
 */
#include "bosses/BossDaoDanFly.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Camera.h"
#include "player/FollowC.h"
#include "player/Player.h"

BIND(BossDaoDanFly, Component) {
    FIELDS(DeviationNum, rotateTm, moveSpeed, acceleration, DelayCreatBoom, hongYangPing,
           hongYangSign);
}

void BossDaoDanFly::OnShow() {
    // Reset at each showing, since a recycled missile still carries the state of its last flight.
    isCreatSign = isCanFly = false;
    curMoveSpeed = moveSpeed;
    Tween::TurnTo(object, object.EulerAngles() + Vector3{DeviationNum, 0, 0}, rotateTm)
        .OnDone([this] { isCanFly = true; });
    Tool::SetCoroutine(
        *this, [this] { Drop(); }, DelayCreatBoom);
}

void BossDaoDanFly::OnFrame() {
    if (!isCanFly) return;
    object.MoveOwn({0, 0, curMoveSpeed * Clock::deltaTime});
    // The speed grows by the frame's time: from 10 with an acceleration of 5 it is about 20 after
    // 2 seconds.
    curMoveSpeed += acceleration * Clock::deltaTime;
    const Ref<Camera> eye = Camera::Main();
    if (isCreatSign || !eye) return;
    // The view widens with distance, so its edge is taken at the missile's own depth, measured
    // along x.
    const float depth = std::abs(object.Position().x - eye->object.Position().x);
    if (object.Position().y > Tool::GetCorners(eye, depth)[0].y) Mark();
}

void BossDaoDanFly::Mark() {
    isCreatSign = true;
    const Ref<Biont> victim =
        Data::self->beFlyModel ? Ref<Biont>(FollowC::self) : Ref<Biont>(Data::self->CurPlayer);
    if (victim) dropPos = victim->object.Position();
    Data::self->objectPool->SetSpawn(hongYangSign, dropPos);
}

void BossDaoDanFly::Drop() {
    constexpr float height = 100;
    // If the delay ends before the missile has left the picture, the mark is set now, so the bomb
    // has a place to fall on.
    if (!isCreatSign) Mark();
    Data::self->objectPool->SetSpawn(hongYangPing, dropPos + Vector3{0, height, 0},
                                     Quaternion::Euler({90, 0, 0}));
    Pool::SetRecycleOrDestroy(object);
}
