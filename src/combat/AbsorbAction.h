// An enemy's suction: whoever drives into it in its first moment is dragged to a point and hurt
// there until it ends.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class BoxCollider;

class AbsorbAction : public Component {
  public:
    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    float damageIntervalTime = 0;
    float damageACIntervalTime = 1;  // between two cries
    Ref<Object> absorbPoint;
    int baseAttack = 30, attackAddWithLevel = 5;
    HurtType hurtType = HurtType::NON;  // of the last hit

    bool beAbsorbRole = false;  // the hero is caught
    int curAttack = 0;

  private:
    void Hurt(HurtType type) const;

    Ref<BoxCollider> myBoxCollider;
    bool beDamagePause = false;
    float curAttackACTM = 0;
};
