#include "framework/QuesselParts.h"

#include "engine/picture/Camera.h"
#include "engine/picture/Shape.h"
#include "engine/screens/Text.h"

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
}
BIND(QuesselUVAnim, Component) {
    FIELDS(animMaterial, offsetSpeed, offsetMin, offsetMax);
}

void QuesselFPS::OnFrame() {
    ++count;
    time += Clock::deltaTime;
    if (time < 0.5f) return;
    if (const Ref<Text> label = Get<Text>()) label->text = "FPS: " + std::to_string(count * 2);
    count = 0;
    time -= 0.5f;
}

void QuesselLookAt::OnFirstFrame() {
    if (!target && Camera::Main()) target = Camera::Main()->object;
    if (!target) SetOn(false);
}

void QuesselLookAt::OnFrame() {
    if (target) object.LookAt(target->Position());
}

void QuesselMonoRotation::OnCreate() {
    rotCurr = object.LocalEulerAngles();
}

void QuesselMonoRotation::Rest(Vector3 localVec) {
    rotCurr = localVec;
    object.SetLocalEulerAngles(rotCurr);
}

void QuesselMonoRotation::OnFrame() {
    Rest(rotCurr + rotSpeed * Clock::deltaTime);
}

void QuesselRenderQueue::OnFirstFrame() {
    if (autoPlay) SetQueue();
}

void QuesselRenderQueue::SetQueue() {
    const std::vector<Ref<Shape>> shapes = object.GetAll<Shape>();
    if (shapes.empty()) Log::Error("当前对象找不到 渲染对象");
    for (const Ref<Shape>& shape : shapes) shape->order = renderQueueBase;
}

void QuesselUVAnim::OnFirstFrame() {
    const Ref<Shape> shape = Get<Shape>();
    if (!animMaterial && shape) animMaterial = shape->material;
    if (animMaterial)
        defOffset = animMaterial->offset;
    else
        SetOn(false);
}

float QuesselUVAnim::GetOffset(float offsetVal, float min, float max) {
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
