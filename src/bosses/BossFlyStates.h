// What the flying boss does in each state. On the road: Move, Transform, Provocation, Idle; then
// Provocation, LandGas, LandSky, SkyIdle, SkyGas and Escape lead it out of the picture. Those that
// all bosses of the sky share stand in SkyBoss.h.
#pragma once

#include "bosses/BossFly.h"

using BossFlyState = StateOf<BossFly, ObjectState>;

// Drives up to the hero, and closes the arena.
class MoveBossFly : public BossFlyState {
  public:
    MoveBossFly() : StateOf(Move) {}

    float MoveSpeed = 0;
    float bossEndPosOfView = 0.5f;  // how far ahead of him it stops, in widths of the view

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override {}
};

class TransformBossFly : public BossFlyState {
  public:
    TransformBossFly() : StateOf(Transform, Provocation) {}

    Ref<AudioClip> transformAC;

  protected:
    void OnBegin() override;
};

// The first time the fight begins after it, the second time the boss leaves the road.
class ProvocationBossFly : public BossFlyState {
  public:
    ProvocationBossFly() : StateOf(Provocation) {}

    Ref<AudioClip> provocationAC;

  protected:
    void OnBegin() override;
    void OnClipEnd() override;
};

class LandGasBossFly : public BossFlyState {
  public:
    LandGasBossFly() : StateOf(LandGas) {}

    Ref<AudioClip> toSkyAC;

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override;
};

// Rises out of the picture, and the pet follows it above the clouds.
class LandSkyBossFly : public BossFlyState {
  public:
    LandSkyBossFly() : StateOf(LandSky) {}

    float moveToSkyTime = 1;
    Vector3 moveToSkySpeedV3;

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override {}

  private:
    double endTm = 0;
};

class SkyIdleBossFly : public BossFlyState {
  public:
    SkyIdleBossFly() : StateOf(SkyIdle) {}

  protected:
    void OnStep() override;
};

class SkyGasBossFly : public BossFlyState {
  public:
    SkyGasBossFly() : StateOf(SkyGas, Escape) {}

  protected:
    void OnBegin() override;
    void OnClipEnd() override;
};

class EscapeBossFly : public BossFlyState {
  public:
    EscapeBossFly() : StateOf(Escape) {}

    float speed = 30;
    Ref<AudioClip> escapeAC;

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override;
};

class HappyBossFly : public BossFlyState {
  public:
    HappyBossFly() : StateOf(Happy) {}

    List<Ref<AudioClip>> happyACs;

  protected:
    void OnBegin() override;
    void OnClipEnd() override;
};

class AttackStartBossFly : public BossFlyState {
  public:
    AttackStartBossFly() : StateOf(AttackStart) {}

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override;

  private:
    static constexpr int withGas = 1;  // puffs while it draws back
};

// The second attack follows the first at once; the third has an end of its own.
class AttackBossFly : public StateOf<BossFly, AttackSkyBoss> {
  protected:
    void OnAttackOver() override;
};

class AttackEndBossFly : public BossFlyState {
  public:
    AttackEndBossFly() : StateOf(AttackEnd) {}
    void OnLeave() override;

  protected:
    void OnClipEnd() override;
};

class DeadReadyBossFly : public BossFlyState {
  public:
    DeadReadyBossFly() : StateOf(DeadReady) {}

  protected:
    void OnClipEnd() override;
};
