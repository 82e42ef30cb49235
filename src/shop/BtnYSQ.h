// The red packet on the chapter map. It does nothing yet.
#pragma once

#include "engine/Component.h"

class BtnYSQ : public Component {
  public:
    static inline bool beShowYSQBtn = false;
};
