// A pickup that the coin magnet may pull.
#pragma once

#include "engine/Component.h"

class IAttract : public Component {
  public:
    virtual void SetBeAttract() = 0;  // collected now
    virtual Vector3 GetPos() { return object.Position(); }
    virtual void SetDouble(float /*speedAdd*/) {}
    virtual void StartAttract(bool start) = 0;  // flies to the hero
};
