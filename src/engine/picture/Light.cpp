#include "engine/picture/Light.h"

Light Light::now;

// A scene without a daylight of its own does not stand in the last one's fog.
static const bool isReset = (Scenes::OnChange([] { Light::now = {}; }), true);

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
