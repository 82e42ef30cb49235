// What the screens that raise a driver and a vehicle have in common: the garage up close, and
// beside it what the next level brings.
#pragma once

#include "garage/GaragePanel.h"

class PropertyDetials;

class UpdatePanel : public GaragePanel {
  public:
    void showDetials(bool change, float waitShowBtnTime = 0) override;

    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    Ref<PropertyDetials> propertyDetials;
    Ref<Object> btnBack;

  protected:
    void openPanel(bool isFromMap);
    void Leave();  // back to the garage's wide view

  private:
    Sequence Enter();
};
