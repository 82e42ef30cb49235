// The parachute wolf. It floats down out of reach, lets go of its parachute just above the road,
// and from its landing on fights like any other.
#pragma once

#include "combat/EnemyStates.h"

class Monster1_jiangluosan : public Enemy {
  public:
    void SetComeState() override;

    Ref<Object> jiangluosan;  // the parachute
    float movedownSpeed = 0;
    float bornHeight = 0;  // above the hero, at least
    Ref<Object> fallDownEffect;
};

class BornJiangLuoSan : public StateOf<Monster1_jiangluosan> {
  public:
    BornJiangLuoSan() : StateOf(Born, FlyDown) {}
    void OnEnter() override;
    void OnStep() override;
};

class FlyDownJiangLuoSan : public StateOf<Monster1_jiangluosan> {
  public:
    FlyDownJiangLuoSan() : StateOf(FlyDown) {}
    void OnStep() override;

    float jumpheigh = 0;  // above the hero, where it lets go
};

class LandJiangLuoSan : public StateOf<Monster1_jiangluosan> {
  public:
    LandJiangLuoSan() : StateOf(Land) {}
    void OnEnter() override;
    void OnClipEnd() override;
};
