// A whirlwind that holds enemies at its centre. No skill raises one yet.
#pragma once

#include "engine/Component.h"

class Tornado : public Component {
  public:
    Ref<Object> MiddleCenterTF;
};
