// The second stage of the mech boss.
#pragma once

#include "combat/Enemy.h"

class Boss0_1 : public Enemy {};
