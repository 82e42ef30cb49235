/*
 * Counts passing time into whole steps and carries the rest over, from which Share places the
 * picture between two steps.
 */
#include "engine/play/Pace.h"

namespace {
constexpr int mostStepsAPicture = 5;
}

int Pace::Take(double now) {
    // The first call has nothing to measure from and counts as one step.
    left += last < 0 ? Clock::step : now - last;
    last = now;
    const int due = static_cast<int>(left / Clock::step);
    // Takes off the steps above the limit as well: of 7.5 due, 5 are played, 2 are lost and 0.5
    // stays.
    left -= due * static_cast<double>(Clock::step);
    return std::min(due, mostStepsAPicture);
}

float Pace::Share() const {
    return static_cast<float>(left / Clock::step);
}
