// The results of a lost level: what it asks for, and who would make the convoy stronger.
#pragma once

#include "menus/SettleScreen.h"

class Text;

class PanelGameFail : public Panel<PanelGameFail, SettleScreen> {
  public:
    static constexpr const char* panelName = "PanelFail";

    static void OpenPanel();
    void BtnBack() override;
    void BtnVip() override;

    Ref<Text> words;
    std::string cheer, reminder;  // the second to who has never called a helper

  private:
    void openPanel();
};
