#include "enemies/sky/Virus.h"

BIND(Virus, ObjectBase) {}
