// Keeps a canvas shown as long as somebody needs it.
#pragma once

#include "engine/Component.h"

class ControlShowNum : public Component {
  public:
    void SetShow(bool show);
    void SetInit();

    int showNum = 0;
};
