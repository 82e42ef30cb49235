// What the shoe pig throws at the hero: gas that lingers, and garbage and eggs that fly onto the
// place where he stood.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class Biont;

// On the boss. Its clips launch the shots.
class BossShoeAttack : public Component {
  public:
    enum class Kind { Gas = 1, Lobbed = 2 };
    void StartAttack(Kind type, float delay);
    void Launch(Kind type);

    List<Ref<Object>> bullets;  // lobbed, one by chance
    Ref<Object> gas;
    Ref<Object> firePoint1, firePoint2;  // of the gas, of the others
};

// Pooled.
class PigShoeBullet : public Component {
  public:
    enum class BulletType { 毒气 = 0, 垃圾 = 1, 蛋 = 2 };  // gas, garbage, egg

    void SetTarget(const Object& tar);  // instead of the hero
    // Flies at the target at its own pace, its nose up at first. A shot without `MoveTm` does so
    // instead of the bow.
    Sequence ShootGarbage();

    void OnShow() override;
    void OnHide() override;
    void OnPhysicsStep() override;
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;
    void OnTriggerExit(Object& other) override;

    BulletType type{};
    Ref<Object> DeadEffect;
    Ref<AudioClip> DeadAudioClip, bornAudioClip;
    int baseDamage = 0, addDamage = 0;  // with each level of the chapter
    HurtType hurtType = HurtType::NON;  // of lobbed shots, and of the first touch of gas
    float MoveTm = 0;                   // seconds of a bow
    float MoveDistanceY = 0;            // its height
    float MoveSpeed = 0;                // units a second, where it flies at the target
    float shootAngle = 0;               // degrees, at the start of that flight
    Vector3 fixPos;                     // its tip, from which that flight measures its way
    float exitTime = 2;                 // seconds until the gas has gone
    float hurtInterval = 0;             // between its later touches

    Vector3 targetPos;

  private:
    void Lob();
    void Burst();
    void Poison(Biont& victim, HurtType effect) const;

    int curDamage = 0;
    float hurtTime = 0;
    bool isMove = false;
};
