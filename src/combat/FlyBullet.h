// Shots that strike with the hero's own attack value: those of his vehicle's guns, and of the
// flight stage. A hero's shot looks for his target by its distance along the run, so that none
// flies past; whoever gets in its way is hit too. Pooled.
#pragma once

#include "combat/Biont.h"
#include "combat/Bullet.h"
#include "combat/MoveBoint.h"

class AudioClip;

class FlyBullet : public Component {
  public:
    using SelfType = Bullet::SelfType;

    // Only a shot of the support plane needs to be told.
    void SetHitTargetBiont(Ref<Biont> biont) { HitTargetBiont = biont; }
    // The hero's target stands beside him, too near for a flight.
    virtual bool IsFront();

    void OnFirstFrame() override;
    void OnShow() override;
    void OnHide() override;
    void OnTriggerEnter(Object& other) override;

    SelfType selfType = SelfType::Player;
    bool isAutoDestroy = false;
    float autoDestroyDelayTime = 0;
    int Damage = 0, DamageAddWithLevel = 0;  // of all but the hero's
    float moveSpeed = 0, acceleration = 0;
    Ref<Object> spriteTF;
    Ref<Object> destroyEffectObj, hitBiontEffectObj;
    Ref<AudioClip> bornAC, hitBiontAC;

    int curAttack = 0;
    bool isCirticl = false;
    float curMoveSpeed = 0;
    int curLayMask = 0;
    Live<Biont> HitTargetBiont;

  protected:
    bool IsOfHero() const { return selfType == SelfType::Player || selfType == SelfType::Car; }
    bool IsExpired() const;
    // The hero whose shot it is has gone, with his level.
    bool IsOrphan() const;
    void Hit(Biont& biont) const;
    // What stands in the way of this frame's flight. It is hit if it can be.
    bool HitAhead();
    static bool CanBeHit(const Ref<Biont>& biont);
    // Whoever entered the trigger and may be hit by this shot, or none.
    Ref<Biont> TouchedEnemy(const Object& other) const;
    static void Spawn(const Ref<Object>& effect, Vector3 place);

  private:
    void RollAttack();
    double curAutoDestroyDelayTime = 0;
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

  private:
    SineWave Wave() const;
    bool HitAsHero();
    void RiseTo(Vector3 aim);
    float originY = 0;
};
