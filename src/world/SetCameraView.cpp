/*
 * Turns contacts with the hero, and objects being shown, into effects on the camera and on time.
 * The two triggers fire once; OnShow arms SetCameraView again, but not ColliderCameraLook.
 * ChangeBlackCamera and ChangeInCameraMove set up their timers in OnShow and work them off in
 * OnFrame, so each showing starts from the beginning.
 */
#include "world/SetCameraView.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "core/Tool.h"
#include "enemies/rooms/SceneEnemyCreat.h"
#include "engine/Clock.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND(SetCameraView, Component) {
    FIELDS(isDefault, CameraSetDeepth, CameraSetWide, CameraSetHeigh, ViewTm);
}
BIND(ColliderCameraLook, Component) {
    FIELDS(target, addPos, targetRot, delayTm, stayTm, goTm, backTm, lookAC, stopPlayerTF,
           sceneEnemy);
}
BIND(ShakeCamera, Component) {
    FIELD(shakeType);
}
BIND(SlowMotion, Component) {
    FIELD(keepTm);
}
BIND_ENUM(ChangeBlackCamera::DestroyType, Null, Hide, RecycleOrDestroy)
BIND_RECORD(ChangeBlackCamera::Step) {
    FIELDS(delayTime, isShow);
}
BIND(ChangeBlackCamera, Component) {
    FIELDS(steps, destroyType);
}
BIND(ChangeInCameraMove, Component) {
    FIELDS(delayStartTime, nextDelayTime, moveSpeed, myWidth);
}

void SetCameraView::OnTriggerEnter(Object& other) {
    if (isCollider || !Player::IsHero(other)) return;
    isCollider = true;
    CameraMgr::self->SetCameraMove(isDefault, CameraSetDeepth, CameraSetHeigh, CameraSetWide,
                                   ViewTm);
}

void ColliderCameraLook::OnCreate() {
    // Worked out once, so that the look goes to this place even if the target moves later.
    targetPos = target->ToWorld(addPos);
}

void ColliderCameraLook::OnTriggerEnter(Object& other) {
    if (isColliderOnce || !Player::IsHero(other)) return;
    isColliderOnce = true;
    // The hero waits for it, so that it must come even if this trigger is hidden meanwhile.
    const Ref<ColliderCameraLook> look = *this;
    // The reference is tested when the delay is over, as the component may be gone by then.
    const auto start = [look] {
        if (look) look->Look();
    };
    if (delayTm > 0)
        Tool::SetCoroutine(*Data::self, start, delayTm);
    else
        start();
    // With a negative stayTm the view does not come back, so the hero keeps his controls.
    if (stayTm >= 0) Data::self->controls.steering.Take(Hold::Look);
    if (stopPlayerTF)
        Tool::SetCoroutine(
            *this, [this] { stopPlayerTF->Hide(); }, stayTm);
}

void ColliderCameraLook::Look() {
    if (!CameraMgr::self) return;
    if (lookAC) SoundEffectMgr::self->SetPlayEffectAC(lookAC);
    // The callback holds its own reference to the sleepers and so does not depend on this trigger.
    const Ref<SceneEnemyCreat> sleepers = sceneEnemy;
    CameraMgr::self->MoveToTarget(targetPos, targetRot, stayTm, goTm, backTm, true, [sleepers] {
        if (sleepers) sleepers->ActiveEnemies();
    });
}

void ShakeCamera::OnShow() {
    if (CameraMgr::self) CameraMgr::self->shakeScreen(shakeType);
}

void SlowMotion::OnShow() {
    const Ref<TimeManager> time = Data::self->Get<TimeManager>();
    if (!time) return;
    time->keepTm = keepTm;  // the last one has used it up
    time->DoSlowmotion();
}

void ChangeBlackCamera::OnShow() {
    curStepI = 0;
    // Each delay counts from the step before: delays of 1 and 2 in an object shown at time 10 act
    // at about 11 and 13. Without steps the first frame goes straight to Finish.
    curDelayTime = steps.IsEmpty() ? 0 : steps[0].delayTime + Clock::time;
    isOver = false;
}

void ChangeBlackCamera::OnFrame() {
    if (isOver || Clock::time < curDelayTime) return;
    if (curStepI < steps.Count()) {
        if (CameraMgr::self) CameraMgr::self->SetSkillCamera(steps[curStepI].isShow);
        // Counts from the frame in which the last step ran, so lateness adds up over the steps.
        if (++curStepI < steps.Count()) curDelayTime = steps[curStepI].delayTime + Clock::time;
    }
    if (curStepI >= steps.Count()) Finish();
}

void ChangeBlackCamera::Finish() {
    isOver = true;
    if (destroyType == DestroyType::Hide) object.Hide();
    if (destroyType == DestroyType::RecycleOrDestroy) Pool::SetRecycleOrDestroy(object);
}

void ChangeInCameraMove::OnShow() {
    startDelay = delayStartTime;
    // A limitWidth of 0 means that the view has not been measured; OnFrame does nothing more until
    // it has been.
    nextDelay = limitWidth = 0;
}

void ChangeInCameraMove::OnFrame() {
    startDelay -= Clock::deltaTime;
    if (startDelay > 0) return;
    nextDelay -= Clock::deltaTime;
    if (nextDelay > 0) return;
    const Ref<Camera> camera = Camera::Main();
    // The edges of the view are taken at the object's own distance from the camera, once for each
    // showing.
    if (limitWidth == 0 && camera) {
        const float distance = std::abs(object.Position().x - camera->object.Position().x);
        const auto corners = Tool::GetCorners(camera, distance);
        limitZ = corners[2].z;
        limitWidth = corners[1].z - corners[0].z;
    }
    if (limitWidth == 0) return;
    float z = object.Position().z + moveSpeed * Clock::deltaTime;
    // It must be wholly out of view before it changes sides. With limitZ 0, limitWidth 20, myWidth
    // 2 and a negative speed, it passes -2 and is put at 22.
    const bool isGoneLeft = moveSpeed < 0 && limitZ > z + myWidth;
    const bool isGoneRight = moveSpeed > 0 && z - myWidth > limitZ + limitWidth;
    if (isGoneLeft) z = limitZ + limitWidth + myWidth;
    if (isGoneRight) z = limitZ - myWidth;
    // It waits just outside the far edge for this long before it drifts again.
    if (isGoneLeft || isGoneRight) nextDelay = nextDelayTime;
    object.SetZ(z);
}
