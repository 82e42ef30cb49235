/*
 * Binds the four fields of a look that shapes share.
 */
#include "engine/picture/Material.h"

BIND(Material, Resource) {
    FIELDS(colour, offset, glow, snow);
}
