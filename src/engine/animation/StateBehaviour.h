// What a figure does while its animator is in one state: a wolf's walk, a hero's skill. A class of
// the game derives from it and is named in the animator graph, below the state that it serves, with
// its fields. Each animator has its own, which keeps its fields from one visit to the next.
#pragma once

#include <string_view>

#include "engine/Ref.h"

class Animator;

struct StateInfo {
    std::string_view name;
    float length = 0;          // seconds, without the animator's own speed
    float normalizedTime = 0;  // 1 when the clip has played once; grows on, looped or not

    bool IsName(std::string_view wanted) const { return name == wanted; }
};

class StateBehaviour : public Thing {
  public:
    // They run in the animators' turn of the frame; OnLeave also when the figure is hidden.
    virtual void OnEnter() {}
    virtual void OnUpdate() {}
    virtual void OnLeave() {}

  protected:
    // For the time of each of these calls.
    Animator* animator = nullptr;
    StateInfo clip;
    bool HasPlayed() const { return clip.normalizedTime >= 1; }

  private:
    friend class Animator;
};
