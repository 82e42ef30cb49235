// A weapon that spawns shots as long as its object is shown: the hero's normal attack, and the base
// of his squad's. The shots themselves fly, hit and roll their damage.
#pragma once

#include "combat/BurstGun.h"

class PlayerFire : public BurstGun {
  public:
    void creatBullet(int num, const Object& oriPos);
    void UpdateChangelAngle();

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    bool isMoreBulletCreat = false;  // all kinds at each shot, instead of one picked by weight
    Ref<Object> FirePoint, FireEffect;
    // A barrel that swings up and down while it fires.
    bool beChangeRotate = false;
    float minChangeAngle = 0, maxChangeAngle = 0, changeAngleSpeed = 0;
    float maxAngleX = 45;

  protected:
    void Shoot() override;
    virtual bool IsAngleLimited() const { return beChangeRotate; }
    virtual void OnFired(Object& /*shot*/) {}

  private:
    float curChangeAngle = 0;
    bool beAngleAdd = false;
};
