// A role's stats at its level.
#pragma once

struct GameProperty {
    int Hp = 0, Attack = 0, Defense = 0, Block = 0;
    float ShootSpeed = 0, SkillCD = 0;
};
