// The camera of a menu with figures. It moves and measures its view as a level's camera does.
#pragma once

#include "world/CameraMgr.h"

class UICamera : public CameraMgr {
  public:
    static Ref<UICamera> self;

    void OnCreate() override;
};
