// The pet's shots. Both fly straight, and are pooled; their templates give them an end.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class Biont;

// Aimed at the pet's target when it leaves, and strikes whoever is the target when it arrives.
class FollowCBullet : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    bool settarang();  // aims; false without a target
    void atshoot();
    void addbulleteffect(Biont& tfobj);
    void addAngryValue() {}  // nobody's: only the hero's own hits make him angry

    float attackspeed = 0;
    int hurtval = 0;  // rolled for each flight
    Ref<Object> bulleteffect;
    HurtType hurtt = HurtType::NON;

  private:
    float tarang = 0;  // how far down it flies, in degrees
};

// Hits whatever enemy it meets.
class FollowCNorAttOthersBullet : public Component {
  public:
    void OnFrame() override;

    float attackspeed = 0;
    int hurtval = 0;
};
