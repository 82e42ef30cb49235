// A place on the road where the hero is taught to shoot, or offered somebody's help.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"
#include "ui/teach/TeachControl.h"

class Teach : public Component {
  public:
    void OnShow() override;
    void OnTriggerEnter(Object& other) override;

    bool beTryRole = false;
    TeachEnum teachEnum = TeachEnum::Teach_Attack;
    ItemEnum tryRoleItem{};
    bool bePushTryPanel = true;  // the offer; without it there is only the effect
    Ref<Object> tryEffect;       // begins anew, delayTime after the hero came
    Ref<Object> tryEffect2;      // stands there until he comes
    float delayTime = 1;
    bool isCollider = false;  // he has come

  private:
    void OfferRole();
    void TeachAttack();
    Sequence ShowEffectAgain();
    Sequence TeachAttackSoon();
};
