// Asks a new player to agree to the terms of use and the privacy notice. Nobody plays before that,
// and nobody is asked twice.
#pragma once

#include "ui/PanelBase.h"

namespace UserAgent {
// The documents, as pages of the phone.
class UserJumpAPI {
  public:
    static void jumpUserServerPage();
    static void jumpUserprivacyPage();
};
}  // namespace UserAgent

class PanelUserPrivacy : public Panel<PanelUserPrivacy> {
  public:
    static constexpr const char* panelName = "PanelUserPrivacy";

    static inline bool BeUserServerPrivacy = false;  // the tick on the main menu
    static bool BePopPanelUserServerPrivacy();       // as it was stored
    static void SetBePopPanelUserServerPrivacy(bool hasAgreed);

    static bool OpenPanel();  // false when the player has agreed before
    void BtnUserServer();
    void BtnUserPrivacy();
    void BtnOK();
    void BtnExit();

    void OnCreate() override { self = *this; }
};
