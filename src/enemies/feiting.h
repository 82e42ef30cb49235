// An airship that crosses a level and drops wolves as soon as its hatch is in view. Rooms count it
// as an attacker for as long as it is there.
#pragma once

#include "engine/Component.h"

class feiting : public Component {
  public:
    void ThrowMonsters();

    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    float speed = 0;
    float flyHeight = 0;  // above the place where it is sent in
    Ref<Object> monsters;
    Ref<Object> throwpoint, tail;
    int monsterNum = 0;
    float throwCD = 0;

    int throwedNum = 0;

  private:
    bool HasLeft();

    bool isCanThrow = false, wasDropping = false;
    bool wasSeen = false, isCounted = false;
    double spawnTm = 0;
};
