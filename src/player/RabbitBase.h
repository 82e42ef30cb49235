// A member of the summoned squad: what enemies need to know of it. None can be summoned yet.
#pragma once

#include "combat/Biont.h"

class RabbitBase : public Biont {
  public:
    virtual void SetOnPlane(bool /*isOn*/) {}  // the hero got on a platform, or off it

    bool isSky = false;         // flying members are targets of few enemies
    bool isDirectShow = false;  // appears with an effect beside the hero instead of being flown in
    Ref<Object> bornEffect;
};
