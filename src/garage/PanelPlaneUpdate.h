// Raises a vehicle.
#pragma once

#include "garage/UpdatePanel.h"

class PanelPlaneUpdate : public Panel<PanelPlaneUpdate, UpdatePanel> {
  public:
    static constexpr const char* panelName = "PanelUpLVCar";

    // Fetch has to succeed first, as self may be empty until then; otherwise nothing opens.
    static void OpenPanel(bool showSelectChapter) {
        if (Fetch(panelName, 1)) self->openPanel(showSelectChapter);
    }
    // Turns the inherited paging from drivers to vehicles.
    RoleType Roster() const override { return RoleType::T_Car; }
    void BtnBack() override;
    void OnCreate() override;
};
