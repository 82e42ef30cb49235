/*
 * Binds both fliers to SkyEnemy, with no fields of their own.
 */
#include "enemies/land/SkyShooters.h"

BIND(Monster7, SkyEnemy) {}
BIND(Monster8, SkyEnemy) {}
