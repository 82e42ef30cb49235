// The camera of a menu with figures. It moves and measures its view as a level's camera does.
#pragma once

#include "world/CameraMgr.h"

class UICamera : public CameraMgr {
  public:
    static Ref<UICamera> self;

    // Puts a figure into its picture, where a level's camera has the hero.
    void SetPlayerPos(const Ref<Object>& node) const;

    void OnCreate() override;
};
