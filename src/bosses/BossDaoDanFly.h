// A missile of the flying boss. It climbs out of the picture, marks where its victim is at that
// moment, and a bomb comes down there.
#pragma once

#include "engine/Component.h"

class BossDaoDanFly : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float DeviationNum = 0, rotateTm = 0;  // how far it tilts first, in degrees and seconds
    float moveSpeed = 0, acceleration = 0;
    float DelayCreatBoom = 0;                // seconds from its start to the bomb
    Ref<Object> hongYangPing, hongYangSign;  // the bomb, and its mark

  private:
    void Mark();
    void Drop();

    bool isCreatSign = false, isCanFly = false;
    float curMoveSpeed = 0;
    Vector3 dropPos;
};
