// The big jelly of a plane stage. A flask at its tail shows what it is up to: each of its attacks
// leaves one side of the picture free.
#pragma once

#include "bosses/SkyBoss.h"

// The flask, with an animator of its own.
class Venom : public Component {
  public:
    enum class StateType { None, SkyMove, FlyMoveIn, AttackStart, Attack, Happy, Hurt, Dead };

    void SetStateType(StateType stateType);
    void OnCreate() override;

    int curAttackI = 0, curHappyI = 0, curStartI = 0;
    StateType curStateType = StateType::None;

  private:
    Ref<Animator> animator;
};

class Virus : public SkyBoss {
  public:
    void OnBeaten() override { SetState(StateEnum::Dead); }
    void SetDead() override;
    void SubSetAnim() override;
    void OnCreate() override;

  private:
    Ref<Venom> venom;
};

class AttackStartVirus : public ObjectState {
  public:
    AttackStartVirus() : ObjectState(AttackStart) {}

  protected:
    void OnClipEnd() override;
};

// Laughs, and has its worst attack ready.
class HappyVirus : public ObjectState {
  public:
    HappyVirus() : ObjectState(Happy) {}

    List<Ref<AudioClip>> happyACs;

  protected:
    void OnBegin() override;
    void OnClipEnd() override;
};

class DeadVirus : public ObjectDeath {
  protected:
    void OnClipEnd() override;
};
