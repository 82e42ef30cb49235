// Where a level begins: the hero drives from behind it to its end mark, and then play starts.
#pragma once

#include "engine/Component.h"

class StartPoint : public Component {
  public:
    void StartMove(float time);  // the intro camera's run
    void Skip(bool beSkip);      // the entrance is over

    Ref<Object> carTra, endTra, comeCamera;
};
