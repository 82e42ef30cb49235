// The game's console. Problems are written here, never thrown at the player; tools, tests and the
// exception collector subscribe.
#pragma once

#include <exception>
#include <functional>
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <utility>
#include <vector>

class Log {
  public:
    enum class Kind { Info, Warning, Error };
    using Subscriber = std::function<void(const std::string& text, const std::string& stack, Kind)>;

    static void Info(const std::string& text) { Write(text, "", Kind::Info); }
    // For whoever builds the game, from a place that it often passes: the console shows it once.
    // Subscribers hear it each time.
    static void Passing(const std::string& text);
    static void Warning(const std::string& text) { Write(text, "", Kind::Warning); }
    static void Error(const std::string& text) { Write(text, "", Kind::Error); }
    // Logs what a step, call or handler threw, with the stack of the place that threw it.
    static void Error(const std::exception_ptr& error, const std::string& where);
    // The same problem is told a hundred times at most.
    static void Write(const std::string& text, const std::string& stack, Kind kind);

    static int Subscribe(Subscriber subscriber);
    static void Unsubscribe(int number);

  private:
    static void Tell(const std::string& text, const std::string& stack, Kind kind);
};

// "Jeep" for the class Jeep.
std::string ReadableName(const std::type_info& type);

// An error that remembers where it was thrown. Names are looked up only when the stack is read.
class Error : public std::runtime_error {
  public:
    explicit Error(const std::string& text);
    std::string Stack() const;

  private:
    std::vector<void*> frames;
};

// What runs at this moment, as an error in it would be named: "Gun of Jeep/Gun, OnFrame".
class StepInWork {
  public:
    template <class Where>
    explicit StepInWork(const Where& where)
        : where(&where),
          describe([](const void* each) { return (*static_cast<const Where*>(each))(); }),
          outer(std::exchange(innermost, this)) {}
    ~StepInWork() { innermost = outer; }
    StepInWork(const StepInWork&) = delete;
    StepInWork& operator=(const StepInWork&) = delete;
    static std::string Name() { return innermost ? innermost->describe(innermost->where) : ""; }

  private:
    const void* where;
    std::string (*describe)(const void* where);
    const StepInWork* outer;
    static inline thread_local const StepInWork* innermost = nullptr;
};

// Runs a callback of the game: what it throws is logged and ends it alone. `where` is asked for the
// place only when something was thrown.
template <class Callback, class Where>
bool Guard(Callback&& callback, Where&& where) {
    const StepInWork step(where);
    try {
        callback();
        return true;
    } catch (...) {
        Log::Error(std::current_exception(), where());
        return false;
    }
}
