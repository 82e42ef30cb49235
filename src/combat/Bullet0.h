// The general straight shot and short-lived hit zone: shots of the driver, vehicle and pet, of
// enemies, and the blasts that explosions leave. It rolls its attack once each time it is shown and
// hits what its trigger touches. Pooled; template data decides what it is.
#pragma once

#include "combat/Bullet.h"
#include "combat/HurtType.h"

class AudioClip;
class Biont;
class BoxCollider;
enum class ShakeType;

class Bullet0 : public Bullet {
  public:
    enum class SceneAffectMode { Null = 0, Destroy = 1, Stay = 2 };  // what scenery does to it
    // Once: a short moment. Loop: all that is inside, every attackCd. Collider: whoever enters.
    enum class AttackMode { Once = 0, Loop = 1, Collider = 2 };
    enum class ForceType { RelativeWorld = 0, RelativeSelf = 1, RandomZ = 2 };

    void SetInit();  // for one flight
    void SetTriggerOperate(Object& obj);
    Vector3 GetForceV3() const;  // the push handed to a target

    void OnCreate() override;
    void OnShow() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;

    bool isAutoDestroy = false;
    float autoDestroyDelayTime = 0;
    float speed = 0;  // along its own forward axis
    int AttackBase = 0, AttackAddWithlevel = 0;
    bool beAttackByGameData = false;  // the pet's attack from the game state
    HurtType hurtType = HurtType::NON;
    float DebuffTm = 0, DebuffTmAddWithLevel = 0;
    bool isSetDeadLine = false;
    bool isPenetrateTarget = false;
    bool isTrackEnemy = false;  // turns to the hero's target when it is spawned
    SceneAffectMode sceneAffectMode = SceneAffectMode::Null;
    AttackMode attackMode = AttackMode::Once;
    float attackCd = 0;
    float triggerDelayTime = 0;
    bool isAutoStopTrigger = false;
    float autoStopTriggerTime = 0;
    ForceType forceType = ForceType::RelativeWorld;
    Vector3 forceV3;
    Ref<AudioClip> bornAC, hitBiontAC;
    Ref<Object> hitBiontEffectObj, destroyEffectObj;
    bool beColliderGroundDestroy = false;
    bool isCameraShake = false;
    ShakeType shakeType{};

    int attack = 0;
    bool IsCriticl = false;
    float debuffTm = 0;
    float curSpeed = 0;
    double curAutoDestroyDelayTime = 0, curAttackCdTime = 0;  // game times
    bool curIsPauseAttack = false;
    Ref<BoxCollider> myBoxCollider;

  protected:
    virtual void RollAttack();
    virtual void AimAtTarget();
    virtual void Strike(Biont& target);
    virtual void Expire() { object.Hide(); }
    void EndWithEffect();

  private:
    void TimeCollider();
    void HitScenery();
    void Spawn(const Ref<Object>& effect, Vector3 place) const;

    bool haseShake = false, isStarted = false;
};
