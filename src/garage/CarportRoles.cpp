/*
 * OnCreate puts copies of the figures on their places and notes where the row rests.
 * ShowChangeRoles then chooses a figure and shows its stand, and the move methods slide the whole
 * row, not the single figure. It has to come before a move in, since roleI decides whether the row
 * slides or drops and who greets on arrival.
 */
#include "garage/CarportRoles.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "garage/UICamera.h"
#include "garage/UiRole.h"

BIND(CarportRoles, Component) {
    FIELDS(roleType, uiRoles, rolesItem, cameraTF, MoveOutTime, Tank6ComeInAudio, Tank6ComeInAni);
    CALL(ShowChangeRoles);
    CALL(ShowTanks);
    CALL(hideRoles);
    CALL(moveRightInRoles);
    CALL(moveLeftInRoles);
    CALL(moveRightOutRoles);
    CALL(moveLeftOutRoles);
    CALL(ShowSpecialAni);
}

void CarportRoles::OnCreate() {
    CloneRole();
    // Read before the row first moves, because every way in ends here.
    initPos = object.Position();
    distance = Distance(initPos, cameraTF->object.Position());
    if (Tank6ComeInAni) initTank6ComeAni = Tank6ComeInAni->Position();
}

// Ends with the shorter list: 8 models for 6 places give 6 figures. A figure's index in roles is
// also that of its place.
void CarportRoles::CloneRole() {
    const Data& data = *Data::self;
    for (const Ref<Object>& model : IsDriverRow() ? data.UiRole_Tank : data.UiRole_Plane) {
        const int place = roles.Count();
        if (place >= rolesItem.Count()) return;
        roles.Add(Object::Copy(model, rolesItem[place])->Get<UiRole>());
        roles[place]->SetRoleI(place);
    }
}

void CarportRoles::OnShow() {
    SetActive(Tank6ComeInAni, false);
}

// It stays where the driver lands.
void CarportRoles::OnFrame() {
    if (Tank6ComeInAni) Tank6ComeInAni->SetPosition(initTank6ComeAni);
}

// The corners are taken at the row's distance from the camera, measured at creation. Only x and z
// come from them; the row keeps its height.
Vector3 CarportRoles::EdgeOfPicture(bool isRight) {
    const CameraMgr::Corners corners = cameraTF->GetCorners(distance);
    const Vector3 corner = corners[isRight ? 3 : 0];
    return {corner.x, object.Position().y, corner.z};
}

// The figure is held from the start of the way, so a later choice does not change who greets. By
// the end it or the row may be hidden, and then nothing happens.
void CarportRoles::GreetOnArrival(Tween way) {
    const Ref<UiRole> role = roles[roleI];
    way.OnDone([this, role] {
        if (role->object.IsActive() && object.IsActive()) role->showRoleAppear();
    });
}

// The side does not matter for the golden driver, who comes from above.
void CarportRoles::MoveIn(bool fromRight) {
    if (roles[roleI]->BeHuangJin && IsDriverRow()) return DropIn();
    object.SetPosition(EdgeOfPicture(fromRight));
    GreetOnArrival(Tween::MoveTo(object, initPos, MoveOutTime));
}

void CarportRoles::DropIn() {
    if (Tank6ComeInAudio) SoundEffectMgr::self->SetPlayEffectAC(Tank6ComeInAudio);
    SetActive(Tank6ComeInAni, true);
    // Starts 18 units up and takes twice the usual time, slow at first and fastest at the landing.
    object.SetPosition(initPos + Vector3{0, 18, 0});
    GreetOnArrival(Tween::MoveTo(object, initPos, 2 * MoveOutTime).Ease(Ease::InExpo));
}

void CarportRoles::moveRightInRoles() {
    MoveIn(true);
}
void CarportRoles::moveLeftInRoles() {
    MoveIn(false);
}
void CarportRoles::moveRightOutRoles() {
    Tween::MoveTo(object, EdgeOfPicture(true), MoveOutTime);
}
void CarportRoles::moveLeftOutRoles() {
    Tween::MoveTo(object, EdgeOfPicture(false), MoveOutTime);
}

Tween CarportRoles::SetRoleRotationRound() {
    const Ref<Object> stand = uiRoles[roleI];
    // A full round less, such as from 60 to -300, in 5 seconds. Both ends face the same way, so
    // without Turning::Full the shortest turn would be none.
    const Vector3 onceRound = stand->LocalEulerAngles() - Vector3{0, 360, 0};
    return Tween::LocalTurnTo(stand, onceRound, 5, Turning::Full).Loop();
}

void CarportRoles::ShowChangeRoles(int index) {
    roleI = index;
    ShowTanks(index);
    constexpr int turnedDriver = 2;  // he looks past the camera otherwise
    // With the camera at 180 degrees, driver 2 stands at 150 and the others at 120.
    const float turn = IsDriverRow() && index == turnedDriver ? 30 : 60;
    uiRoles[index]->SetEulerAngles({0, cameraTF->object.EulerAngles().y - turn, 0});
}

// Leaves roleI alone, so moves still go by the last choice of ShowChangeRoles.
void CarportRoles::ShowTanks(int index) {
    hideRoles();
    uiRoles[index]->Show();
}

void CarportRoles::hideRoles() {
    for (const Ref<Object>& stand : uiRoles) stand->Hide();
}

void CarportRoles::ShowSpecialAni() {
    roles[roleI]->SetShowSpecialAni();
}
