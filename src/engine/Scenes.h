// Loads scenes by name over several frames. The old scene's objects end first, then the level is
// reset, then the new scene's objects are created and shown.
#pragma once

#include <functional>
#include <string>

#include "engine/Sequence.h"

class SceneLoad {
 public:
    float Progress() const;  // 0 to 1
    bool IsDone() const;
    bool IsFailed() const;  // done, but there is no such scene: the old one stays
    // co_await load.Done();
    Wait Done() const;
};

class Scenes {
 public:
    static SceneLoad Load(const std::string& name);  // data/Scenes/<name>.xml
    static std::string Current();
    // Runs between the old scene's last step and the new scene's first.
    static void OnChange(std::function<void()> reset);
};
