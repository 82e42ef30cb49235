// The coin god floats above the road and pays for every hit. Beaten, it throws out its whole purse
// and sinks to the ground.
#pragma once

#include "combat/EnemyStates.h"
#include "combat/SkyEnemy.h"

// Coins that are thrown out of somebody and fall to the road.
struct DropCoin {
    void SetAddRewardObj(const Object& source, bool isEnemyDead) const;

    Ref<Object> rewardObj;
    bool BeRewardProbability = false;  // a hit throws a random number from min up to, without, max
    int minRewardNum = 0, maxRewardNum = 0;
    int RewardNum = 0;  // otherwise
    int enemyDeadRewardNum = 0;
};

class CaiShenEnemy : public SkyEnemy {
  public:
    void SetCoinDrop(bool isEnemyDead) { dropCoin.SetAddRewardObj(object, isEnemyDead); }
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;

    DropCoin dropCoin;
};

class CaiShenEnemyDead : public StateOf<CaiShenEnemy, EnemyDeadNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override {}

    float downTime = 1;  // seconds to the ground

  private:
    double downEndTime = 0;
    float downSpeed = 0;
};
