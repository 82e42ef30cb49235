// Delays and answers of the ad module. Its clock is the real one, which also runs in a paused game;
// whatever comes due, or is handed over by another thread, runs on the main thread within a frame.
#pragma once

#include <deque>
#include <mutex>

#include "engine/Component.h"

class Handler : public Component {
  public:
    using Action = std::function<void()>;

    static Ref<Handler> Instance();                  // lives until the program ends
    static void ExecuteOnMainThread(Action action);  // from any thread
    void OnFrame() override;
    static void Clear();  // gives up all that waits

  private:
    friend class GHandler;
    struct Waiting {
        double due;
        std::shared_ptr<Action> action;  // empty when it was stopped
    };
    std::vector<Waiting> timers;

    static std::mutex lock;
    static std::deque<Action> executeOnMainThreadQueue;
};

class GHandler {
  public:
    class Timer {
      public:
        void Stop();

      private:
        friend class GHandler;
        std::weak_ptr<Handler::Action> action;
    };
    static Timer WaitForMillSeconds(long long timeDelay, Handler::Action callback);
};
