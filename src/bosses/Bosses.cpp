#include "bosses/BossFly.h"

BIND(ObjectBase, Biont) {}
BIND(Virus, ObjectBase) {}
BIND(VirusBuff, ObjectBase) {}
BIND(BossFly, ObjectBase) {}
