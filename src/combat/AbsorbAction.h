// An enemy's suction: whoever is in it in its first moment is dragged to a point and hurt there
// until it ends. Then he flies back to where he was.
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
    float pullTime = 0;  // seconds that the hero's way to the point takes
    int baseAttack = 30, attackAddWithLevel = 5;
    HurtType hurtType = HurtType::NON;  // of the last hit

    bool beAbsorbRole = false;  // the hero is caught
    int curAttack = 0;

  private:
    void Hurt(HurtType type) const;
    void PullIn(const Object& body);
    static void LetGo();

    Ref<BoxCollider> myBoxCollider;
    Vector3 usualPoint;  // the point's place; it fetches the hero
    bool beDamagePause = false;
    float curAttackACTM = 0;
};
