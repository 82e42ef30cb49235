// How one driver character sits in a vehicle.
#pragma once

#include "core/RoleName.h"
#include "engine/Maths.h"

struct DriverParentInfo {
    RoleName driver{};
    Vector3 localPos, localRot;  // degrees
    float localSize = 1;
};
