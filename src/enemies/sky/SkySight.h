// What the craft and its drones see in the plane stage: only who is in the picture can be aimed at.
#pragma once

#include "combat/Biont.h"
#include "engine/List.h"

class SkySight {
  public:
    static float GapToEye(const Object& thing);  // how deep in the picture it is
    // All who live, farther along the way than this point.
    static List<Ref<Biont>> EnemiesAhead(float z);
    static Ref<Biont> NearestAhead(Vector3 place);  // or none
};
