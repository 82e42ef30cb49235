// Keeps what comes from the pools on a moving platform.
#pragma once

#include "engine/Component.h"

class MoveWithPlatform : public Component {
  public:
    // Follows a platform; none lets go and brings the follower back to the origin.
    void SetMove(const Ref<Object>& target);
    void OnFrame() override;

  private:
    void JumpTo(Vector3 place);  // without those who are in play

    Ref<Object> targetTF;
    bool isMoving = false;
};
