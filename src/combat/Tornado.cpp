#include "combat/Tornado.h"

BIND(Tornado, Component) {
    FIELD(MiddleCenterTF);
}
