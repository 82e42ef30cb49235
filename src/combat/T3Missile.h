// Missiles of the hero's vehicles: they rise, turn to a target and fly at it. One that looks for
// its own target hits that alone; others burst where they meet the ground. Pooled.
#pragma once

#include "combat/Biont.h"

class AudioClip;

class T3Missile : public Component {
  public:
    void SetTarget(Vector3 target, int index = 0);
    void SetStopDelayTM(float stoptm, bool isFollowPlayer = false);
    void AimTarget();
    void CheckTrackerTarget();  // picks an enemy that no other missile has, when there are enough

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;
    void OnTriggerEnter(Object& other) override;

    float FlyHeight = 0, StartFlySpeed = 0, EndFlySpeed = 0;
    float rotateTm = 0, stopDelayTM = 0;  // seconds: its turn, and how long it hovers then
    int damage = 0, damageAddWithLevel = 0;
    HurtType hurtType = HurtType::NON;
    float debuffTm = 0;
    bool isSetDeadLine = false;
    bool BeTrackerTarget = false;
    Ref<Object> DeadEffect;
    Ref<AudioClip> DeadAudioClip;
    bool isGroundDead = false;

  private:
    void Rise();
    void FollowHero();
    void ReleaseTarget();
    void SpawnDeadEffect() const;

    Vector3 TargetPos;
    Live<Biont> TargetEnemy;
    float tempFlyHigh = 0, curStopDelyTM = 0;
    int damageValue = 0;
    bool isSetTarget = false, isFindTarget = false, isRotate = false;
};

// Launches a volley, and shares out the enemies in view among its missiles. Its own object is the
// launch point.
class T3MissileCreat : public Component {
  public:
    struct Spawn {
        Ref<Object> Objs;
        float delayTime = 0;
        Vector3 addPointLocalV3;  // from the launch point, along the world's axes
        float curDelayTime = 0;
    };
    // Which of the enemies a missile flies at; four missiles are the usual volley.
    static int TargetOf(int missile, int enemyCount);

    void SetSpawn(const List<Spawn>& launched, int index);
    void SetCheckDelaySpawn();
    Sequence SetBulletTarget();

    void OnShow() override;
    void OnFrame() override { SetCheckDelaySpawn(); }

    List<Spawn> spawns;
    Vector3 CreatRotate;  // degrees
    float skyWaitTm = 0;  // from the last launch until they learn their targets

  private:
    LiveList<Object> CreatBullet;
    int launchedCount = 0;
    bool isAlreadSetTarget = false;
};
