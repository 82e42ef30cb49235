// A pickup that the coin magnet may pull.
#pragma once

#include "engine/Component.h"

class IAttract : public Component {
  public:
    virtual void StartAttract(bool start) = 0;
    virtual Vector3 GetPos() { return object.Position(); }
    virtual void SetBeAttract() = 0;  // flies to its collector
};
