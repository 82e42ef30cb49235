/*
 * Small components that share no state with each other: a frame counter with a pause key, one that
 * faces a target, one that turns, one that sets the drawing order and one that slides a texture.
 * Those that move something scale their step by the frame's time, so the speed does not hang on
 * the frame rate.
 */
#include "framework/QuesselParts.h"

#include "core/TimeScale.h"
#include "engine/Input.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Shape.h"
#include "engine/screens/Text.h"
#include "platform/NativeSide.h"

BIND(QuesselFPS, Component) {}
BIND(QuesselLookAt, Component) {
    FIELD(target);
}
BIND(QuesselMonoRotation, Component) {
    FIELD(rotSpeed);
}
BIND(QuesselRenderQueue, Component) {
    FIELDS(renderQueueBase, autoPlay);
    CALL(SetQueue);
    CALL(GetQueue);
}
BIND(QuesselUVAnim, Component) {
    FIELDS(animMaterial, offsetSpeed, offsetMin, offsetMax);
}

void QuesselFPS::SetPause(bool isPause) {
    // Only a real change reaches TimeScale, so pausing twice counts once.
    if (std::exchange(isPaused, isPause) != isPause) TimeScale::SetPause(isPause);
}

void QuesselFPS::OnFrame() {
    if (NativeSide::isEditor && Input::IsPressed("P")) {
        SetPause(!isPaused);
        if (isPaused) Log::Info("游戏暂停！");
    }
    ++count;
    time += Clock::deltaTime;
    if (time < 0.5f) return;
    // The frames of half a second are doubled: 30 of them show as 60.
    if (const Ref<Text> label = Get<Text>()) label->text = "FPS: " + std::to_string(count * 2);
    count = 0;
    // What is over is kept, so 0.52 leaves 0.02 for the next count.
    time -= 0.5f;
}

void QuesselLookAt::OnFirstFrame() {
    // A target that was set goes before the main camera; with neither, the component turns itself
    // off.
    if (!target && Camera::Main()) target = Camera::Main()->object;
    if (!target) SetOn(false);
}

void QuesselLookAt::OnFrame() {
    if (target) object.LookAt(target->Position());
}

void QuesselMonoRotation::OnCreate() {
    // Turning goes on from the object's own angles instead of jumping to zero.
    rotCurr = object.LocalEulerAngles();
}

void QuesselMonoRotation::Rest(Vector3 localVec) {
    rotCurr = localVec;
    object.SetLocalEulerAngles(rotCurr);
}

void QuesselMonoRotation::OnFrame() {
    // The angles are kept here and not read back, so a rotation set from elsewhere is lost at the
    // next frame; Rest is the way to change it. At a speed of 90, a frame of 0.1 seconds adds 9.
    Rest(rotCurr + rotSpeed * Clock::deltaTime);
}

void QuesselRenderQueue::OnFirstFrame() {
    if (autoPlay) SetQueue();
}

Ref<Material> QuesselRenderQueue::GetMaterial() const {
    const Ref<Shape> shape = Get<Shape>();
    if (!shape)
        Log::Error("当前对象找不到 渲染对象");
    else if (!shape->material)
        Log::Error("当前对象找不到 材质球");
    return shape ? shape->material : nullptr;
}

void QuesselRenderQueue::SetQueue() {
    // A material also proves that there is a shape, which GetQueue relies on when it reads the
    // order.
    if (!GetMaterial()) return;
    for (const Ref<Shape>& shape : object.GetAll<Shape>()) shape->order = renderQueueBase;
    // Called for the line it logs.
    GetQueue();
}

int QuesselRenderQueue::GetQueue() const {
    if (!GetMaterial()) return 0;
    const int queue = Get<Shape>()->order;
    Log::Info("当前序列" + std::to_string(queue));
    return queue;
}

void QuesselUVAnim::OnFirstFrame() {
    const Ref<Shape> shape = Get<Shape>();
    // The material that was set goes first, then that of the shape. With neither, SetMaterial gets
    // null and turns the component off.
    SetMaterial(animMaterial || !shape ? animMaterial : shape->material);
}

void QuesselUVAnim::SetMaterial(const Ref<Material>& material) {
    animMaterial = material;
    SetOn(bool(material));
    // Kept for OnDestroy, since the sliding changes the material itself, which others may use too.
    if (material) defOffset = material->offset;
}

float QuesselUVAnim::GetOffset(float offsetVal, float min, float max) {
    // A step of 1 is a whole repeat of the texture and can't be seen: with a max of 1, 1.02
    // becomes 0.02. One call shifts by one repeat at most.
    return offsetVal > max ? offsetVal - 1 : offsetVal < min ? offsetVal + 1 : offsetVal;
}

void QuesselUVAnim::OnFrame() {
    if (!animMaterial) return;
    const Vector2 moved = animMaterial->offset + offsetSpeed * Clock::deltaTime;
    animMaterial->offset = {GetOffset(moved.x, offsetMin.x, offsetMax.x),
                            GetOffset(moved.y, offsetMin.y, offsetMax.y)};
}

void QuesselUVAnim::OnDestroy() {
    if (animMaterial) animMaterial->offset = defOffset;
}
