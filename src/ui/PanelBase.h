// The base of every screen. It dispatches the clicks of its buttons, and hears of the phone's back
// key through the UIMgrControl on its root. Screens are made once, by their first OpenPanel, and
// then shown and hidden.
#pragma once

#include <functional>
#include <map>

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
    // BtnBuy of the row that it stands in, or of this screen. Those whose data names what they
    // call, or that somebody listens to already, are left alone.
    void ListenToButtons();
    // One row for each of `count`, from a list or a table: the holder's first child is the pattern
    // of all. `fill` gives each its content.
    static void FillRows(Object& holder, int count,
                         const std::function<void(Object& row, int i)>& fill);

    bool canClick = false;  // its entry is over
    Ref<UIMgrControl> uiMgrControl;
    Ref<DoUIAniMgr> doUiAniMgr;  // the entry of its parts

  protected:
    // The screen's object, from its canvas or from data/UI/Panel/; none when there is no such
    // panel.
    static Ref<Object> GetPanel(const std::string& panelName, int layer);
    static void ListenToButtons(Object& part);
    virtual void PlayClick() const;  // as one of those buttons is let go
};

// What each screen class offers beside its own: its one instance, and whether it is open. A screen
// may have several forms, each a file of its own: `self` is the one that was opened last, and
// bePanelActive speaks for all. Screens that share a frame have a Base of their own.
template <class T, class Base = PanelBase>
class Panel : public Base {
  public:
    static inline Ref<T> self;
    static bool bePanelActive() {
        const auto isOpen = [](const Ref<T>& form) { return form && form->object.IsActive(); };
        return isOpen(self) || std::any_of(forms.begin(), forms.end(),
                                           [&](const auto& each) { return isOpen(each.second); });
    }

    void BtnBack() override { this->object.Hide(); }
    void OnCreate() override {
        self = static_cast<T*>(this);
        this->ListenToButtons();
    }

  protected:
    static void Open(int layer = 1) {
        if (Fetch(T::panelName, layer)) self->object.Show();
    }
    // Makes the screen, or this form of it, at its first opening on that layer.
    static bool Fetch(const std::string& panelName, int layer) {
        Ref<T>& form = forms[panelName + std::to_string(layer)];
        if (!form)
            if (const Ref<Object> panel = PanelBase::GetPanel(panelName, layer))
                form = panel->Get<T>();
        if (form) self = form;
        return bool(form);
    }

  private:
    static inline std::map<std::string, Ref<T>> forms;
};
