// The components that take one kind of step each frame, in the order in which they were shown.
// Components may be shown, hidden and destroyed while the list is walked.
#pragma once

#include <cstddef>
#include <vector>

class Component;

class StepList {
  public:
    enum Kind { FirstFrame, Physics, Frame, Late, Count };
    static StepList lists[Count];

    void Add(Component& component);
    void Remove(Component& component);
    // Who comes later waits for the next frame.
    void BeginFrame();
    void Run(void (*step)(Component&), const char* name);
    // Runs the step for each once and lets go of them.
    void RunOnce(void (*step)(Component&), const char* name);

  private:
    Kind Which() const { return static_cast<Kind>(this - lists); }
    std::vector<Component*> components;  // holes are null until the next frame begins
    size_t countThisFrame = 0, holes = 0;
};
