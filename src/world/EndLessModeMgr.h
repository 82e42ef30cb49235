// The endless run.
#pragma once

#include "engine/Component.h"

class EndLessModeMgr : public Component {
  public:
    static Ref<EndLessModeMgr> Instance() { return mInstance; }
    void OnCreate() override { mInstance = *this; }

    int curEnemyLevel = 0;
    float curPlayerDis = 0;

  private:
    static inline Ref<EndLessModeMgr> mInstance;
};
