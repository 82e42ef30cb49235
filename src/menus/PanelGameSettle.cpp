/*
 * Pauses the game while shown and registers exitPanel as the back key's action, and takes both
 * back when hidden.
 */
#include "menus/PanelGameSettle.h"

#include "ui/UiMgr.h"

BIND(PanelGameSettle, Component) {
    CALL(openPanel);
    CALL(exitPanel);
}

void PanelGameSettle::OnShow() {
    pause.Set(true);
    const Ref<PanelGameSettle> self = *this;
    if (UiMgr::self) UiMgr::self->PushBackAction(object, [self] { self->exitPanel(); });
}

void PanelGameSettle::OnHide() {
    pause.Set(false);
    if (UiMgr::self) UiMgr::self->PopBackAction(object);
}
