// Finds things on the screens as a player would: for scripts, tests and hints.
// Points are pixels from the lower left corner.
#pragma once

#include <optional>
#include <string>

#include "engine/Object.h"

class Screens {
  public:
    // Something that answers to fingers, and a point where one reaches it.
    struct Button {
        Ref<Object> object;
        Vector2 point;
    };
    // A point where a tap reaches the thing that lies there (see Object::IsAt); none when it is
    // hidden, covered or closed.
    static std::optional<Vector2> FindButton(const std::string& pathEnd);
    // All that a finger reaches now, the topmost screen's first.
    static std::vector<Button> Buttons();
    // The topmost thing that would catch a finger there.
    static Ref<Object> ObjectAt(Vector2 point);
};
