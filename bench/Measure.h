// How long a piece of work takes.
#pragma once

#include <time.h>

#include <algorithm>
#include <vector>

// Of this thread alone, in microseconds: what other programs do in between doesn't count.
inline double WorkedSoFar() {
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1e6 + static_cast<double>(time.tv_nsec) / 1e3;
}

// The median of so many rounds, in microseconds: other programs disturb single ones all the same.
template <class Work>
double Measure(Work&& work, int rounds = 3000) {
    std::vector<double> times(static_cast<size_t>(rounds));
    for (double& time : times) {
        const double start = WorkedSoFar();
        work();
        time = WorkedSoFar() - start;
    }
    const auto middle = times.begin() + rounds / 2;
    std::nth_element(times.begin(), middle, times.end());
    return *middle;
}
