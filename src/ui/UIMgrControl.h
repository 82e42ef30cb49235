// On the root of a panel: while the panel is open it lies above those opened before it, and the
// phone's back key is its own.
#pragma once

#include <functional>

#include "core/TimeScale.h"
#include "engine/Component.h"
#include "engine/List.h"

class Rect;

class UIMgrControl : public Component {
  public:
    void SetBtnBack(std::function<void()> back) { btnBackCall = std::move(back); }
    void BtnBack();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Ref<Object> btnBack;  // does the same as the back key, unless the screen hears it itself
    bool beSetDepth = true;
    bool beCloseDeatroy = false;  // closing it destroys it
    bool beControlPhoneBack = true;
    bool pauses = false;  // the game stands still while it is open
    // On phones with a notch what these hold keeps clear of it.
    bool beCheckSwitchScene = false;
    List<Ref<Rect>> _switchRectTFs;

  private:
    void KeepOffNotch();

    std::function<void()> btnBackCall;
    Pause pause;
};

// The same for panels without a screen class; the back key does nothing while one is on top.
class FormBase : public Component {
  public:
    virtual void BtnBack() {}
    bool DestroyClose();

    void OnShow() override;
    void OnHide() override;

    bool BeDestroyClose = false;
};
