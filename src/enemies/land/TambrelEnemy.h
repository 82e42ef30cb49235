// The kung-fu wolf. A balloon lifts it high above the hero, out of reach of every blow. The first
// hit there hurts nobody but the balloon: it falls, lands, and fights on foot with its nunchucks.
#pragma once

#include "combat/EnemyStates.h"
#include "core/SoundSpecialEffectMgr.h"

class TambrelEnemy : public Enemy {
  public:
    void SetBodys(bool isShow);
    // It can't hang over a room for ever: when the time is up it comes down by itself.
    void SetCountDown();
    void SetShadowPos();  // on the road below
    void Pop();

    void SubAwake() override { targetInAir = shoottarpos; }
    void SubOnEnable() override;
    void SetComeState() override { ComeInWith("Enter", StateEnum::Enter); }
    void SubUpdate() override;
    void SubDisable() override { SetBodys(false); }
    bool IsCanReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                            float debuffTm) override;
    bool GetIsCanBeAdsorption(Ref<Tornado> newTornado) override;
    bool CreateBubble() override { return isLand && Enemy::CreateBubble(); }

    Ref<Object> ball;
    Ref<Object> shootTarPosOnLand;
    Ref<AudioClip> walkAC;
    Ref<Object> shuangJieGunEffect;         // of the nunchucks
    Ref<Object> headZhuQingTingBoomEffect;  // the end of the rotor on its head
    float waitTm = 5;
    List<Ref<Object>> bodys;  // shown only while it is in play

    bool isAttackDown = false;  // the balloon has burst
    bool isLand = false;
    bool isDown = false;  // the countdown runs
    double downTm = 0;

  private:
    Ref<Object> targetInAir;
};

class TambrelEnemyEnter : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyEnter() : StateOf(Enter) {}
    void OnEnter() override;
    void OnStep() override;

    Vector3 adjustPos;
    float upTm = 1, targetH = 0;  // above the hero

  private:
    void Rise();
    bool isRising = false;
};

class TambrelEnemyDownPre : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyDownPre() : StateOf(DownPre, FlyDown) {}
    void OnEnter() override;

    Ref<AudioClip> qiqiuBOMAC;
};

class TambrelEnemyFlyDown : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyFlyDown() : StateOf(FlyDown) {}
    void OnEnter() override;
    void OnStep() override;

    float fallDownSpeed = 0;
    Ref<AudioClip> flyDownAC;
};

class TambrelEnemyLand : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyLand() : StateOf(Land) {}
    void OnEnter() override;
    void OnStep() override { Own().SetShadowPos(); }
    void OnClipEnd() override;
};

// What is heard and seen of it while it is up and about.
class NunchuckWhirl {
  public:
    void Keep(TambrelEnemy& enemy);
    void End(TambrelEnemy& enemy);

  private:
    HeldSound steps;
};

class TambrelEnemyIdle : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyIdle() : StateOf(Idle) {}
    void OnStep() override;
    void OnLeave() override;

  private:
    NunchuckWhirl whirl;
};

// Walks in one go.
class TambrelEnemyWalk2 : public StateOf<TambrelEnemy, EnemyWalkNormal> {
  public:
    void OnStep() override;
    void OnLeave() override;

  private:
    NunchuckWhirl whirl;
};

// Walks in three steps of its animator: "ZuanChu" out of the ground, the way, "ZuanJin" into it.
class TambrelEnemyWalk : public StateOf<TambrelEnemy> {
  public:
    TambrelEnemyWalk() : StateOf(Walk) {}
    void OnStep() override;
    void OnClipEnd() override {}
};

// Serves "AttackPre", which announces the blow, and "Attack0", which strikes it.
class TambrelEnemyAttack : public StateOf<TambrelEnemy, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override;
};
