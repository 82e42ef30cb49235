#include "engine/screens/Group.h"

BIND(Group, Component) {
    FIELDS(alpha, isTouchable);
}
BIND(Clip, Component) {}
