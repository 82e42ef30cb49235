/*
 * Throws coins when the enemy is hit and again when it dies, and lets the beaten body sink for a
 * set time. SetReceiveAttack decides which payments a hit earns; the dead state then takes over
 * the fall and puts off the normal end until it is over.
 */
#include "enemies/land/CaiShenEnemy.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/Random.h"
#include "player/Player.h"
#include "world/Coin.h"

BIND_RECORD(DropCoin) {
    FIELDS(rewardObj, BeRewardProbability, minRewardNum, maxRewardNum, RewardNum);
    FIELD(enemyDeadRewardNum);
}
BIND(CaiShenEnemy, SkyEnemy) {
    FIELD(dropCoin);
}
BIND(CaiShenEnemyDead, EnemyDeadNormal) {
    FIELD(downTime);
}

void DropCoin::SetAddRewardObj(const Object& source, bool isEnemyDead) const {
    int count = BeRewardProbability ? Random::game.Below(minRewardNum, maxRewardNum) : RewardNum;
    // Death has its fixed number and overrides both the random and the plain count.
    if (isEnemyDead) count = enemyDeadRewardNum;
    for (int i = 0; i < count; ++i) {
        const Ref<Object> thrown = Data::self->objectPool->SetSpawn(
            rewardObj, source.Position() + Vector3::up, source.Rotation());
        if (const Ref<Coin> coin = thrown ? thrown->Get<Coin>() : nullptr) coin->CoinDropDown();
    }
}

// A whirlwind can't kill it: it dies when that lets go.
void CaiShenEnemy::SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                    float debuffTm, bool isSetDeadLine) {
    if (!TakeHit(attack, force, isCrit, hurtType, debuffTm)) return;
    // The coins for the hit are paid before the check for death, so a killing hit pays twice: with
    // RewardNum 2 and enemyDeadRewardNum 10 it throws 12.
    SetCoinDrop(false);
    // LoseHp stands first so that a hit inside the whirlwind still costs health.
    if (!LoseHp(attack) || curStateType == StateEnum::Adsorption) return;
    SetCoinDrop(true);
    DieOfHit(isSetDeadLine);
}

void CaiShenEnemyDead::OnEnter() {
    EnemyDeadNormal::OnEnter();
    const Ref<Player> hero = Data::self->CurPlayer;
    const float own = target->object.Position().y;
    const float way = hero ? std::abs(own - hero->object.Position().y) : 0;
    downEndTime = Clock::time + downTime;
    // The hero's height stands for the ground: 3 above him with downTime 1.5 gives a speed of 2.
    // Without a hero the body stays at its height.
    downSpeed = downTime > 0 ? way / downTime : 0;
}

void CaiShenEnemyDead::OnStep() {
    EnemyDeadNormal::OnStep();
    if (Clock::time < downEndTime) {
        target->object.Move({0, -downSpeed * Clock::deltaTime, 0});
        Own().SetShadowPos();
    } else {
        // The end of the clip does nothing by itself in this state, so the base's ending is called
        // from here once the time is up.
        EnemyDeadNormal::OnClipEnd();
    }
}
