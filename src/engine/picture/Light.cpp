#include "engine/picture/Light.h"

Light Light::now;

BIND(Daylight, Component) {
    FIELD(sunFrom);
    FIELD(sun);
    FIELD(above);
    FIELD(below);
    FIELD(ambient);
    FIELD(skyHigh);
    FIELD(skyLow);
    FIELD(skyTint);
    FIELD(fog);
    FIELD(fogStart);
    FIELD(fogDistance);
    FIELD(shadowDistance);
}
