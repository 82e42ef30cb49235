/*
 * Prints messages, passes them to subscribers and turns exceptions into messages. Log::Error
 * unpacks an exception and hands it to Write, which prints and then calls Tell. An Error stores
 * only raw addresses when it is built; Stack looks up their names when asked.
 */
#include "engine/Log.h"

#include <cxxabi.h>
#include <execinfo.h>

#include <cstdio>
#include <cstdlib>
#include <map>
#include <set>

namespace {
std::map<int, Log::Subscriber>& Subscribers() {
    // Built on first use, so even a subscription made during static initialisation finds it ready.
    static std::map<int, Log::Subscriber> subscribers;
    return subscribers;
}

std::string Demangle(const std::string& name) {
    // Gives null for what is no mangled name, which is then kept as it is; otherwise the memory is
    // ours to free.
    char* const readable = abi::__cxa_demangle(name.c_str(), nullptr, nullptr, nullptr);
    const std::string result = readable ? readable : name;
    std::free(readable);
    return result;
}

// "convoy(_ZN4Jeep5DriveEv+0x12) [0x55]" becomes "Jeep::Drive()".
std::string Readable(const std::string& symbol) {
    const size_t open = symbol.find('('), plus = symbol.find('+', open);
    // With no name before the plus, as in "convoy(+0x12)", the whole symbol is returned.
    if (open == std::string::npos || plus == std::string::npos || plus == open + 1) return symbol;
    return Demangle(symbol.substr(open + 1, plus - open - 1));
}

// One that returns in every frame says nothing new, and would fill the disk.
bool IsWorn(const std::string& text) {
    constexpr int often = 100;
    static std::map<std::string, int> told;
    // The first 100 of the same text pass, the 101st and later don't.
    return ++told[text] > often;
}
}  // namespace

std::string ReadableName(const std::type_info& type) {
    return Demangle(type.name());
}

void Log::Write(const std::string& text, const std::string& stack, Kind kind) {
    // A worn text doesn't reach the subscribers either; plain information is never held back.
    if (kind != Kind::Info && IsWorn(text)) return;
    static constexpr const char* marks[] = {"", "Warning: ", "Error: "};
    std::FILE* const out = kind == Kind::Info ? stdout : stderr;
    std::fprintf(out, "%s%s\n%s", marks[static_cast<int>(kind)], text.c_str(), stack.c_str());
    Tell(text, stack, kind);
}

void Log::Passing(const std::string& text) {
    static std::set<std::string> shown;
    // Repeats skip the console but still go to the subscribers.
    if (shown.insert(text).second)
        Info(text);
    else
        Tell(text, "", Kind::Info);
}

void Log::Tell(const std::string& text, const std::string& stack, Kind kind) {
    // A subscriber may subscribe or leave while it is told.
    const std::map<int, Subscriber> told = Subscribers();
    // Since this walks a copy, a subscriber removed during the round is still called if its turn
    // is yet to come.
    for (const auto& [number, subscriber] : told) {
        try {
            subscriber(text, stack, kind);
        } catch (const std::exception& error) {
            // This error is not logged, or the same subscriber would fail again.
            std::fprintf(stderr, "Error: a reader of the log failed: %s\n", error.what());
        }
    }
}

void Log::Error(const std::exception_ptr& error, const std::string& where) {
    try {
        // `::Error` has to be caught before its base std::exception, or its stack would be lost.
        std::rethrow_exception(error);
    } catch (const ::Error& known) {
        Write(where + ": " + known.what(), known.Stack(), Kind::Error);
    } catch (const std::exception& other) {
        Write(where + ": " + other.what(), "", Kind::Error);
    } catch (...) {
        Write(where + ": an unknown error", "", Kind::Error);
    }
}

int Log::Subscribe(Subscriber subscriber) {
    static int last = 0;
    // Numbers rise from 1 and aren't given out again, so an old number can't remove a later
    // subscriber.
    Subscribers()[++last] = std::move(subscriber);
    return last;
}

void Log::Unsubscribe(int number) {
    Subscribers().erase(number);
}

Error::Error(const std::string& text) : std::runtime_error(text), frames(24) {
    // Cuts the 24 places down to those that backtrace filled.
    frames.resize(static_cast<size_t>(backtrace(frames.data(), static_cast<int>(frames.size()))));
}

std::string Error::Stack() const {
    std::string text;
    char** const symbols = backtrace_symbols(frames.data(), static_cast<int>(frames.size()));
    if (!symbols) return text;
    // Starts at 1 because frame 0 is the Error constructor itself.
    for (size_t i = 1; i < frames.size(); ++i) text += "    " + Readable(symbols[i]) + "\n";
    std::free(symbols);
    return text;
}
