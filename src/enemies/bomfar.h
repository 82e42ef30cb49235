// A bomb that is lobbed at a fighter.
#pragma once

#include "combat/Biont.h"

class bomfar : public Component {
  public:
    void SetShootTarget(const Ref<Biont>& newThrower, const Ref<Biont>& newTarget) {
        thrower = newThrower;
        target = newTarget;
    }
    Live<Biont> thrower, target;
};
