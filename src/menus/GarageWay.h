// The ways from the menus into the garage: its view of the drivers or the vehicles, and their
// screen over it. It goes when a menu covers it.
#pragma once

#include "engine/Component.h"

class GarageWay {
  public:
    // From the map their screens lead back there.
    static void ToDrivers(bool isFromMap, bool dropsIn = false);
    static void ToVehicles(bool isFromMap);
    static void Leave();
    // The menu's parts, each with a Group, come in over it before it goes.
    static void LeaveFor(std::initializer_list<Ref<Object>> menu);

  private:
    static Sequence LeaveBehind(Ref<Object> menu);
};
