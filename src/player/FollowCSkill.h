// The pet's missile and its launcher.
#pragma once

#include "combat/Biont.h"

class AudioClip;

// Launches one missile whenever it is shown.
class FollowCSkill : public Component {
  public:
    void OnShow() override;

    Ref<Object> bullet, skillpoint;
};

// It drops a little, lights its engine, bends towards the pet's target and homes in on it, faster
// and faster. Pooled.
class FollowCSkillBullet : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    bool beAttackByGameData = false;  // the pet's attack, instead of its own values
    int attackBase = 0, attacksadd = 0;
    float movedownspeed = 0, skilldowndis = 0;  // the drop; none without a height
    Ref<Object> missileParticle, missileParticletuowei;
    Ref<Object> PlaneSkillBomParticle;
    Ref<AudioClip> AttackAudioClip;
    HurtType hurttype = HurtType::NON;
    bool isSetDeadLine = false;
    bool beNomalAttack = false;
    float a = 1;  // how fast it gets faster
    int hurtval = 0;

  private:
    void Aim();
    void RollAttack();
    void MoveDown();
    void MoveFoward();
    void Missilefix();
    bool MoveTotar();
    void Fly();
    bool AtShoot();
    void Explode(Biont& target, HurtType how);

    Live<Biont> tarobj;
    Vector3 missileBornPos, dir;
    float fixDis = 0;  // it bends over so much of its way
    float tarAng = 0, leang = 0;
    double speedUpTime = 0;  // when the engine was lit
    bool isfinshdown = false, isFixOver = false, isNoTarget = false;
};
