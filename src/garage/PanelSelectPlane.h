// Chooses the vehicle, with the chosen driver on it: the last screen before the map.
#pragma once

#include "garage/SelectPanel.h"

class PanelSelectPlane : public Panel<PanelSelectPlane, SelectPanel> {
  public:
    static constexpr const char* panelName = "PanelSelectCar";

    // From the map, it leads back there. The vehicle's buttons come after a while.
    static void OpenPanel(bool showSelectChapter, bool showproperty, bool bebacktank,
                          float waitShowBtnTime);
    static void SetPushCar();  // what it shows when it opens from outside the garage

    RoleType Roster() const override { return RoleType::T_Car; }
    void BtnBack() override;

    void OnCreate() override;

    static inline bool bePushGiftDinosaurAll = false;     // it offers the beasts' pack next,
    static inline bool BeHasPushGiftDinosaurAll = false;  // but only once

  private:
    void GoOn() override;
    void ShowPushGift() override;
};
