/*
 * Lets the vehicle's upgrade screen be redrawn through RosterScreens and leads from it back to
 * PanelSelectPlane.
 */
#include "garage/PanelPlaneUpdate.h"

#include "garage/PanelSelectPlane.h"
#include "garage/RosterScreens.h"

BIND(PanelPlaneUpdate, UpdatePanel) {
    CALL(bePanelActive);
}

// The comma makes the value true; what counts is Add, which runs as the program starts, before
// self exists.
static const bool isRefreshed =
    (RosterScreens::Add(4, PanelPlaneUpdate::bePanelActive,
                        [] { PanelPlaneUpdate::self->showDetials(true); }),
     true);

void PanelPlaneUpdate::OnCreate() {
    ListenToPages();
    Panel::OnCreate();
}

void PanelPlaneUpdate::BtnBack() {
    Leave();
    PanelSelectPlane::OpenPanel(showSelectChapter, true, false, 0);
}
