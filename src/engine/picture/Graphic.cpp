/*
 * Binds the one field that graphics have in common, their colour.
 */
#include "engine/picture/Graphic.h"

BIND(Graphic, Component) {
    FIELD(colour);
}
