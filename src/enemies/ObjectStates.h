// What those who fly in the plane stage do in each state of their animator. Each acts only while
// its owner is still in the state that it serves.
#pragma once

#include "combat/EnemyStates.h"
#include "enemies/ObjectBase.h"

class ObjectState : public StateBehaviour {
  public:
    using enum ObjectBase::StateEnum;
    // `next` follows at the clip's end; None: something else ends the state.
    explicit ObjectState(ObjectBase::StateEnum state, ObjectBase::StateEnum next = None)
        : state(state), next(next) {}
    void OnEnter() override;
    void OnUpdate() final;

    Ref<ObjectBase> target;

  protected:
    virtual void OnBegin() {}
    virtual void OnStep() {}
    virtual void OnClipEnd();

    const ObjectBase::StateEnum state, next;
};

// Shows the attack object that its owner has chosen, and is over when that hides itself.
class ObjectAttack : public ObjectState {
  public:
    explicit ObjectAttack(ObjectBase::StateEnum next) : ObjectState(Attack, next) {}
    void OnLeave() override;

    Ref<NormalSkill> attack;

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override {}
    virtual void OnAttackOver();
};

// Arms the effects of its death, and fires them along the clip.
class ObjectDeath : public ObjectState {
  public:
    ObjectDeath() : ObjectState(Dead) {}

  protected:
    void OnBegin() override;
    void OnStep() override;
};
