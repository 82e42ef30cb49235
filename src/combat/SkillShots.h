// Small pieces that skills and attacks are put together from: launchers of any of several shots, a
// shot that only leaves something behind, and two hit zones.
#pragma once

#include "combat/Biont.h"
#include "engine/List.h"
#include "engine/Sequence.h"

class AudioClip;

// Fires one of its shots whenever it is shown.
class SpawnRandomBullet : public Component {
  public:
    void OnShow() override;

    List<Ref<Object>> bullets;
    Ref<Object> firePoint;
};

// Fires several, one after another, and then marks the place where the hero stands.
class ShowBullet : public Component {
  public:
    void OnShow() override { Run(Fire()); }

    List<Ref<Object>> bullets;
    Ref<Object> firePoint;
    int bulletNum = 3;
    float jianGeTime = 0.5f;  // seconds between two shots
    Ref<Object> yuJingEffect;

  private:
    Sequence Fire();
};

// Flies straight on, harms nobody, and leaves something where it meets the scenery. Pooled.
class NonAttackBullet : public Component {
  public:
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    float MoveSpeed = 0;
    Ref<Object> DestroyObj;
    Ref<AudioClip> DeadAudioClip;
};

// Hits every enemy that enters it, with the driver's level.
class BubbleBullet : public Component {
  public:
    void OnTriggerEnter(Object& other) override;

    int damageBase = 1, damageAddWithLevel = 1;
    HurtType hurtType = HurtType::HardHurt;
    float debuffTm = 0;
    bool isUseDeadLine = false;
};

// What an enemy rams the hero with: one blow each time it is shown.
class ZhuangJi : public Component {
  public:
    void OnCreate() override { biont = GetInParents<Biont>(); }
    void OnShow() override;
    void OnTriggerEnter(Object& other) override;

    bool isSelfDamege = false;  // its own damage, instead of its fighter's
    int damageBase = 0, damageAddWithLevel = 0;
    HurtType attackType = HurtType::NON;
    float debuffTm = 0;
    Ref<AudioClip> attackAC;

  private:
    Ref<Biont> biont;
    int damage = 0;
    bool isCollider = false;  // it has struck
};
