// Three ways in which a gun or muzzle turns towards what the hero shoots at.
#pragma once

#include "engine/Component.h"

class Biont;
class Player;
class Vehicle;

// The gun of a robot: takes the rotation of another part while the hero attacks.
class RobotTunRotate : public Component {
  public:
    void OnCreate() override;
    void OnFrame() override;

    Ref<Object> gunTF, targetTF;
    Ref<Player> _player;

  private:
    Vector3 initLocalAngle;
};

// A muzzle that always looks at the current hero's target.
class SetFirePointRotate : public Component {
  public:
    void OnFrame() override;

    Ref<Object> farther;  // moves along with it
    Vector3 TargetPos;

  protected:
    virtual Ref<Biont> Target() const;
};

// A gun that rests straight ahead, and aims for whoever calls UpdateRotate.
class SetGunTFRotate : public Component {
  public:
    bool UpdateRotate(bool beAttack);  // false while it goes back to its pose
    void OnShow() override;
    void OnFrame() override;

    Ref<Object> GunTF;
    Ref<Player> playerSelf;

  private:
    Vector3 initSelfAngle, initGunAngle;
};
