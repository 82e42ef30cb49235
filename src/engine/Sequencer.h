// Carries all started sequences and named calls from frame to frame.
#pragma once

#include <string>
#include <vector>

#include "engine/Component.h"

class Sequencer {
  public:
    static Running Run(Component& owner, Sequence sequence);
    static bool IsRunning(uint64_t id);
    static void Stop(uint64_t id);
    static void StopAllOf(Component& owner, bool onlyThoseThatEndWithSwitch = false);

    static void Call(Component& owner, const std::string& method, float after, float every);
    static void CancelCalls(Component& owner, const std::string& method);

    static void Step();  // goes on with all whose wait is over
    static void StepEndOfFrame();

    using Promise = Sequence::promise_type;
    static Promise* Find(uint64_t id);  // null when it has ended

  private:
    static void Resume(size_t place);
    static void End(size_t place);
    static void MarkStopped(Promise& promise);
    static bool IsDue(const Promise& promise);
    static void RunCalls();
};
