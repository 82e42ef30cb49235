// A bomb of the pet's control skill: it flies the way that the hero looks.
#pragma once

#include "combat/LobbedBullet.h"

class FollowTSkillBullet : public LobbedBullet {
  protected:
    bool IsThrownRight() const override;
};
