// The base of every screen. It dispatches the clicks of its buttons, and hears of the phone's back
// key through the UIMgrControl on its root. Screens are made once, by their first OpenPanel, and
// then shown and hidden.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class DoUIAniMgr;
class UIMgrControl;

class PanelBase : public Component {
  public:
    virtual void OnButtonClick(Object& /*go*/) {}
    virtual void BtnBack() {}

    void AddEventListener(const List<Ref<Object>>& btns);
    void SetControlPhoneBack();
    // Lets the buttons below call by their names, with a click sound: "btnBuy" calls the bound
    // BtnBuy of the row that it stands in, or of this screen. Those whose data names what they call
    // are left alone.
    void ListenToButtons();

    bool canClick = false;  // its entry is over
    Ref<UIMgrControl> uiMgrControl;
    Ref<DoUIAniMgr> doUiAniMgr;  // the entry of its parts

  protected:
    // The screen's object, from its canvas or from data/UI/Panel/; none when there is no such
    // panel.
    static Ref<Object> GetPanel(const std::string& panelName, int layer);
};

// What each screen class offers beside its own: its one instance, and whether it is open.
template <class T>
class Panel : public PanelBase {
  public:
    static inline Ref<T> self;
    static bool bePanelActive() { return self && self->object.IsActive(); }

    void BtnBack() override { object.Hide(); }
    void OnCreate() override {
        self = static_cast<T*>(this);
        ListenToButtons();
    }

  protected:
    static void Open(int layer = 1) {
        if (Fetch(T::panelName, layer)) self->object.Show();
    }
    // Makes the screen at its first opening.
    static bool Fetch(const std::string& panelName, int layer) {
        if (self) return true;
        if (const Ref<Object> panel = GetPanel(panelName, layer)) self = panel->Get<T>();
        return bool(self);
    }
};
