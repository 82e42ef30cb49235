// The second stage of the mech boss. It has no attacks of its own yet; creation points know it, as
// it counts as a boss from its first moment.
#pragma once

#include "combat/Enemy.h"

class Boss0_1 : public Enemy {};
