/*
 * Opens the garage under a drivers' or vehicles' screen, and hides it once a menu has covered it.
 * LeaveFor fades the menu's parts in only if the garage can be seen, and LeaveBehind waits as long
 * as that fade takes.
 */
#include "menus/GarageWay.h"

#include "engine/screens/Group.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "ui/UiMgr.h"

namespace {
constexpr float covering = 0.12f;  // seconds
}  // namespace

void GarageWay::ToDrivers(bool isFromMap, bool dropsIn) {
    PanelSelectTank::SetPushRole();
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowDriver(true, dropsIn);
    PanelSelectTank::OpenPanel(isFromMap, false, false, 0);
}

void GarageWay::ToVehicles(bool isFromMap) {
    PanelSelectPlane::SetPushCar();
    // The garage must be shown and turned to its vehicles before their screen opens over it.
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowVehicle(true);
    PanelSelectPlane::OpenPanel(isFromMap, false, false, 0);
}

void GarageWay::Leave() {
    if (PanelCarport::self) PanelCarport::self->object.Hide();
}

void GarageWay::LeaveFor(std::initializer_list<Ref<Object>> menu) {
    const bool isSeen = PanelCarport::self && PanelCarport::self->object.IsActive();
    for (const Ref<Object>& part : menu) {
        Group& look = *part->Get<Group>();
        look.alpha = 1;  // left in the middle of it, it would stay pale
        if (isSeen) look.FadeIn(covering);
    }
    // The first part stands for the whole menu, so the list must not be empty. It is passed by
    // value, since the wait outlasts the list.
    if (isSeen) UiMgr::self->Run(LeaveBehind(*menu.begin()));
}

Sequence GarageWay::LeaveBehind(Ref<Object> menu) {
    co_await RealSeconds(covering);
    // If the menu was closed during the wait, the garage is left as it is.
    if (menu->IsActive()) Leave();  // or the player is back already
}
