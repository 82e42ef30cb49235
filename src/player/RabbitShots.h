// What squad members fight with: their weapon, its straight shots, and the hit zones that their
// skills and explosions leave.
#pragma once

#include "combat/BiontType.h"
#include "combat/Bullet0.h"
#include "player/PlayerFire.h"

class RabbitBase;

// What a hit of the squad does to one kind of target.
struct RabiitBeatEnmeyData {
    BiontType enemyType = BiontType::None;
    float enemyDamageAdd = 1;
    HurtType enemyHurtType = HurtType::Red;
    float enemyDebuffTime = 0;
};

struct RabbitHit {
    // With what the target's row says, if there is one.
    void Strike(Biont& target, const List<RabiitBeatEnmeyData>& beatEnemyData) const;

    int attack = 0;
    HurtType hurtType = HurtType::Red;
    float debuffTime = 0;
    Vector3 force{};
    bool isCrit = false, isSetDeadLine = false;
};

class RabbitNormalAttack : public PlayerFire {
  public:
    Ref<RabbitBase> curRabbit;

  protected:
    bool IsHeard() const override;  // the first of its kind speaks for all
    bool IsAngleLimited() const override { return true; }
    void OnFired(Object& shot) override;
};

// Hits its member's target alone, and flies through all others.
class RabbitBullet : public Component {
  public:
    void SetDir(Vector3 shootPos, const Ref<RabbitBase>& rb);
    void CheckAttack();
    void AddBulletEffect(Biont& target);

    void OnShow() override { curRabbit = nullptr; }
    void OnFrame() override;

    float attackspeed = 0;
    Ref<Object> bulleteffect;
    HurtType hurtt = HurtType::NON;
    float hurtDebuffTime = 0;
    List<RabiitBeatEnmeyData> beatEnemyData;

    int hurtVal = 0;
    Live<RabbitBase> curRabbit;
};

// Hits whoever touches it, with an attack of its kind's own.
class RabbitBullet_detail : public Bullet0 {
  public:
    void SetRabbit(const Ref<RabbitBase>& rb);  // aims at what this member fights

    int RabbitId = 0;
    List<RabiitBeatEnmeyData> beatEnemyData;

  protected:
    void RollAttack() override;
    void AimAtTarget() override {}
    void Strike(Biont& target) override;
    void Expire() override { EndWithEffect(); }  // as if it had hit
};

// The voice of a special attack: one at a time.
class RabbitBulletOneShotSound : public Component {
  public:
    void OnShow() override;
    void OnHide() override;

    Ref<AudioClip> bulletAC;

  private:
    bool isPlaying = false;
};
