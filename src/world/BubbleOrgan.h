// Catches enemies in bubbles, and hurts the hero. As a trap it comes and goes; as a shot of the
// hero's it is set up to stay, and does him no harm.
#pragma once

#include "engine/Component.h"

class BubbleOrgan : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;

    Ref<Object> effect;
    float showTm = 0, hideTm = 0;  // seconds of each phase
    int attackToPlayer = 0;
    bool isLoopAttack = false;  // acts on all that is inside, not on whoever enters
    float attackCD = 0;
    bool isShow = false;

  private:
    void Touch(Object& other);

    double ctlTm = 0, attackTm = 0;
};
