// The ram: it charges at the hero, and nothing hurts it until it has roared.
#pragma once

#include "combat/EnemyStates.h"

class EnemyDashRoar : public Enemy {
  public:
    void SetComeState() override;
};

// Runs up until all of it can be seen. Only there it stamps: nobody is rammed out of the blue.
class DashRoarEnemyEnter : public EnemyState {
  public:
    DashRoarEnemyEnter() : EnemyState(Enter) {}
    void OnEnter() override;
    void OnStep() override;
};

class DashRoarEnemyDash : public EnemyState {
  public:
    DashRoarEnemyDash() : EnemyState(Dash) {}
    void OnEnter() override;
    void OnStep() override;

    float dashSpeed = 0;
    int dashhurt = 0, dashHurtWithLevel = 0;
    HurtType hurtType = HurtType::NON;
    Ref<AudioClip> dashAC;  // as it rams

  private:
    double endDashTm = 0;  // it has come as far as the hero stood
};

class DashRoarEnemyRoar : public EnemyAnimaChangeEvent {
  public:
    DashRoarEnemyRoar() { state = Roar; }
    void OnEnter() override;
    void OnStep() override;

    Ref<AudioClip> roraAudio;

  private:
    bool isShaked = false;
};
