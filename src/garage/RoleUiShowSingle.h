// Holds the figure of one role on a screen, such as the one on sale, and lets it make its entrance.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class RoleUiShowSingle : public Component {
  public:
    void SetInit();                           // makes the figure, once
    void SetShow(int stateI, bool backIdle);  // -1: as it stands
    void SetGiftShow(bool beGift);            // a driver comes as a gift, or with a pack
    void SetShowEffectParticle();

    void OnCreate() override { SetInit(); }
    void OnShow() override;

    RoleType roleType{};
    int roleI = 0;
    bool beShowSheep = false;        // with a driver on the vehicle's seat:
    bool beShowSheepSelect = false;  // the chosen one instead of the first
    bool beRobotShow = false;        // the car that turns into a robot already is one
    Ref<Object> roleObj;

  private:
    void SeatDriver();
    void ShowRobot();

    int seated = 0;  // who sits on it
};
