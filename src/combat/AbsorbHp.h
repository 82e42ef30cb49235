// Drains the life of whoever it touches, and gives it to its owner.
#pragma once

#include "combat/Biont.h"

class AbsorbHp : public Component {
  public:
    void OnShow() override;
    void OnLateFrame() override;
    void OnTriggerEnter(Object& other) override { Drain(other); }
    void OnTriggerStay(Object& other) override;

    Ref<Biont> parentBiont;
    bool bePlayer = false;  // the zone is the hero's
    float absorbIntervalTime = 0;
    int absorbHp = 0, absorbHpWithLv = 0;
    HurtType absorbHpHurtType = HurtType::NON;
    int absorbHPData = 0;

  private:
    void Drain(Object& other);

    bool beAbsorb = false;  // in this moment; then it waits
    float curDelayTM = 0;
};
