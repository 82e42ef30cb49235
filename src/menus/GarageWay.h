// The ways from the menus into the garage: its view of the drivers or the vehicles, and their
// screen over it. The menus hide it again when they cover it.
#pragma once

class GarageWay {
  public:
    // From the map their screens lead back there.
    static void ToDrivers(bool isFromMap, bool dropsIn = false);
    static void ToVehicles(bool isFromMap);
    static void Leave();
};
