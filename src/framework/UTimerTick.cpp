/*
 * Get makes the object, Begin arms it, and OnFrame does the counting: first a timed pause runs
 * down, then the whole time and the time to the next tick move on together. Exit ends it by
 * destroying the object.
 */
#include "framework/UTimerTick.h"

BIND(UTimerTick, Component) {}

Ref<UTimerTick> UTimerTick::Get(const std::string& name) {
    return Object::Make(name)->Add<UTimerTick>();
}

// Clears the listeners, so further ones must be added after this call.
void UTimerTick::Begin(float newTime, float newTickTime, bool loops, OnTimeTick callback) {
    time = newTime;
    curTickTime = tickTime = newTickTime;
    isLoop = loops;
    mCallback.Clear();
    if (callback) mCallback.Add(std::move(callback));
    canUpdate = true;
}

// A positive time is counted down in OnFrame and needs no Resume.
void UTimerTick::Pause(float seconds) {
    pauseTime = seconds;
    if (seconds <= 0) canUpdate = false;
}

void UTimerTick::Resume() {
    canUpdate = true;
    pauseTime = 0;
}

void UTimerTick::Exit() {
    canUpdate = false;
    object.Destroy();
}

void UTimerTick::OnFrame() {
    if (pauseTime > 0) {
        pauseTime -= Clock::deltaTime;
        return;
    }
    if (!canUpdate) return;
    curTime += Clock::deltaTime;
    if (Clock::HasCome(time, curTime)) {
        // The end passes on the ticks so far without adding one. A looping timer goes on below and
        // may still tick in this frame.
        if (!isLoop) {
            mCallback.Tell(loopTimes, true);
            return Exit();
        }
        curTime = 0;
    }
    if (curTickTime > 0)
        curTickTime -= Clock::deltaTime;
    else
        Tick();
}

void UTimerTick::Tick() {
    ++loopTimes;
    mCallback.Tell(loopTimes, false);
    // Only Exit holds from inside a tick.
    curTickTime = tickTime;
    canUpdate = true;
}
