// What the craft and its drones fire in the plane stage. It strikes only what is in the picture, so
// that nobody is beaten before he has come in.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class FlyShootBullet : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    float moveSpeed = 0, moveAspeed = 0;  // and its growth in a second
    bool isSelfDamege = true;             // as strong as the pet; else by these and its level
    int damageBase = 0, damageAddWithLevel = 0;
    HurtType hurtt = HurtType::Red;
    Ref<Object> DeadEffect;

    int attackDamage = 0;

  private:
    bool IsSeen() const;

    float curMoveSpeed = 0, distanceCamera = 0;
};
