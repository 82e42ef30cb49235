// Finds things on the screens as a player would: for scripts, tests and hints.
#pragma once

#include <optional>
#include <string>

#include "engine/Object.h"

class Screens {
  public:
    // A point where a tap clicks the thing with this name, or with this end of its path; none when
    // it is hidden, covered or closed. Pixels from the upper left.
    static std::optional<Vector2> FindButton(const std::string& nameOrPath);
    // The topmost thing that would catch a finger there; pixels from the lower left.
    static Ref<Object> ObjectAt(Vector2 point);
};
