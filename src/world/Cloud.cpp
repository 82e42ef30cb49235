/*
 * Moves clouds along z and wraps each one round between two places given as fractions of the
 * picture's width. The component steps its list once a frame while there is a hero, and each entry
 * keeps its own speed.
 */
#include "world/Cloud.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND_RECORD(CloudMoveClass) {
    FIELDS(cloudObj, originalSpeed, acceleration, fromPosInScreen, toPosInScreen, direction,
           curSpeed);
}
BIND(Cloud, Component) {
    FIELD(cloudData);
}

void CloudMoveClass::Drift() {
    const Ref<Camera> camera = Camera::Main();
    if (!cloudObj || !camera || !CameraMgr::self) return;
    if (curSpeed == 0) curSpeed = originalSpeed;
    const Vector3 at = cloudObj->Position();
    const float passed = CameraMgr::self->curMoveV3.z;
    float z = at.z + direction * curSpeed * Clock::deltaTime - passed;
    curSpeed += acceleration * Clock::deltaTime;

    // Turns a fraction of the width into a world z at the cloud's own depth, which is measured
    // along x. It is worked out each frame because the camera moves.
    const auto edge = [&](float across) {
        const Vector2 screen = Camera::screen;
        const float depth = camera->object.Position().x - at.x;
        return camera->ScreenToWorld({across * screen.x, 0.5f * screen.y, depth}).z;
    };
    const float from = edge(fromPosInScreen), to = edge(toPosInScreen);
    const bool isOver = direction > 0 ? z >= to : z <= from;
    if (isOver) {
        // The speed starts afresh with each crossing, or acceleration would add up from one to the
        // next.
        z = direction > 0 ? from : to;
        curSpeed = originalSpeed;
    }
    cloudObj->SetZ(z);
}

void Cloud::OnFrame() {
    if (!Data::self->CurPlayer) return;
    for (CloudMoveClass& cloud : cloudData) cloud.Drift();
}
