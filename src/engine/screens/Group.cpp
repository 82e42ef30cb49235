#include "engine/screens/Group.h"

BIND(Group, Component) {
    FIELD(alpha);
    FIELD(isTouchable);
}
BIND(Clip, Component) {}
