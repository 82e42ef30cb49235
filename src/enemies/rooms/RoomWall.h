// Keeps the hero inside a room that fights, on the side where he stood when it came. Wolves pass.
// When the room is won the way is free at once; only what is seen of the wall still falls over.
#pragma once

#include "engine/Component.h"

class RoomWall : public Component {
  public:
    void FallOver();

    void OnShow() override;
    void OnLateFrame() override;

    Ref<Object> fallen;  // what it leaves

  private:
    bool isAhead = false;  // of the hero
};
