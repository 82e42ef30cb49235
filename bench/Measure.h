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

// The median of many rounds, in microseconds: other programs disturb single ones all the same.
class Rounds {
  public:
    template <class Work>
    void Time(Work&& work) {
        const double start = WorkedSoFar();
        work();
        times.push_back(WorkedSoFar() - start);
    }
    double Median() {
        const auto middle = times.begin() + static_cast<std::ptrdiff_t>(times.size() / 2);
        std::nth_element(times.begin(), middle, times.end());
        return *middle;
    }

  private:
    std::vector<double> times;
};

template <class Work>
double Measure(Work&& work, int count = 3000) {
    Rounds rounds;
    for (int i = 0; i < count; ++i) rounds.Time(work);
    return rounds.Median();
}
