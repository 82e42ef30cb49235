// Loads scenes by name over several frames. The old scene's objects end first, then the level is
// reset, then the new scene's objects are created and shown.
#pragma once

#include <functional>
#include <string>

#include "engine/Sequence.h"

class SceneLoad {
  public:
    struct State;
    SceneLoad() = default;
    float Progress() const;  // 0 to 1
    bool IsDone() const;
    bool IsFailed() const;  // done, but there is no such scene: the old one stays
    Wait Done() const;      // co_await load.Done();

  private:
    friend class Scenes;
    explicit SceneLoad(State* state) : state(state) {}
    State* state = nullptr;
};

class Scenes {
  public:
    static SceneLoad Load(const std::string& name);  // data/Scenes/<name>.xml
    static std::string Current();
    // Runs between the old scene's last step and the new scene's first.
    static void OnChange(std::function<void()> reset);

    static void Step();  // once a frame; called by World
    // With the world: what was under way must not turn up in the next one.
    static void GiveUpLoads();

  private:
    static void Read(SceneLoad::State& load);
    static void Change(SceneLoad::State& load);
    static bool IsAlive(const std::string& name);
};
