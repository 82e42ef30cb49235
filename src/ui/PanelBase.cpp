/*
 * Connects the buttons of a screen to code. Buttons handed over in a list send their clicks to
 * OnButtonClick; those found by name call a method on the nearest component around them that has
 * it. Both ways end by giving the screen's BtnBack to its UIMgrControl. FillRows fits the number
 * of shown rows to a count and connects the copies it makes.
 */
#include "ui/PanelBase.h"

#include "core/SoundEffectMgr.h"
#include "engine/screens/Button.h"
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

namespace {
// The nearest one around a button that answers to it: a row of a list, or the screen.
Ref<Component> FindAnswering(const Object& button, const std::string& method) {
    // Starts at the button itself and goes outwards, so a row's method hides one of the same name
    // on the screen.
    for (const Object* each = &button; each; each = each->Parent().Get())
        for (Component* component : each->Components())
            if (component->Class().FindMethod(method)) return component;
    return nullptr;
}
}  // namespace

void PanelBase::ListenToButtons() {
    ListenToButtons(object);
    SetControlPhoneBack();
}

void PanelBase::ListenToButtons(Object& part) {
    for (const Ref<Button>& button : part.GetAllInChildren<Button>(true)) {
        std::string method = button->object.name;
        if (!method.starts_with("btn") || !button->click.IsEmpty()) continue;
        const Ref<EventTriggerListener> known = button->Get<EventTriggerListener>();
        // Keeps a handler that AddEventListener or UIMgrControl has set before, and lets the same
        // part be walked twice.
        if (known && known->onClick) continue;
        method[0] = 'B';
        const Ref<Component> answering = FindAnswering(button->object, method);
        if (!answering) {
            Log::Error(button->object.Path() + ": nothing around it has " + method);
            continue;
        }
        EventTriggerListener::Get(button->object)->onClick = [answering, method](Object& go) {
            // A panel around the button makes the sound even when a row answers, so a screen's own
            // PlayClick counts for its rows too.
            if (const Ref<PanelBase> panel = go.GetInParents<PanelBase>()) panel->PlayClick();
            if (answering) answering->Class().Call(answering.Get(), method);
        };
    }
}

void PanelBase::PlayClick() const {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
}

void PanelBase::FillRows(Object& holder, int count,
                         const std::function<void(Object& row, int i)>& fill) {
    // Needed even for a count of 0, as the first child is both pattern and first row.
    if (holder.Children().empty()) throw Error(holder.Path() + " has no row to copy");
    const Ref<Object> pattern = holder.Children()[0];
    while (std::ssize(holder.Children()) < count) ListenToButtons(*Object::Copy(pattern, holder));
    int i = 0;
    for (const Ref<Object>& row : holder.Children()) {
        // Surplus rows are hidden, not destroyed: with 5 rows and a count of 3, the last two wait
        // for a longer list.
        row->SetActive(i < count);
        if (i < count) fill(*row, i);
        ++i;
    }
}

void PanelBase::SetControlPhoneBack() {
    if (!uiMgrControl) uiMgrControl = Get<UIMgrControl>();
    const Ref<PanelBase> panel = *this;
    if (uiMgrControl) uiMgrControl->SetBtnBack([panel] { panel->BtnBack(); });
}
