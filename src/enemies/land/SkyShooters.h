// Two fliers who shoot from above: the bat wolf at the pet, the wizard wolf at whoever it fights.
#pragma once

#include "combat/SkyEnemy.h"

class Monster7 : public SkyEnemy {
  public:
    void SubAwake() override { isMonster7 = true; }
};

class Monster8 : public SkyEnemy {};
