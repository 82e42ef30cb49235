// Asks whether the player really wants to leave the game, as phones do.
#pragma once

#include "platform/PhoneScreen.h"

class ExitSheet : public PhoneScreen {
  public:
    static void Ask();
    void BtnStay() { Close(nullptr); }
    void BtnLeave();

  private:
    void OnBackKey() override { BtnStay(); }
};
