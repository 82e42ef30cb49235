// What those who fly in the plane stage do in each state of their animator.
#pragma once

#include "combat/EnemyStates.h"
#include "combat/ObjectBase.h"

class ObjectState : public OwnState<ObjectBase, ObjectBase::StateEnum::None> {
  public:
    using enum ObjectBase::StateEnum;
    using OwnState::OwnState;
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
