#include "engine/Clock.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace {
bool isByFrames = false;
int64_t utcAtStart = 0;
double unscaledAtStart = 0;

double Steady() {
    using namespace std::chrono;
    static const auto start = steady_clock::now();
    return duration<double>(steady_clock::now() - start).count();
}

DateTime FromParts(const std::tm& parts) {
    return {parts.tm_year + 1900, parts.tm_mon + 1, parts.tm_mday,     parts.tm_hour,
            parts.tm_min,         parts.tm_sec,     parts.tm_yday + 1, parts.tm_wday};
}
}  // namespace

double Clock::RealTime() {
    return isByFrames ? unscaledTime : Steady();
}

int64_t Clock::UtcSeconds() {
    return isByFrames ? utcAtStart + static_cast<int64_t>(unscaledTime - unscaledAtStart + 1e-6)
                      : static_cast<int64_t>(std::time(nullptr));
}

DateTime Clock::ToDate(int64_t utcSeconds) {
    const std::time_t seconds = utcSeconds;
    std::tm parts{};
    gmtime_r(&seconds, &parts);
    return FromParts(parts);
}

// Where the clocks move by frames, the machine's time zone must not change the outcome.
DateTime Clock::ToLocal(int64_t utcSeconds) {
    if (isByFrames) return ToDate(utcSeconds);
    const std::time_t seconds = utcSeconds;
    std::tm parts{};
    localtime_r(&seconds, &parts);
    return FromParts(parts);
}

void Clock::SetByFrames(int64_t utcSecondsAtStart) {
    isByFrames = true;
    utcAtStart = utcSecondsAtStart;
    unscaledAtStart = unscaledTime;
}

void Clock::Begin(float stepLength) {
    ++frameCount;
    unscaledDeltaTime = stepLength;
    deltaTime = stepLength * timeScale;
    // The float 0.02 is a little less than the number, and in a minute that would be a frame.
    const double exact = std::round(stepLength * 1e6) / 1e6;
    unscaledTime += exact;
    time += exact * timeScale;
}
