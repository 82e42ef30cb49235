// What game code asks of the colliders around it: rays and spheres. Both meet triggers too, and see
// every object where it stands at this moment.
#pragma once

#include <vector>

#include "engine/Layers.h"
#include "engine/Maths.h"
#include "engine/Ref.h"

class Object;

struct RayHit {
    Ref<Object> object{};
    Vector3 point{};
    float distance = 0;
    explicit operator bool() const { return static_cast<bool>(object); }
};

class Physics {
  public:
    static constexpr int everything = -1;
    // Units a second, each second. A vehicle is 15 to 20 units long.
    static inline float gravity = 40;

    // The first collider on the way. One that holds the origin is ignored.
    static RayHit Ray(Vector3 from, Vector3 direction, float length, int layerMask = everything);
    // Each object once, however many colliders it has.
    static std::vector<Ref<Object>> InSphere(Vector3 centre, float radius,
                                             int layerMask = everything);
};
