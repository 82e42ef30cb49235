// Where the player types a gift code, and hears what it brought.
#pragma once

#include "ui/PanelBase.h"

class TextField;

class CDKeyPanel : public Panel<CDKeyPanel> {
  public:
    static void OpenPanel();
    void getCdKeyBack();  // asks for what the code brings
    void closePanel();
    // Shows what an answer brought; the bridge has granted it already.
    void GetCDKeyDataCallBack(const std::string& data);

    void OnCreate() override { self = *this; }
    void OnShow() override;
    void OnHide() override;

    Ref<TextField> cdkeyInput;

  private:
    static void OnAnswer(bool isOk, const std::string& data);
};
