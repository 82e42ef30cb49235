#include "menus/GarageWay.h"

#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"

void GarageWay::ToDrivers(bool isFromMap, bool dropsIn) {
    PanelSelectTank::SetPushRole();
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowDriver(true, dropsIn);
    PanelSelectTank::OpenPanel(isFromMap, false, false, 0);
}

void GarageWay::ToVehicles(bool isFromMap) {
    PanelSelectPlane::SetPushCar();
    PanelCarport::self->object.Show();
    PanelCarport::self->ShowVehicle(true);
    PanelSelectPlane::OpenPanel(isFromMap, false, false, 0);
}

void GarageWay::Leave() {
    if (PanelCarport::self) PanelCarport::self->object.Hide();
}
