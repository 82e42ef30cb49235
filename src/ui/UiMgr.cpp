#include "ui/UiMgr.h"

#include "engine/picture/Camera.h"
#include "ui/PanelShowTips.h"

BIND(PanelShowTips, Component) {}
BIND(UiMgr, Component) {
    FIELD(UICamera);
    FIELD(panelShowTips);
    FIELD(BossBgAudio);
    FIELD(uiDebuff);
}

Ref<UiMgr> UiMgr::self;

void UiMgr::OnCreate() {
    self = *this;
    object.KeepAcrossScenes();
}

void PanelShowTips::ShowRoleUpLvAni(bool) {}
