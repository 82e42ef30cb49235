// Counts game time down, and calls at each tick on the way and at the end.
#pragma once

#include "engine/Component.h"
#include "platform/Listeners.h"

class UTimerTick : public Component {
  public:
    using OnTimeTick = std::function<void(int loopTimes, bool isEnd)>;

    // One on a new object of this name, which goes when its time is over.
    static Ref<UTimerTick> Get(const std::string& name);
    // A looping one starts over instead of ending.
    void Begin(float time, float tickTime, bool isLoop, OnTimeTick callback);
    void Pause(float time);  // 0: until Resume
    void Resume();
    void Exit();

    void OnFrame() override;

    Listeners<int, bool> mCallback;  // Begin leaves its own one alone in it

  private:
    void Tick();

    float time = 0, tickTime = 0;
    bool isLoop = false, canUpdate = false;
    float curTickTime = 0;
    double curTime = 0;
    int loopTimes = 0;  // ticks so far
    float pauseTime = 0;
};
