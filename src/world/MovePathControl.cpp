/*
 * Takes a flyer through a list of paths. SetPathControl gets a copy of the present path from the
 * pool and starts its PathController; FollowPath then carries that object's movement over to the
 * flyer frame by frame, and the end callback leads through StartNextPath to the next link. Markers
 * report through ReachPoint, which can change the flyer's state and hold the path.
 */
#include "world/MovePathControl.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "world/MoveTracker.h"
#include "world/PathController.h"
#include "world/PathPointItem.h"

BIND_RECORD(AddMovePath) {
    FIELDS(movePath, startAngle, moveSpeed, BeRotationTargetPath);
}
BIND(MovePathControl, Component) {
    FIELDS(movePath, movePathI, beTargetDead);
}

void MovePathControl::OnCreate() {
    myObjBase = Get<ObjectBase>();
}

void MovePathControl::OnShow() {
    movePathI = 0;
    moveSpeed = 0;
    beTargetDead = isOnPath = false;
}

void MovePathControl::OnHide() {
    SetEndTracker();
    SetPathEnd();
}

// movePathI isn't reset here but in OnShow, so the object has to be shown before this is called.
void MovePathControl::SetInit(const List<AddMovePath>& paths) {
    movePath = paths;
    SetPathEnd();
    SetPathControl();
}

void MovePathControl::SetPathControl() {
    // A path that is missing must not keep the flyer in play for ever.
    while (movePathI < movePath.Count() && !movePath[movePathI].movePath) {
        Log::Warning("小怪路径为空，请检查");
        ++movePathI;
    }
    if (movePathI >= movePath.Count()) return myObjBase->SetDisappear();
    const AddMovePath& link = movePath[movePathI];
    moveSpeed = link.moveSpeed;
    object.SetLocalScale({1, 1, link.BeRotationTargetPath ? -1.f : 1.f});
    // The path is laid at the centre of the capsule, and FollowPath takes the same centre off
    // again when it first places the flyer.
    path = Data::self->pathPool->SetSpawn(link.movePath,
                                          object.Position() + myObjBase->capsuleColliderCenterV3,
                                          Quaternion::Euler(link.startAngle));
    curPathCon = path->GetInChildren<PathController>();
    curPathCon->SetTargetParent(object, link.BeRotationTargetPath);
    curPathCon->SetStartPathMove();
    curPathCon->SetOnEndCallback([this] { StartNextPath(); });
    curPathCon->SetOnPointCallBack([this](const PathPointItem& point) { ReachPoint(point); });
}

void MovePathControl::OnFrame() {
    if (beTargetDead) return;
    if (myObjBase->isDead) return SetTargetDead();
    if (curPathCon)
        FollowPath();
    else if (movePathCon)
        movePathCon->Update();
    // Comes on top of what the path or movePathCon did, and goes on while the path is held.
    if (moveSpeed != 0) object.Move({0, 0, moveSpeed * Tool::deltaTime});
}

void MovePathControl::FollowPath() {
    const Vector3 place = curPathCon->object.Position();
    // Later frames add the path's step instead of taking its place, so that the drift from
    // moveSpeed isn't overwritten: a path step of 2 and a drift of 1 the same way move the flyer
    // by 3.
    if (isOnPath)
        object.Move(place - lastPathPos);
    else
        object.SetPosition(place - myObjBase->capsuleColliderCenterV3);
    isOnPath = true;
    lastPathPos = place;
    if (curPathCon->BeRotationTargetPath)
        object.SetLocalEulerAngles(curPathCon->object.LocalEulerAngles());
}

void MovePathControl::StartNextPath() {
    SetPathEnd();
    ++movePathI;
    SetPathControl();
}

void MovePathControl::ReachPoint(const PathPointItem& point) {
    if (point.BeChangeAni) ChangeState(point.changeAnimaType);
    if (point.BeSpecialDialogAni) myObjBase->SetDialogAni();
}

void MovePathControl::ChangeState(const ChangeAnimaType& change) {
    myObjBase->SetPathState(change);
    // A boss lets its path go on when it is through.
    using enum ObjectBase::StateEnum;
    if (change.bossState == Attack || change.bossState == Happy || change.bossState == AttackStart)
        SetStop(true);
}

void MovePathControl::SetStop(bool stop) {
    if (curPathCon) curPathCon->SetStop(stop);
}

// Also called when there is no path, by SetInit and OnHide, so path may be null here.
void MovePathControl::SetPathEnd() {
    SetActive(path, false);
    path = nullptr;
    curPathCon = nullptr;
}

// beTargetDead holds until OnShow, and OnFrame does nothing while it is set.
void MovePathControl::SetTargetDead() {
    SetPathEnd();
    beTargetDead = true;
}
