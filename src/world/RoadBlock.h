// A place on the road that the hero does not get past while it is closed: here until the box on the
// same object is broken. Wolves, helpers and shots pass it.
#pragma once

#include "engine/Component.h"

class RoadBlock : public Component {
  public:
    void OnLateFrame() override;

    float reach = 0;  // it stops him so far before its place

  protected:
    virtual bool IsClosed() const;
};
