/*
 * Collects delayed actions and those handed over by other threads in one queue, and runs them in
 * OnFrame. WaitForMillSeconds enters a timer, which OnFrame moves to the queue once it is due. The
 * lock covers the queue but not the timers, so set timers on the main thread only.
 */
#include "ads/Handler.h"

BIND(Handler, Component) {}

std::mutex Handler::lock;
std::deque<Handler::Action> Handler::executeOnMainThreadQueue;

Ref<Handler> Handler::Instance() {
    static Ref<Handler> instance;
    if (!instance) {
        const Ref<Object> holder = Object::Make("Handler__WYKADLIB");
        holder->KeepAcrossScenes();
        instance = holder->Add<Handler>();
    }
    return instance;
}

void Handler::ExecuteOnMainThread(Action action) {
    const std::lock_guard guard(lock);
    executeOnMainThreadQueue.push_back(std::move(action));
}

void Handler::Clear() {
    Instance()->timers.clear();
    const std::lock_guard guard(lock);
    executeOnMainThreadQueue.clear();
}

void Handler::OnFrame() {
    // Timers due at the same moment run in the order in which they were set.
    std::stable_sort(timers.begin(), timers.end(),
                     [](const Waiting& a, const Waiting& b) { return a.due < b.due; });
    while (!timers.empty() && Clock::HasCome(timers.front().due, Clock::unscaledTime)) {
        if (*timers.front().action) ExecuteOnMainThread(std::move(*timers.front().action));
        // From here on Stop has no effect, even though the action may still be waiting in the
        // queue.
        timers.erase(timers.begin());
    }
    for (;;) {
        Action next;
        {
            // Released before the action runs, so that an action may queue another one; that one
            // still runs in this frame.
            const std::lock_guard guard(lock);
            if (executeOnMainThreadQueue.empty()) return;
            next = std::move(executeOnMainThreadQueue.front());
            executeOnMainThreadQueue.pop_front();
        }
        Guard(next, [] { return std::string("a delayed step of the ads"); });
    }
}

GHandler::Timer GHandler::WaitForMillSeconds(long long timeDelay, Handler::Action callback) {
    const auto action = std::make_shared<Handler::Action>(std::move(callback));
    Handler::Instance()->timers.push_back(
        {Clock::unscaledTime + static_cast<double>(timeDelay) / 1000, action});
    Timer timer;
    timer.action = action;
    return timer;
}

void GHandler::Timer::Stop() {
    if (const auto waiting = action.lock()) *waiting = nullptr;
}
