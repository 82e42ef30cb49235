// Shots that strike with the hero's own attack value: those of his vehicle's guns, and of the
// flight stage. Whoever gets in their way is hit too. Pooled.
#pragma once

#include "combat/AimedShot.h"
#include "combat/Bullet.h"
#include "combat/MoveBoint.h"

class FlyBullet : public AimedShot {
  public:
    using SelfType = Bullet::SelfType;

    // Only a shot of the support plane needs to be told.
    void SetHitTargetBiont(Ref<Biont> biont) { HitTargetBiont = biont; }

    void OnShow() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    SelfType selfType = SelfType::Player;
    float moveSpeed = 0, acceleration = 0;
    Ref<Object> spriteTF;
    Ref<Object> hitBiontEffectObj;

    float curMoveSpeed = 0;

  protected:
    bool IsOfHero() const { return selfType == SelfType::Player || selfType == SelfType::Car; }
    bool IsOfPlayer() const override { return selfType == SelfType::Player; }
    bool IsOfEnemy() const override { return selfType == SelfType::Enemy; }
    // The hero whose shot it is has gone, with his level.
    bool IsOrphan() const;
    static void Spawn(const Ref<Object>& effect, Vector3 place);

  private:
    void RollAttack();
};

// Flies straight on, and faster and faster.
class FlyBullet0 : public FlyBullet {
  public:
    void OnFrame() override;

  private:
    bool HitAsHero();  // true when the flight is over
    bool HitAsSupport();
    void End(Vector3 place);
};

// Weaves up and down.
class FlyBullet1 : public FlyBullet {
  public:
    void SetTriggerOperate(Vector3 hitPos);  // its end
    Vector3 GetPos() const;                  // the next point of its way

    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    float a = 0, b = 0, c = 0, d = 0;  // height, radians a unit, where it begins, its middle
    bool isPositive = true;
    bool isLookAt = false;
    bool showLine = false;  // behind it, to see the way that it takes

  private:
    SineWave Wave() const;
    bool HitAsHero();
    void RiseTo(Vector3 aim);
    float originY = 0;
    Vector3 prePosV3;
};
