// Makes the samples of clips on a thread of its own, so that the game never waits for a sound. The
// clip with the least ready comes next: a shot does not wait for a tune.
#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

class Recording;

class Studio {
  public:
    Studio();
    // Again for one that is being made changes nothing.
    void Make(std::shared_ptr<Recording> recording);

  private:
    void Work(const std::stop_token& stop);
    std::shared_ptr<Recording> Next(const std::stop_token& stop);

    std::mutex mutex;
    std::condition_variable_any hasNew;
    std::vector<std::shared_ptr<Recording>> unfinished;
    std::jthread thread;  // last, so that it ends first
};
