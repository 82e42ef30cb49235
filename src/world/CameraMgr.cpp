/*
 * Keeps the camera beside its target, at offsets in depth, height and width. OnLateFrame eases
 * towards that place while isCanMove is set and isLockScene is not: scripted moves that must not
 * be disturbed clear the first, and CheckDoors sets the second at the ends of the road. UseView
 * writes the offsets in use and the tweened moves read them, so it has to run before them.
 * MoveToTarget looks elsewhere, and ReturnFromLook comes back to the same offsets.
 */
#include "world/CameraMgr.h"

#include <limits>

#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/picture/Camera.h"
#include "player/Player.h"
#include "ui/hud/GamePanel.h"

BIND_ENUM(ShakeType, shakeType1, shakeType2)
BIND(CameraMgr, Component) {
    FIELDS(doorS, doorE, ShakeScreenCamera);
    FIELDS(ShakeScreenCamera2, SkillCamera, ComeCamera, bossComeCamera, WinCamera);
    FIELDS(Oriheigh, Oriwide, Orideepth, cameraDampSpeed);
    FIELDS(isCanMove, isLockScene, CurDoorSPos, CurDoorEPos, TheCameraZArea);
}

Ref<CameraMgr> CameraMgr::self;

namespace {
constexpr float slackAtEndDoor = 1;
constexpr int usualOrder = -1, orderOfLook = 5;

bool IsEntering(const Ref<Player>& hero) {
    return hero->curStateType == Player::StateEnum::ShowTankCome;
}
}  // namespace

void CameraMgr::OnCreate() {
    self = *this;
    thisCamera = Get<Camera>();
    isCanMove = true;
    if (bossComeCamera) bossComeCamera->Hide();
}

// The scene's offsets come into use before SetDoor, which copies savewide into tempWide. The
// angles are kept so that ReturnFromLook can undo a turn.
void CameraMgr::OnFirstFrame() {
    savedeepth = Orideepth;
    savewide = tempWide = Oriwide;
    saveHeigh = Oriheigh;
    lastPositonV3 = object.Position();
    usualAngles = object.EulerAngles();
    SetDoor(true, {}, {});
}

void CameraMgr::OnFrame() {
    curMoveV3 = isLockScene ? Vector3::zero : object.Position() - lastPositonV3;
    // Goes on while a door holds the camera, so the first step after the release covers one frame
    // and not the whole wait.
    lastPositonV3 = object.Position();
}

void CameraMgr::OnLateFrame() {
    if (!isFindTarget) FindTarget();
    if (!lookTarget || !isCanMove) return;
    // Has to come before the test of isLockScene, because it is also what ends the hold.
    CheckDoors();
    if (isLockScene || Data::self->isGameWin) return;
    // At a damp speed of 10 and a frame of 0.02 seconds this covers a fifth of the distance that
    // is left.
    object.SetPosition(Lerp(object.Position(), lookTarget->Position() + OffsetFromTarget(),
                            cameraDampSpeed * Clock::deltaTime));
}

void CameraMgr::FindTarget() {
    // Somebody may have chosen one already; it begins there all the same.
    if (const Ref<Player> hero = Data::self->CurPlayer; hero && !lookTarget)
        lookTarget = hero->object;
    if (!lookTarget) return;
    isFindTarget = true;
    // The first time it jumps there without easing.
    object.SetPosition(lookTarget->Position() + OffsetFromTarget());
    MeasureView();
}

void CameraMgr::MeasureView() {
    const Corners corners = getCornersPos();
    TheCameraZArea = corners[1].z - corners[0].z;
    TheCameraYArea = corners[0].y - corners[2].y;
}

// At a door the camera waits until the target is back at its usual place in the picture.
void CameraMgr::CheckDoors() {
    const float target = lookTarget->Position().z, own = object.Position().z;
    // With the target beyond a door, a hold stays as it is.
    if (target <= CurDoorSPos.z || target >= CurDoorEPos.z) return;
    const Corners corners = getCornersPos();
    const auto hold = [&](bool isBack) {
        isLockScene = !isBack;
        const Ref<Player> hero = Data::self->CurPlayer;
        tempWide = isBack || !hero ? savewide : own - hero->object.Position().z;
    };
    // With savewide 20 and the camera held at 35, a hero at 10 is 25 behind it and the hold stays;
    // at 15 he is 20 behind and it ends. The end door is the mirror image: there he has to fall
    // back until he is at least 20 behind.
    if (corners[0].z <= CurDoorSPos.z) hold(own - target <= savewide);
    if (CurDoorEPos.z - corners[1].z <= slackAtEndDoor) hold(own - target >= savewide);
}

void CameraMgr::SetDoor(bool isDefault, Vector3 doorSPos, Vector3 doorEPos) {
    CurDoorSPos = isDefault ? doorS->Position() : doorSPos;
    CurDoorEPos = isDefault ? doorE->Position() : doorEPos;
    // No view gets near this limit, so the far end does not hold the camera in the endless run.
    if (isDefault && Data::self->endlessMode) CurDoorEPos.z = std::numeric_limits<float>::max();
    isLockScene = false;
    tempWide = savewide;
}

void CameraMgr::SetCameraMove(bool isDeafult, float deepth, float heigh, float Twide, float tm) {
    if (isDeafult)
        UseView(Orideepth, Oriheigh, Oriwide);
    else
        UseView(deepth, heigh, Twide);
    if (!lookTarget) return;
    isCanMove = false;
    const Ref<Player> hero = Data::self->CurPlayer;
    // The destination below is worked out once, so the hero must not drive off during the move.
    if (hero && !IsEntering(hero)) Data::self->controls.steering.Take(Hold::View);
    Tween::MoveTo(object, lookTarget->Position() + OffsetFromTarget(), tm).OnDone([this] {
        MeasureView();
        isCanMove = true;
        Data::self->controls.steering.Release(Hold::View);
    });
}

void CameraMgr::ReturnToUsualView() {
    UseView(Orideepth, Oriheigh, Oriwide);
    constexpr float untilThere = 1;
    Tool::SetCoroutine(
        *this, [this] { MeasureView(); }, untilThere);
}

void CameraMgr::HoldStretch(float from, float to, float tm) {
    // The width seen grows with the distance, so the length of road is divided by the width at
    // distance 1. If half of that is 0.5, a stretch from 100 to 200 needs a depth of 100. The
    // height grows in the same proportion, which keeps the angle, and the camera's z becomes 150,
    // the middle. Needs a lookTarget.
    const float deepth = (to - from) / (2 * thisCamera->HalfSizeAt(1).x);
    const Vector3 target = lookTarget->Position();
    UseView(deepth, Oriheigh * deepth / Orideepth, (from + to) / 2 - target.z);
    isCanMove = false;
    // Has to precede the new tween, as it stops whatever moves the camera. Unlike in
    // SetCameraMove, the end of this move leaves isCanMove off.
    BreakOffMove();
    Tween::MoveTo(object, target + OffsetFromTarget(), tm).OnDone([this] { MeasureView(); });
}

// Whoever waits for its end is free again.
void CameraMgr::BreakOffMove() {
    Tween::StopAll(object);
    Data::self->controls.steering.Release(Hold::View);
}

void CameraMgr::UseView(float deepth, float heigh, float wide) {
    savedeepth = deepth;
    saveHeigh = heigh;
    // A door changes tempWide alone; savewide is the value to come back to.
    tempWide = savewide = wide;
    isLockScene = false;  // the new view may be away from the door that held it
}

void CameraMgr::MoveToTarget(Vector3 pos, Vector3 rot, float stayTm, float goTm, float backTm,
                             bool isStopCamera, OnMoveEnd moveEndCallBack) {
    if (isStopCamera) isCanMove = false;
    // This order also marks the look for IsLookingAway until ReturnFromLook resets it.
    thisCamera->depth = orderOfLook;
    BreakOffMove();
    Tween::MoveTo(object, pos, goTm).OnDone([this, isStopCamera] {
        if (!isStopCamera) isCanMove = true;
    });
    if (rot != Vector3::zero) Tween::TurnTo(object, rot, goTm);
    // Without a return the order stays raised and moveEndCallBack is not called.
    if (stayTm < 0) return;
    const auto goBack = [=, this] { ReturnFromLook(backTm, moveEndCallBack); };
    // The stay counts from the arrival: with goTm 1 and stayTm 2 the way back begins after 3
    // seconds.
    Tool::SetCoroutine(*this, goBack, stayTm + goTm);
}

void CameraMgr::ReturnFromLook(float backTm, OnMoveEnd moveEndCallBack) {
    const Ref<Player> hero = Data::self->CurPlayer;
    const Vector3 place = hero ? hero->object.Position() : lookTarget->Position();
    Tween::TurnTo(object, usualAngles, backTm);
    Tween::MoveTo(object, place + Vector3{savedeepth, saveHeigh, savewide}, backTm)
        .OnDone([this, moveEndCallBack] {
            isCanMove = true;
            Data::self->controls.steering.Release(Hold::Look);
            // Runs before the order is reset, so IsLookingAway still says true inside it.
            if (moveEndCallBack) moveEndCallBack();
            thisCamera->depth = usualOrder;
        });
}

bool CameraMgr::IsLookingAway() const {
    return thisCamera->depth != usualOrder;
}

void CameraMgr::shakeScreen(ShakeType shakeType) {
    const Ref<Object>& shake =
        shakeType == ShakeType::shakeType2 ? ShakeScreenCamera2 : ShakeScreenCamera;
    if (shake) shake->Show();
}

void CameraMgr::SetSkillCamera(bool isShow) {
    if (SkillCamera) SkillCamera->SetActive(isShow);
}

void CameraMgr::StartComeCamera(bool isShow) {
    if (ComeCamera) ComeCamera->SetActive(isShow);
}

void CameraMgr::ShowWin(Vector3 hero) {
    // It reports the win once more, which would be the next wave's in the endless run.
    if (!WinCamera || Data::self->endlessMode) return;
    constexpr float untilLastBlast = 0.5f;  // has been seen
    const auto show = [this, hero] {
        Data::self->objectPool->SetSpawn(WinCamera, hero);
        // The bars stand where the level's own eye sees their owners.
        Data::self->isNonShowHpTF = true;
        if (GamePanel::self) GamePanel::self->ClearStage();
    };
    Tool::SetCoroutine(*this, show, untilLastBlast);
}

bool CameraMgr::IsInCameraView(float posZ) {
    return IsInCameraView3(posZ, 0);
}

bool CameraMgr::IsInCameraView2(float posY) {
    const Corners corners = getCornersPos();
    return corners[2].y <= posY && posY <= corners[0].y;
}

bool CameraMgr::IsInCameraView3(float posZ, float width) {
    const Corners corners = getCornersPos();
    // A view from 0 to 100 with a width of 10 accepts 10 to 90, both limits included.
    return corners[0].z + width <= posZ && posZ <= corners[1].z - width;
}

CameraMgr::Corners CameraMgr::GetCorners(float distance) {
    const Corners corners = Tool::GetCorners(thisCamera, distance);
    // Written by each call, so it belongs to the distance asked for last, not necessarily to
    // savedeepth.
    AreaLeftPos = {corners[2].y, corners[0].z};
    return corners;
}
