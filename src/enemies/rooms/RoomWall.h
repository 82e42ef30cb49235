// Keeps the hero inside a room that fights, on the side where he stood when it came. Wolves pass.
#pragma once

#include "engine/Component.h"

class RoomWall : public Component {
  public:
    void OnShow() override;
    void OnLateFrame() override;

  private:
    bool isAhead = false;  // of the hero
};
