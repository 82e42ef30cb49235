/*
 * Binds Widget as a Graphic, with isTouchable as its field.
 */
#include "engine/screens/Widget.h"

BIND(Widget, Graphic) {
    FIELD(isTouchable);
}
