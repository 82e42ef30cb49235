#include "bosses/Boss0_1.h"
#include "bosses/BossFly.h"

BIND(ObjectBase, Biont) {}
BIND(Virus, ObjectBase) {}
BIND(VirusBuff, ObjectBase) {}
BIND(BossFly, ObjectBase) {}
BIND(Boss0_1, Enemy) {}
