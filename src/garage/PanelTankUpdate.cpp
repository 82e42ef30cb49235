/*
 * Keeps the upgrade screen for drivers current through RosterScreens, fits its right button to
 * narrow screens, and returns to the driver choice.
 */
#include "garage/PanelTankUpdate.h"

#include "core/Tool.h"
#include "garage/PanelSelectTank.h"
#include "garage/RosterScreens.h"

BIND(PanelTankUpdate, UpdatePanel) {
    CALL(bePanelActive);
}

static const bool isRefreshed =
    (RosterScreens::Add(2, PanelTankUpdate::bePanelActive,
                        [] { PanelTankUpdate::self->showDetials(true); }),
     true);

void PanelTankUpdate::OnCreate() {
    ListenToPages();
    Panel::OnCreate();
    constexpr float narrow = 1.3333334f;
    // The limit itself counts as narrow: at 1.3333334 the button still moves 80 to the left.
    if (Tool::GetScreen() <= narrow)
        btnRight->SetLocalPosition(btnRight->LocalPosition() - Vector3{80, 0, 0});
}

// The next driver comes from the side, and would come into the wide view.
void PanelTankUpdate::BtnBack() {
    if (IsChanging()) return;
    Leave();
    PanelSelectTank::OpenPanel(showSelectChapter, true, false, 0);
}
