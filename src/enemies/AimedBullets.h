// The shots of enemies in the air: each turns to its target once, and then flies straight until it
// meets somebody. Pooled; its template ends one that meets nobody.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class AudioClip;
class Biont;

// Turns a shot to a place, up or down alone: whoever stands aside of its line is missed.
void AimAlongRun(Object& shot, Vector3 place);

class AimedBullet : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float attackspeed = 0;
    int attackhurtval = 0, attacksadd = 0;
    HurtType attacktype = HurtType::NON;
    float debuffTm = 0;
    Ref<AudioClip> flyAC, bomAC;
    Ref<Object> bom;  // where it has hit

  protected:
    virtual void Aim() = 0;
    virtual bool MeetsScenery() const { return false; }
    void AimAtPetOrHero();

  private:
    void Hit(Object& met);
    Live<Biont> obj;  // whom it was aimed at
};

class Monster7Bullet : public AimedBullet {
  public:
    bool isForEye = false;  // flies as it was placed

  protected:
    void Aim() override {
        if (!isForEye) AimAtPetOrHero();
    }
};

// Bursts at scenery too. A fighter that throws it tells it whom to go for.
class Monster8Bullet : public AimedBullet {
  public:
    Monster8Bullet() { debuffTm = 1; }
    void SetTarget(const Ref<Object>& targetTF);

  protected:
    void Aim() override;
    bool MeetsScenery() const override { return true; }
};

class Monster9Bullet : public AimedBullet {
  protected:
    void Aim() override { AimAtPetOrHero(); }
};
