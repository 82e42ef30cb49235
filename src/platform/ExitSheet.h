// Asks whether the player really wants to leave the game, as phones do, and tells him what he would
// lose.
#pragma once

#include "platform/PhoneScreen.h"

class Text;

class ExitSheet : public PhoneScreen {
  public:
    static void Ask();
    void BtnStay() { Close(nullptr); }
    void BtnLeave();
    void OnShow() override;

    Ref<Text> words;
    std::string unsaved;  // in their place while the disk takes nothing

  private:
    void OnBackKey() override { BtnStay(); }
};
