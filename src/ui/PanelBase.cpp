#include "ui/PanelBase.h"

#include "ui/DoUIAni.h"
#include "ui/EventTriggerListener.h"
#include "ui/UIMgrControl.h"
#include "ui/UiMgr.h"

BIND(PanelBase, Component) {
    FIELDS(canClick, doUiAniMgr);
    CALL(BtnBack);
}

Ref<Object> PanelBase::GetPanel(const std::string& panelName, int layer) {
    return UiMgr::self->GetPanel(panelName, layer);
}

void PanelBase::AddEventListener(const List<Ref<Object>>& btns) {
    const Ref<PanelBase> panel = *this;
    for (const Ref<Object>& btn : btns) {
        if (!btn) {
            Log::Error(object.name + "界面加载按钮为空，请检查");
            continue;
        }
        EventTriggerListener::Get(btn)->onClick = [panel](Object& go) {
            if (panel) panel->OnButtonClick(go);
        };
    }
    SetControlPhoneBack();
}

void PanelBase::SetControlPhoneBack() {
    if (!uiMgrControl) uiMgrControl = Get<UIMgrControl>();
    const Ref<PanelBase> panel = *this;
    if (uiMgrControl) uiMgrControl->SetBtnBack([panel] { panel->BtnBack(); });
}
