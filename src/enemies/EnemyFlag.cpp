/*
 * Binds a flag enemy that adds nothing to Enemy itself.
 */
#include "enemies/EnemyFlag.h"

BIND(EnemyFlag, Enemy) {}
