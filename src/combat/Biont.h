// Everything in a battle that can be hit or targeted: the hero, squad and pet, enemies, bosses,
// boxes and cages. All damage flows through SetReceiveAttack: the attacker computes it, the target
// only subtracts it and shows the effect.
#pragma once

#include "combat/BiontType.h"
#include "combat/HurtType.h"
#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

class Animator;
class CapsuleCollider;
class EnemyCreat;

class Biont : public Component {
  public:
    // Logs each loss of HP with who dealt it: `set Biont.tellsHits true` in a play script.
    static inline bool tellsHits = false;
    // A hit of this strength kills wherever the target is, and shows no number.
    static constexpr int killingAttack = 9999;

    virtual Vector3 getbodyCenterV3() { return bodyCenterV3; }
    // `isCrit` only picks how the number looks; `debuffTm` is how long a timed effect lasts;
    // `isSetDeadLine` asks that a killing blow carries the body away.
    virtual void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                  float debuffTm, bool isSetDeadLine);
    virtual int GetDamage() { return 1; }  // on contact
    virtual int GetCurStateType() { return 0; }
    virtual Vector3 GetShootTarPos() { return bodyCenterV3; }  // where shots aim
    virtual Vector3 GetDamagePosition(Vector3 damagePos);      // moved onto the body
    virtual void SetDisappear() { object.Hide(); }             // back to the pool
    // Whether the attack objects below this fighter may go on in this frame.
    virtual bool GetIsCanUpdate() { return true; }
    virtual void SetAttackTarget();  // the living hero, or none
    virtual void SetDoubleSpeed(float /*speedAdd*/) {}

    bool GetBeInCamera() const;  // by z alone
    bool isAwake() const { return mIsAwake; }
    void SetAwake(bool awake) { mIsAwake = awake; }
    Ref<Animator> GetAnimator();
    Ref<CapsuleCollider> GetCapsuleCollider();
    // Tells the room that brought this fighter in, so that it knows when its waves are cleared.
    void InitParent(Ref<EnemyCreat> parent);

    int maxHp = 0, curHp = 0;
    float MyTFHeigh = 0;  // body height
    float myTFWidth = 0;  // half its length along z
    bool isBoss = false;
    BiontType biontType = BiontType::None;
    Ref<Animator> myAnimator;
    StateInfo curAnimatorStateInfo;  // of this frame, for skill objects
    Ref<CapsuleCollider> thisCapsuleCollider;
    Ref<Object> shadowTF;
    Vector3 bodyCenterV3;

    bool isDead = false;
    bool BeInvincible = false;
    bool BeTrackered = false;  // a homing missile has picked it
    HurtType curDebuffType = HurtType::NON;
    Live<Biont> attackTargetObj, moveTargetObj;
    Ref<EnemyCreat> parentCreate;

  protected:
    void TakeDamage(int attack);  // whatever lowers curHp passes here
    bool mIsAwake = false;
};
