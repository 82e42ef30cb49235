#include "menus/GarageWay.h"

#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"

bool GarageWay::ToDrivers(bool isFromMap, bool dropsIn) {
    PanelSelectTank::SetPushRole();
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowDriver(true, dropsIn);
    PanelSelectTank::OpenPanel(isFromMap, false, false, 0);
    return PanelSelectTank::bePanelActive();
}

bool GarageWay::ToVehicles(bool isFromMap) {
    PanelSelectPlane::SetPushCar();
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowVehicle(true);
    PanelSelectPlane::OpenPanel(isFromMap, false, false, 0);
    return PanelSelectPlane::bePanelActive();
}

void GarageWay::Leave() {
    if (PanelCarport::self) PanelCarport::self->object.Hide();
}
