// A platform that carries the hero and its squad. Nothing starts one yet.
#pragma once

#include "engine/Component.h"

class ElevatorMove : public Component {
  public:
    Ref<Object> myTF;  // who rides along stands below it
};
