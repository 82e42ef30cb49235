// How one driver character sits in a vehicle.
#pragma once

#include "core/RoleName.h"
#include "engine/Object.h"

struct DriverParentInfo {
    void Place(Object& seat) const;

    RoleName driver{};
    Vector3 localPos, localRot;  // degrees
    float localSize = 1;
};
