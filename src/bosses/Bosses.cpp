#include "bosses/Boss0_1.h"
#include "bosses/BossFly.h"

BIND(BossFly, Biont) {}
BIND(Boss0_1, Enemy) {}
