// How long a piece of work takes.
#pragma once

#include <algorithm>
#include <chrono>
#include <vector>

// The median of so many rounds, in microseconds: other programs disturb single ones.
template <class Work>
double Measure(Work&& work, int rounds = 3000) {
    std::vector<double> times(static_cast<size_t>(rounds));
    for (double& time : times) {
        const auto start = std::chrono::steady_clock::now();
        work();
        time = std::chrono::duration<double, std::micro>(std::chrono::steady_clock::now() - start)
                   .count();
    }
    const auto middle = times.begin() + rounds / 2;
    std::nth_element(times.begin(), middle, times.end());
    return *middle;
}
