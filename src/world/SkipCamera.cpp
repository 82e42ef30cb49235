/*
 * Opens and closes the skip button, and passes a press on to the helicopter or to the level's
 * start point.
 */
#include "world/SkipCamera.h"

#include "core/Data.h"
#include "player/Helicopter.h"
#include "ui/UiMgr.h"
#include "ui/hud/ControlShowNum.h"
#include "world/StartPoint.h"

BIND_ENUM(SkipType, StartCamera, RabbitCamera)
BIND(SkipCamera, PanelBase) {
    FIELDS(isClick, type);
    CALL(Skip);
}

void SkipCamera::OpenPanel() {
    if (!Fetch("Skip", 2) || self->object.IsActive()) return;
    self->object.Show();
    UiMgr::self->uiCanvas_UP->SetShow(true);
}

void SkipCamera::ClosePanel() {
    // Set even if the panel is hidden already, so that a start can't be skipped until OnShow
    // clears it.
    isClick = true;
    // The canvas is told to hide only by the call that really closes the panel.
    if (!object.IsActiveSelf()) return;
    object.Hide();
    UiMgr::self->uiCanvas_UP->SetShow(false);
}

void SkipCamera::Skip() {
    if (type == SkipType::RabbitCamera) {
        if (hp) hp->Skip();
        ClosePanel();
        return;
    }
    const Ref<StartPoint> start = Data::self->curStartPoint;
    if (isClick || !start) return;
    start->Skip(false);
    ClosePanel();
}
