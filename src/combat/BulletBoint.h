// A shot that flies along a MoveBointController's segments. It hits by contact, or, with
// beDamageByPositionZ, by coming near enough to its target along the run; only those hits fill the
// hero's anger without a contact. Pooled.
#pragma once

#include "combat/AimedShot.h"
#include "combat/HurtType.h"

class MoveBointClip;
class MoveBointController;

class BulletBoint : public AimedShot {
  public:
    enum class SelfType { Player = 0, Enemy = 1, Pet = 2 };

    virtual void SetHitTargetBiont(Ref<Biont> biont);
    float GetCurMoveSpeed();
    // Set-up of a shot that is made without a template: a motion of one segment.
    void AddMoveBoint();
    void SetMoveController(const MoveBointClip& clip);

    void DoHitTarget();
    void DoHitDestory(Vector3 hitPos, bool beGround);
    void DestoryBySelf();  // when its time is up or it has left the view

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    SelfType selfType = SelfType::Player;
    bool beDamageByPositionZ = false;
    HurtType hurtType = HurtType::Red;
    float _buffTime = 0;
    Vector3 _addForce;
    bool _beDestoryByColliderGround = false;
    Ref<Object> destroyEffectByGround;
    Ref<MoveBointController> _moveController;

  private:
    bool IsOfPlayer() const override { return selfType == SelfType::Player; }
    bool IsOfEnemy() const override { return selfType == SelfType::Enemy; }
    void HitAsHero();
    void HitAsPet();
    void HitAsEnemy();
    void HitTarget();
};
