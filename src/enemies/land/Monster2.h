// The mouse with a bomb: it runs at the hero and blows itself up beside him. Beaten, it still
// counts from three to one above its body before it bursts.
#pragma once

#include "combat/EnemyStates.h"

class Monster2 : public Enemy {
  public:
    void SetCountAngle();      // the digits face the camera
    void SetCount(int index);  // shows a digit; below the last one it bursts
    void BomSelf();

    bool GetIsCanBeAdsorption(Ref<Tornado>) override { return false; }
    Sequence StartDead() override;  // the burst takes it out of play
    void SubDisable() override;
    void OnTriggerEnter(Object& other) override;

    List<Ref<Object>> counts;  // the digits; the first is shown last
    Ref<Object> bomeffect;
    float bomdistance = 0;  // along the run
    Ref<AudioClip> daojishiAC, bomAC, dyingaudio;
    Ref<Object> deadPreEffect;

  private:
    void HurtWithBomb(Biont& victim);
};

class IdleExplodeMouse : public EnemyIdleNormal {
  public:
    void SetAttack() override { target->SetState(Explode); }
};

class ExplodeExplodeMouse : public StateOf<Monster2> {
  public:
    ExplodeExplodeMouse() : StateOf(Explode) {}
    void OnEnter() override;
    void OnClipEnd() override { Own().BomSelf(); }
};

class DeadExplodeMouse : public StateOf<Monster2> {
  public:
    DeadExplodeMouse() : StateOf(Dead) {}
    void OnEnter() override;
    void OnClipEnd() override;

    float countCD = 0.3f;  // seconds for each digit

  private:
    bool isAlreadyDead = false;
    double countTm = 0;
    int index = 0;
};
