// The program around the game: its window, its steady steps, and its first scene.
#pragma once

#include <optional>
#include <string>

#include "engine/Maths.h"

class Program {
  public:
    // Plays until the player leaves. The game runs 50 steps a second whatever the display does.
    static int Run();

    static void LoadFirstScene();
    // Where a shown button can be hit, in pixels from the lower left.
    static std::optional<Vector2> FindButton(const std::string& name);
    static void SavePicture(const std::string& file);
};
