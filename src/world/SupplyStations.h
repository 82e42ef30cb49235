// Where supply stations stand along an endless run. The distances are for whoever brings one.
#pragma once

#include "engine/List.h"
#include "engine/Maths.h"

enum class StationType { Type1 = 0, Type2 = 1, Type3 = 2, Type4 = 3 };

struct SupplyStationClass {
    int waveNum = 0;     // the wave that it follows
    Vector2 creatPos{};  // in the picture, from its lower left corner: 0 to 1
    int creatMile = 0, animationMile = 0, showPanelMile = 0, destoryMile = 0, fixMile = 0;
    StationType type{};
};

// A random one is drawn from these.
struct SupplyRandomStationClass {
    int waveNumMin = 0, waveNumMax = 0;
    Vector2 creatPos{};
    int creatMileMin = 0, creatMileMax = 0, animationMileMin = 0, animationMileMax = 0;
    int showPanelMileMin = 0, showPanelMileMax = 0, destoryMileMin = 0, destoryMileMax = 0;
    int fixMile = 0;
    List<StationType> type{};
};
