// Tells the game's server how far new players get: each step of the first start once for each
// version of the game.
#pragma once

#include "engine/Component.h"

class StepLoggerManager : public Component {
  public:
    static Ref<StepLoggerManager> Instance();  // made when it is missing

    // 2: the loading screen, 3: its bar, 4: the main menu, 5: its first quiet frame. None leaves
    // the machine before the player has agreed to the privacy notice.
    static void SendStep(int step);
    bool IsStepSend(int step) const;
    void SaveStepSaved(int step) const;

    void OnCreate() override;

    int version = 0;
    std::string appId = "-1", channelId = "0";
    std::string imei;  // of this installation; it tells nothing of the phone

  private:
    Sequence ReadPackage();
    Sequence SendWithConsent(int step);
    void Send(int step);
    std::string KeyOf(int step) const;

    static inline Ref<StepLoggerManager> _instance;
};
