// The endless run.
#pragma once

#include "engine/Component.h"

class EndLessModeMgr : public Component {
  public:
    static Ref<EndLessModeMgr> Instance() { return mInstance; }
    void OnCreate() override { mInstance = *this; }

    void HidePoolItem(Object& item) { item.Hide(); }  // a wave that is over

    bool isMissionOver = false;
    int curEnemyLevel = 0;
    int waveNum = 0;
    float curPlayerDis = 0;

  private:
    static inline Ref<EndLessModeMgr> mInstance;
};
