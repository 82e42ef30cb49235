// Watches a boss fight.
#pragma once

#include "combat/FightWorld.h"

using State = Enemy::StateEnum;

// The attacks in which it is seen, one digit each; neither it nor the hero can be beaten.
inline std::string AttacksOf(FightWorld& world, Enemy& boss, size_t count) {
    std::string seen;
    bool wasAttacking = false;
    for (int i = 0; i < 6000 && seen.size() < count; ++i) {
        world.Frames();
        world.hero->curHp = 300;
        const bool isAttacking = boss.curStateType == State::Attack;
        if (isAttacking && !wasAttacking) seen += std::to_string(boss.curAttackI);
        wasAttacking = isAttacking;
    }
    return seen;
}

inline bool Reaches(FightWorld& world, const Enemy& boss, State state) {
    for (int i = 0; i < 2000 && boss.curStateType != state; ++i) {
        world.Frames();
        world.hero->curHp = 300;
    }
    return boss.curStateType == state;
}
