// Starts an endless run.
#pragma once

#include "engine/Component.h"

class BtnEndless : public Component {
  public:
    void btnWujin();

  private:
    static Sequence EnterRun();
};
