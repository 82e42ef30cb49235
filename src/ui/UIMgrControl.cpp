/*
 * Ties a panel's depth and its hold on the back key to the time it is shown. OnShow takes a place
 * from UiDepth and puts an action on UiMgr's list; OnHide gives both back, so the two have to stay
 * paired. What going back means comes from the screen through SetBtnBack, or in a FormBase from
 * its virtual BtnBack.
 */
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
            // Looked up at the click, because the screen sets it after this handler is made.
            if (control->btnBackCall) control->btnBackCall();
        };
    KeepOffNotch();
}

namespace {
// Moves what hangs at the left edge, and narrows what has a margin there. Grounds still reach the
// edge, and what stands in the middle stays with the world behind it.
void LeaveStrip(const Object& holder, float width) {
    for (const Ref<Object>& part : holder.Children()) {
        const Ref<Rect> rect = part->Get<Rect>();
        if (!rect) continue;
        const bool isStretched = rect->stretch.x > 0;
        // A stretched part without a margin stays as it is, and its children make room instead.
        if (isStretched && rect->size.x >= 0) {
            LeaveStrip(*part, width);
        } else if (isStretched) {
            // For a part placed by its middle this leaves the right edge alone: a strip of 40
            // moves the middle by 20 and takes 20 off each side.
            rect->SetAnchoredPosition(rect->AnchoredPosition() + Vector2{width / 2, 0});
            rect->size.x -= width;
        } else if (rect->anchor.x == 0) {
            // Its children move along with it, so they are not walked.
            rect->SetAnchoredPosition(rect->AnchoredPosition() + Vector2{width, 0});
        }
    }
}
}  // namespace

void UIMgrControl::KeepOffNotch() {
    if (!beCheckSwitchScene || !UISwitchScene::Instance || !UISwitchScene::Instance->CheckIphone())
        return;
    constexpr float notch = 0.05f;  // of the width
    for (const Ref<Rect>& rect : _switchRectTFs) LeaveStrip(rect->object, rect->Size().x * notch);
}

void UIMgrControl::BtnBack() {
    // beControlPhoneBack switches off the key alone; the button on the screen calls btnBackCall
    // without asking it.
    if (btnBackCall && beControlPhoneBack) btnBackCall();
}

void UIMgrControl::OnShow() {
    if (beSetDepth) UiDepth::self->SetPanelDepthOrder(object);
    const Ref<UIMgrControl> control = *this;
    // Added even when beControlPhoneBack is off: the panel then swallows the key, which would
    // otherwise close the one below.
    if (UiMgr::self) UiMgr::self->PushBackAction(object, [control] { control->BtnBack(); });
    pause.Set(pauses);
}

void UIMgrControl::OnHide() {
    pause.Set(false);
    if (beSetDepth && UiDepth::self) UiDepth::self->RemovePanelDepthOrder();
    if (UiMgr::self) UiMgr::self->PopBackAction(object);
    // Comes last, since PopBackAction finds its entry by the address of this object.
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
