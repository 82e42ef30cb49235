/*
 * cameraMove carries out the current move in each late frame, and setCameraMoveChange is where a
 * move begins: it resets the clock, sets the background flowing and starts the way in or out.
 * Timed moves hand over through EndAfter: QUICK to BACK to NOMAL, MOVEIN to NONE, and MOVEOUT to
 * NOMAL.
 */
#include "garage/CameraChange.h"

#include "engine/animation/Tween.h"
#include "ui/UiMgr.h"
#include "world/ChangeMaterialOffest.h"

BIND_ENUM(CameraMoveType, NONE, NOMAL, QUICK, BACK, MOVEIN, MOVEOUT)
BIND(CameraChange, Component) {
    FIELDS(cameraTF, cameraPosInit, cameraPosUpdate, cameraPosUpdateFor43, backBGOffect,
           backBGOffectMoveX, backBGOffectMoveY);
    FIELDS(nomalSpeed, quickSpeed, quickTime, backSpeed, backTime, moveAngleSpeed, moveTime,
           cameraMoveType);
    CALL(setCameraMoveChange);
}

namespace {
void Spin(Object& object, float speed) {
    object.SetEulerAngles(object.EulerAngles() + Vector3{0, speed * Clock::deltaTime, 0});
}
}  // namespace

// Without a UiMgr the picture counts as wide.
Ref<Object> CameraChange::CloseUp() const {
    const bool isWide = !UiMgr::self || UiMgr::self->isOriresolution;
    return isWide ? cameraPosUpdate : cameraPosUpdateFor43;
}

// It looks there as it did the first time.
void CameraChange::PutCamera(const Object& place, std::optional<Quaternion>& turn) {
    // Each place has its own remembered turn, taken at the first use. MOVEIN and MOVEOUT spin the
    // camera itself, and this undoes what they leave behind.
    if (!turn) turn = cameraTF->LocalRotation();
    cameraTF->SetPosition(place.Position());
    cameraTF->SetLocalRotation(*turn);
}

void CameraChange::cameraMove() {
    switch (cameraMoveType) {
        case CameraMoveType::NONE:
            break;
        case CameraMoveType::NOMAL:
            if (!turnAtHome) turnAtHome = cameraTF->LocalRotation();
            Spin(object, nomalSpeed);
            PutCamera(*cameraPosInit, turnAtHome);
            break;
        // At 90 degrees a second for 2 seconds this makes about half a round before BACK takes
        // over.
        case CameraMoveType::QUICK:
            Spin(object, quickSpeed);
            EndAfter(quickTime, CameraMoveType::BACK);
            break;
        case CameraMoveType::BACK:
            Spin(object, backSpeed);
            EndAfter(backTime, CameraMoveType::NOMAL);
            break;
        case CameraMoveType::MOVEIN:
            Spin(*cameraTF, moveAngleSpeed);
            EndAfter(moveTime, CameraMoveType::NONE);
            break;
        case CameraMoveType::MOVEOUT:
            Spin(*cameraTF, -moveAngleSpeed);
            EndAfter(moveTime, CameraMoveType::NOMAL);
            break;
    }
}

void CameraChange::EndAfter(float time, CameraMoveType next) {
    startTime += Clock::deltaTime;
    if (startTime < time) return;
    // The next move is set before the action runs, so an action that chooses another move has the
    // last word. It is emptied first, so it can set a new one for later. After QUICK it runs when
    // BACK starts, not when that ends.
    setCameraMoveChange(next);
    if (const auto action = std::exchange(backAction, nullptr)) action();
}

void CameraChange::setCameraMoveChange(CameraMoveType type) {
    cameraMoveType = type;
    // Each move gets its full time, even if it breaks off another.
    startTime = 0;
    const bool isMoving = type != CameraMoveType::NONE;
    if (backBGOffect)
        backBGOffect->setMove(isMoving ? backBGOffectMoveX : 0, isMoving ? backBGOffectMoveY : 0);
    // Standing still puts the camera up close at once; after MOVEIN this also sets the exact end
    // of the way.
    if (!isMoving) PutCamera(*CloseUp(), turnUpClose);
    if (type == CameraMoveType::MOVEOUT)
        Tween::MoveTo(cameraTF, cameraPosInit->Position(), moveTime);
    if (type == CameraMoveType::MOVEIN) Tween::MoveTo(cameraTF, CloseUp()->Position(), moveTime);
}
