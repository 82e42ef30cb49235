// What the craft and its drones fire in the plane stage. It strikes only what is in the picture, so
// that nobody is beaten before he has come in.
#pragma once

#include "combat/HurtType.h"
#include "enemies/sky/BulletMovePath.h"

class ObjectBase;

class SkyShot : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    int attackDamage = 0;
    HurtType hurtt = HurtType::Red;

  protected:
    virtual void Fly() = 0;
    virtual void ShowHit(ObjectBase& enemy) const = 0;

  private:
    bool IsSeen() const;

    float distanceCamera = 0;
};

// The craft's own.
class FlyShootBullet : public SkyShot {
  public:
    void OnShow() override;

    BulletMovePath movePath;
    bool isSelfDamege = true;  // as strong as the pet; else by these and its level
    int damageBase = 0, damageAddWithLevel = 0;
    Ref<Object> DeadEffect;

  protected:
    void Fly() override { movePath.Move(); }
    void ShowHit(ObjectBase& enemy) const override;
};

// A drone's: straight on, and always as strong.
class FlySkillBullet : public SkyShot {
  public:
    float moveSpeed = 0;
    Ref<Object> deathTF;

  protected:
    void Fly() override;
    void ShowHit(ObjectBase& enemy) const override;
};
