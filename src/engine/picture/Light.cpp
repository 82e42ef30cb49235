#include "engine/picture/Light.h"

Light Light::now;

// A scene without a daylight of its own does not stand in the last one's fog.
static const bool isReset = (Scenes::OnChange([] { Light::now = {}; }), true);

BIND(Daylight, Component) {
    FIELDS(sunFrom, sun, above, below, ambient, skyHigh, skyLow, skyTint, fog, fogStart,
           fogDistance, shadowDistance);
}
