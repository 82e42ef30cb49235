// The weather of a level.
#pragma once

class WeatherMgr {
  public:
    static void Init() {}  // clear skies, for a new level
};
