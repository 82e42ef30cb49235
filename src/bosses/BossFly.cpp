#include "bosses/BossFly.h"

BIND(BossFly, ObjectBase) {}
