// Whom the hero's helpers may shoot at: the nearest along the road of those who are seen and can be
// hurt.
#pragma once

#include "combat/Biont.h"

namespace Targets {
Ref<Biont> NearestInSky(const Object& from, float reach);
Ref<Biont> NearestOnGround(const Object& from, float reach);
Ref<Biont> NearestCage(const Object& from, float reach);  // none where they are no target
}  // namespace Targets
