// Raises a driver.
#pragma once

#include "garage/UpdatePanel.h"

// Ties the shared UpdatePanel to the drivers' roster; OpenPanel does nothing if Fetch fails, and
// otherwise hands over to openPanel.
class PanelTankUpdate : public Panel<PanelTankUpdate, UpdatePanel> {
  public:
    static constexpr const char* panelName = "PanelUpLVRole";

    static void OpenPanel(bool beBackSelectChapter) {
        if (Fetch(panelName, 1)) self->openPanel(beBackSelectChapter);
    }
    RoleType Roster() const override { return RoleType::T_Sheep; }
    void BtnBack() override;
    void OnCreate() override;
};
