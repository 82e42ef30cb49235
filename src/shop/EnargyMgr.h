// Stamina: entering a level costs it, and it refills by one point every REVECT_TIME seconds of the
// wall clock, also while the game is closed.
#pragma once

#include <string>

#include "engine/Component.h"

class EnargyMgr : public Component {
  public:
    static Ref<EnargyMgr> self;

    bool updateEnargy(int num);      // spends; false when there is too little
    void AddEnargy(int num);         // may pass the maximum
    std::string getSubTime() const;  // "04:10" until the next point
    void updateEnargyTime();
    void getEnargyData();
    void saveEnargyData();

    void OnCreate() override;
    void OnFirstFrame() override { getEnargyData(); }
    void OnFrame() override;

    int MAX_NUM = 0, REVECT_TIME = 0;
    float updateCD = 1;
    int subTime = 0;

  private:
    int Count() const;
    void StartClock();
    void StopClock();

    double updateTm = 0;
    int64_t startEnargyTime = 0;  // UTC seconds
    bool beEnaryTime = false;     // the clock runs
};
