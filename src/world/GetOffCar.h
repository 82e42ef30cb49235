// Whether the hero has left its car for good in this level.
#pragma once

class GetOffCar {
  public:
    static inline bool beGetOffCar = false;
};
