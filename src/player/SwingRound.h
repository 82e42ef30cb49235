// Lets a vehicle's figure swing round where the vehicle itself turns in no time: who drives and
// shoots is at once where the player wants him. Only what is drawn follows.
#pragma once

#include "engine/Component.h"

class SwingRound : public Component {
  public:
    void OnShow() override;
    void OnPhysicsStep() override;
    void OnLateFrame() override;

    Ref<Object> model;  // holds the "Figure"
    float seconds = 0;

  private:
    bool IsFacingRight() const;
    Quaternion usual;  // while it is turned aside
    bool isAside = false, wasRight = true;
    float left = 0;
};
