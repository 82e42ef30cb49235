// Carries all started sequences from frame to frame.
#pragma once

#include "engine/Component.h"

class Sequencer {
  public:
    static Running Run(Component& owner, Sequence sequence);
    static bool IsRunning(uint64_t id);
    static void Stop(uint64_t id);
    static void StopAllOf(Component& owner, bool onlyThoseThatEndWithSwitch = false);

    static void Step();  // goes on with all whose wait is over
    static void StepEndOfFrame();

    using Promise = Sequence::promise_type;
    static Promise* Find(uint64_t id);  // null when it has ended

  private:
    static void Resume(size_t place);
    static void End(size_t place);
    static void MarkStopped(Promise& promise);
    static bool IsDue(const Promise& promise);
};
