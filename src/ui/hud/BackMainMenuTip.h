// Asks before a paused level is left.
#pragma once

#include "ui/PanelBase.h"

class BackMainMenuTip : public PanelBase {
  public:
    void OnButtonClick(Object& go) override;
    void BtnBack() override { object.Hide(); }
    void BtnOK();
    void OnCreate() override;

    Ref<Object> btnBack, btnOK;
};
