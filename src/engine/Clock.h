// Every clock of the game. Game time stands still in a pause; real time does not. Scripts and tests
// drive all of them, dates included.
#pragma once

#include <cstdint>

struct DateTime {
    int year = 1970, month = 1, day = 1;  // from 1
    int hour = 0, minute = 0, second = 0;
    int dayOfYear = 1;  // from 1
    int dayOfWeek = 4;  // 0 is Sunday
};

class Clock {
  public:
    static constexpr float step = 0.02f;  // the game's logic runs at 50 steps a second

    // The times of this frame, in seconds. Game code reads them; only timeScale is for writing.
    static inline float timeScale = 1;
    static inline float deltaTime = 0, unscaledDeltaTime = 0;
    static inline double time = 0, unscaledTime = 0;
    static inline uint64_t frameCount = 0;

    // Whether a moment has come on the game's clock, or on the other one when that is `now`. Sums
    // of steps miss round numbers by a hair.
    static bool HasCome(double moment, double now = time) { return now >= moment - 1e-6; }

    // The real clock of this moment, also within a frame; scripts stand it still there.
    static double RealTime();
    static int64_t UtcSeconds();                  // since 1970
    static DateTime ToDate(int64_t utcSeconds);   // in UTC
    static DateTime ToLocal(int64_t utcSeconds);  // where the player lives

    // From now on the clocks move only with the frames, `step` a frame, starting at this time.
    static void SetByFrames(int64_t utcSecondsAtStart);
    static void Begin(float stepLength);  // of a frame; called by World
};
