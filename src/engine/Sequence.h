// Timed sequences: code that goes on over several frames, such as a boss entrance. Write a method
// that returns Sequence, takes its arguments by value and waits with co_await; start it with
// Component::Run. It ends for good when its component's object is hidden or destroyed; code that is
// running at that moment still goes on to its next wait.
//
//     Sequence Boss::Arrive() {
//         PlayWarning();
//         co_await Seconds(2);
//         auto isLanded = [this] { return object.Position().y <= 0; };
//         co_await Until(isLanded);  // name conditions first: they are taken by reference
//         co_await Roar();           // another sequence
//     }
#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>

#include "engine/Clock.h"

class Component;
class Running;

struct Wait {
    enum class Kind { Frame, EndOfFrame, GameTime, RealTime, Condition, Sequence };
    Kind kind = Kind::Frame;
    double seconds = 0;
    bool (*test)(void* condition) = nullptr;
    void* condition = nullptr;
};

inline Wait NextFrame() {
    return {};
}
inline Wait EndOfFrame() {
    return {Wait::Kind::EndOfFrame};
}
inline Wait Seconds(double seconds) {
    return {Wait::Kind::GameTime, seconds};
}
inline Wait RealSeconds(double seconds) {
    return {Wait::Kind::RealTime, seconds};
}

// Tested once a frame. Takes named conditions only: GCC 12 destroys a capturing lambda that is
// written inside a co_await expression twice.
template <class Condition>
Wait Until(Condition& condition) {
    return {Wait::Kind::Condition, 0,
            [](void* test) { return static_cast<bool>((*static_cast<Condition*>(test))()); },
            const_cast<void*>(static_cast<const void*>(&condition))};
}

class [[nodiscard]] Sequence {
  public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    // What the language asks for, and what Sequencer needs to know of a started one.
    struct promise_type {
        Wait::Kind waitsFor = Wait::Kind::Frame;
        uint64_t notBefore = 0;  // the frame in which it may go on
        double due = 0;          // on the clock that it waits for
        bool (*test)(void* condition) = nullptr;
        void* condition = nullptr;
        uint64_t awaited = 0;  // the id of another sequence

        uint64_t id = 0;
        Component* owner = nullptr;  // gone as soon as this is stopped and waits
        std::exception_ptr error;
        bool isStopped = false, isRunning = false, endsWithSwitch = false;
        bool isAwaited = false, isWaitingForOwnPart = false;

        Sequence get_return_object() { return Sequence(Handle::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        struct Waiting {
            bool isOver = false;
            bool await_ready() const noexcept { return isOver; }
            void await_suspend(Handle) const noexcept {}
            void await_resume() const noexcept {}
        };
        // Here and field by field, because this is half of the work of going on with a sequence.
        Waiting await_transform(const Wait& wait) {
            waitsFor = wait.kind;
            notBefore = Clock::frameCount + 1;
            if (waitsFor == Wait::Kind::GameTime) due = Clock::time + wait.seconds;
            if (waitsFor == Wait::Kind::RealTime) due = Clock::unscaledTime + wait.seconds;
            if (waitsFor == Wait::Kind::Condition) {
                test = wait.test;
                condition = wait.condition;
            }
            return {};
        }
        Waiting await_transform(Running other);
        Waiting await_transform(Sequence other);
    };

    explicit Sequence(Handle handle) : handle(handle) {}
    Sequence(Sequence&& other) noexcept : handle(other.handle) { other.handle = nullptr; }
    Sequence& operator=(Sequence&&) = delete;
    ~Sequence() {
        if (handle) handle.destroy();
    }
    // Makes it end also when its component is switched off, not only when the object is hidden.
    Sequence EndWithSwitch() && {
        handle.promise().endsWithSwitch = true;
        return std::move(*this);
    }

  private:
    friend class Sequencer;
    Handle handle;
};

// A started sequence. Harmless to keep after its end.
class Running {
  public:
    Running() = default;
    bool IsRunning() const;
    void Stop();

  private:
    friend class Sequencer;
    friend struct Sequence::promise_type;
    explicit Running(uint64_t id) : id(id) {}
    uint64_t id = 0;
};
