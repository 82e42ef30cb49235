#include "ui/UIMgrControl.h"

#include "core/SoundEffectMgr.h"
#include "engine/screens/Rect.h"
#include "ui/EventTriggerListener.h"
#include "ui/UiDepth.h"
#include "ui/UiMgr.h"
#include "ui/start/UISwitchScene.h"

BIND(UIMgrControl, Component) {
    FIELDS(btnBack, beSetDepth, beCloseDeatroy, beControlPhoneBack, beCheckSwitchScene,
           _switchRectTFs, pauses);
}
BIND(FormBase, Component) {
    FIELD(BeDestroyClose);
    CALL(BtnBack);
}

void UIMgrControl::OnCreate() {
    // The screen's own class comes later, and may take the button over.
    const Ref<UIMgrControl> control = *this;
    if (btnBack)
        EventTriggerListener::Get(btnBack)->onClick = [control](Object&) {
            SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
            if (control->btnBackCall) control->btnBackCall();
        };
    KeepOffNotch();
}

void UIMgrControl::KeepOffNotch() {
    if (!beCheckSwitchScene || !UISwitchScene::Instance || !UISwitchScene::Instance->CheckIphone())
        return;
    constexpr float notch = 0.05f;  // of the width
    for (const Ref<Rect>& rect : _switchRectTFs) {
        const float width = rect->Size().x * notch;
        rect->SetAnchoredPosition(rect->AnchoredPosition() + Vector2{width / 2, 0});
        rect->size.x -= width;
    }
}

void UIMgrControl::BtnBack() {
    if (btnBackCall && beControlPhoneBack) btnBackCall();
}

void UIMgrControl::OnShow() {
    if (beSetDepth) UiDepth::self->SetPanelDepthOrder(object);
    const Ref<UIMgrControl> control = *this;
    if (UiMgr::self) UiMgr::self->PushBackAction(object, [control] { control->BtnBack(); });
    pause.Set(pauses);
}

void UIMgrControl::OnHide() {
    pause.Set(false);
    if (beSetDepth && UiDepth::self) UiDepth::self->RemovePanelDepthOrder();
    if (UiMgr::self) UiMgr::self->PopBackAction(object);
    if (beCloseDeatroy) object.Destroy();
}

bool FormBase::DestroyClose() {
    if (BeDestroyClose) object.Destroy();
    return BeDestroyClose;
}

void FormBase::OnShow() {
    UiDepth::self->SetPanelDepthOrder(object);
    const Ref<FormBase> form = *this;
    UiMgr::self->PushBackAction(object, [form] { form->BtnBack(); });
}

void FormBase::OnHide() {
    if (UiDepth::self) UiDepth::self->RemovePanelDepthOrder();
    if (UiMgr::self) UiMgr::self->PopBackAction(object);
}
