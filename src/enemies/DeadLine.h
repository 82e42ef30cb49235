// Carries a dying fighter along a short curve and hides it at the end.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class DeadLine : public Component {
  public:
    void SetDeadMove(Object& body);

    List<Vector3> points;  // from where the body stands
    float time = 1;
};
