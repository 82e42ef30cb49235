// What the special attacks of squad members show and do. Each acts when its object is shown.
#pragma once

#include "combat/LobbedBullet.h"
#include "combat/ShowSkillEffect.h"
#include "player/GunAim.h"
#include "player/RabbitShots.h"

// Places shots and effects, and tells them whose they are.
class RabbitShowSkillEffect : public ShowSkillEffect {
  public:
    static void HandOver(Object& placed, const Ref<RabbitBase>& rabbit);

    Ref<RabbitBase> rabbit;

  protected:
    void Aim(Object& placed) const override { HandOver(placed, rabbit); }
};

// A lobbed bomb of the squad: it flies the way that its member faces.
class RabbitSkillBullet : public LobbedBullet {
  public:
    void SetRabbbit(const Ref<RabbitBase>& rabbit) { rb = rabbit; }

    Ref<RabbitBase> rb;

  protected:
    bool IsThrownRight() const override;
};

// Hits its member's target wherever that is.
class RabbitRangeAttack : public Component {
  public:
    void OnShow() override;

    HurtType attackType = HurtType::Red;
    bool isThinkDis = false;  // only within attackDis
    float attackDis = 0;
    Ref<RabbitBase> rb;
    List<RabiitBeatEnmeyData> beatEnemyData;
};

// A muzzle that looks at its member's target.
class RabbitRotateGun : public SetFirePointRotate {
  public:
    Ref<RabbitBase> rabbit;

  protected:
    Ref<Biont> Target() const override;
};

// Counts down, and bursts.
class VykBomb : public Component {
  public:
    void OnShow() override { Run(Bomb()); }
    Sequence Bomb();

    float delayTime = 3;
    Ref<Object> deadEffect;
    List<Ref<Object>> count;  // the three figures
    Ref<AudioClip> daojishiAC;
};

// Heals the hero, or him and the whole squad, by as much as its member would hurt.
class CurePlayer : public Component {
  public:
    void Cure();
    void CureAll();

    void OnShow() override { isAllCure ? CureAll() : Cure(); }
    void OnHide() override;

    bool isAllCure = false;
    Ref<RabbitBase> rb;
    Ref<Object> showEffect;  // a beam towards the hero
    Ref<Object> allEffect, singleEffect;
};
