// An airship whose spikes come and go. Touching it costs the craft a little, and a lot as long as
// the spikes are out; it does not care itself.
#pragma once

#include "enemies/sky/SpecialEnemy.h"

class EliteEnemy : public SpecialEnemy {
  public:
    void AttackBiont(Object& other);

    void SubInit() override;
    void SubUpdate() override;
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;

    float attackTime = 0, attackDelayTime = 0;  // spikes out, spikes in
    Ref<Object> spikes, warning;                // and what shows that they are about to come
    Ref<AudioClip> clank;

    float curAttackTime = 0, curAttackDelayTime = 0;
    bool BeAttack = false;  // they are out, and hurt fifty times a second

  private:
    void ShowSpikes(bool areOut);
};

// Armoured, with a fan of three shots.
class EliteEyeEnemy : public EliteEnemy {};

class AttackEliteEyeEnemy : public ObjectAttack {
  public:
    AttackEliteEyeEnemy() : ObjectAttack(Idle) {}
};
