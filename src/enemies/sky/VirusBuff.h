// A green drop that flies its path until the craft is near, goes for a free place on it, and sticks
// there: it makes the craft slower until its time is up, or until it has been shaken off.
#pragma once

#include "combat/ObjectBase.h"

class VirusBuff : public ObjectBase {
  public:
    void SetTarget();  // from now on it flies to the craft
    void ReduceTm(float reduceVal) { curBuffTm -= reduceVal; }

    void OnInit() override;
    void OnDispose() override;
    void OnFrame() override;

    float buffTm = 6;                    // that it sticks
    float trackerDis = 0, reachDis = 0;  // from where it goes for the craft, and where it is there
    float trackSpeed = 30;               // units a second
    Ref<AudioClip> stickAC;

    int buffIndex = 0;  // on which of the craft's places; -1: anywhere
    float curBuffTm = 0;
    bool isBuffing = false;  // it sticks

  private:
    void Stick();

    Ref<Object> target;  // the place that it flies to
};
