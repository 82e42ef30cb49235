// A shot that flies along a MoveBointController's segments. It hits by contact, or, with
// beDamageByPositionZ, by coming near enough to its target along the run; only those hits fill the
// hero's anger without a contact. Pooled.
#pragma once

#include "combat/Biont.h"

class AudioClip;
class MoveBointClip;
class MoveBointController;

class BulletBoint : public Component {
  public:
    enum class SelfType { Player = 0, Enemy = 1, Pet = 2 };

    virtual void SetHitTargetBiont(Ref<Biont> biont);
    // The hero's target stands beside the hero, too near for a flight.
    virtual bool IsFront();
    float GetCurMoveSpeed();
    // Set-up of a shot that is made without a template: a motion of one segment.
    void AddMoveBoint();
    void SetMoveController(const MoveBointClip& clip);

    void DoHitTarget();
    void DoHitDestory(Vector3 hitPos, bool beGround);
    void DestoryBySelf();  // when its time is up or it has left the view

    void OnFirstFrame() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    SelfType selfType = SelfType::Player;
    bool isAutoDestroy = false;
    float autoDestroyDelayTime = 0;
    bool beDamageByPositionZ = false;
    int Damage = 0, DamageAddWithLevel = 0;
    HurtType hurtType = HurtType::Red;
    float _buffTime = 0;
    Vector3 _addForce;
    bool _beDestoryByColliderGround = false;
    Ref<Object> destroyEffectObj, destroyEffectByGround;
    Ref<AudioClip> bornAC, hitBiontAC;
    Ref<MoveBointController> _moveController;

    int curAttack = 0;
    bool isCirticl = false;
    int curLayMask = 0;
    Live<Biont> HitTargetBiont;

  private:
    void HitAsHero();
    void HitAsPet();
    void HitAsEnemy();
    void Hit();

    double curAutoDestroyDelayTime = 0;
};
