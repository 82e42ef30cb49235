// The flag wolves: a captain with a tall flag, and whoever marches after it. While the captain
// stands, its followers walk when it walks, and nothing can hurt them. Without it each fights for
// itself. Captains come before their followers.
#pragma once

#include "combat/EnemyStates.h"
#include "core/SoundSpecialEffectMgr.h"

class EnemyFlag : public Enemy {
  public:
    bool IsLed() const { return captain && !captain->isDissolve; }
    bool IsCaptainWalking() const { return captain->curStateType == StateEnum::Walk; }
    void ShowIsLed();  // followers out of their squad move in another way

    void SubOnEnable() override;
    void SubDisable() override { Dissolve(); }
    void SetHurtTypeBuff(HurtType, Vector3, float) override { SetTurnRed(); }
    // Merely trying it on a captain frees its squad.
    bool GetIsCanBeAdsorption(Ref<Tornado> newTornado) override;
    bool CreateBubble() override;
    void Dissolve() { isDissolve = isMainFlgMonster; }

    bool isMainFlgMonster = false;  // a captain
    Live<EnemyFlag> captain;        // gone with the life in which it led
    int curFlagNum = 0;
    bool isDissolve = false;  // a captain's squad is free
};

class FlagEnemyIdle : public StateOf<EnemyFlag> {
  public:
    FlagEnemyIdle() : StateOf(Idle) {}
    void OnEnter() override;
    void OnStep() override;
};

class FlagEnemyWalk : public StateOf<EnemyFlag> {
  public:
    FlagEnemyWalk() : StateOf(Walk) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override { march.Hold(walkAudio, false); }

    Ref<AudioClip> haiChongSing;  // the captain's song
    Ref<AudioClip> walkAudio;

  private:
    void Sing();
    void Follow();
    void GoAlone();

    HeldSound march;
    bool isSinged = false;
};

class FlagEnemyDead : public StateOf<EnemyFlag, EnemyDeadNormal> {
  public:
    void OnEnter() override;
};
