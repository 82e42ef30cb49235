#include "enemies/Monster8Bullet.h"
#include "enemies/bomfar.h"

BIND(bomfar, Component) {}
BIND(Monster8Bullet, Component) {}
