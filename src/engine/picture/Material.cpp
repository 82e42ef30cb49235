#include "engine/picture/Material.h"

BIND(Material, Resource) {
    FIELD(colour);
    FIELD(offset);
    FIELD(glow);
    FIELD(snow);
}
