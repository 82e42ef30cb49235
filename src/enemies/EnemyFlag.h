// An enemy that carries a flag, or follows one that does.
#pragma once

#include "combat/Enemy.h"

class EnemyFlag : public Enemy {};
