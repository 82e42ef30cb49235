// Where the player types a gift code, and hears what it brought.
#pragma once

#include "ui/PanelBase.h"

class TextField;

class CDKeyPanel : public Panel<CDKeyPanel> {
  public:
    static constexpr const char* panelName = "CDKeyPanel";
    static void OpenPanel() { Open(); }
    void getCdKeyBack();  // asks for what the code brings
    // Shows what an answer brought; the bridge has granted it already.
    void GetCDKeyDataCallBack(const std::string& data);
    void OnShow() override;

    Ref<TextField> cdkeyInput;
};
