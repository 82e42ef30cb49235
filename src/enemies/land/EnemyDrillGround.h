// The drill wolf. It comes as a heap of earth that runs along the road, where nothing reaches it,
// and bursts out in front of its target. From then on it fights like any other.
#pragma once

#include "combat/EnemyStates.h"
#include "core/SoundSpecialEffectMgr.h"

class EnemyDrillGround : public Enemy {
  public:
    void SubOnEnable() override;
    void SetComeState() override { ComeInWith("Walk", StateEnum::Walk); }
    void Surface();

    Ref<Object> body;
    Ref<Object> entereffect;   // as it bursts out
    Ref<Object> yidongeffect;  // the heap
    bool isEnter = false;      // it is out

  private:
    void SetSolid(bool isSolid);
};

// Below the ground it only waits: it would bite from there, where nothing hurts it.
class DrillGroundEnemyIdle : public StateOf<EnemyDrillGround, EnemyIdleNormal> {
  public:
    void OnStep() override;
};

class DrillGroundEnemyWalk : public StateOf<EnemyDrillGround> {
  public:
    DrillGroundEnemyWalk() : StateOf(Walk) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override { rumble.Hold(walkAudio, false); }

    Ref<AudioClip> walkAudio;

  private:
    HeldSound rumble;
};

class DrillGroundEnemyEnter : public StateOf<EnemyDrillGround> {
  public:
    DrillGroundEnemyEnter() : StateOf(Enter) {}
    void OnEnter() override;
    void OnClipEnd() override;

    Ref<AudioClip> jumpAudio;
};

class DrillGroundEnemyFlyAway : public EnemyState {
  public:
    DrillGroundEnemyFlyAway() : EnemyState(FlyAway, LandUp) {}
};
