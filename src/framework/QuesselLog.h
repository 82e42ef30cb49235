// Writes numbers, texts and lists of them into the log, each in brackets, with the time behind
// them.
#pragma once

#include <sstream>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/Log.h"

class QuesselLog {
  public:
    // While this is false nothing is written, though the values are still turned into texts first.
    static inline bool isOpen = true;

    template <class... Values>
    static void Log(const Values&... values) {
        // Values in braces are worked out from left to right, so the items keep the order of the
        // call.
        PrintLog(::Log::Kind::Info, {Item(values)...});
    }
    template <class... Values>
    static void Warning(const Values&... values) {
        PrintLog(::Log::Kind::Warning, {Item(values)...});
    }
    template <class... Values>
    static void Error(const Values&... values) {
        PrintLog(::Log::Kind::Error, {Item(values)...});
    }

  private:
    static void PrintLog(::Log::Kind kind, const std::vector<std::string>& items);

    // Calls itself for the members of a list: 5 becomes " [5] ", and a vector of 1 and 2 becomes "
    // [List: [1] , [2] ] ".
    template <class T>
    static std::string Item(const T& value) {
        std::ostringstream text;
        text << std::boolalpha << " [";
        // Texts are caught here, or a string would be walked as a list of its letters.
        if constexpr (std::is_convertible_v<const T&, std::string> || std::is_arithmetic_v<T>) {
            text << value;
        } else {
            // Those whose length is fixed are arrays.
            text << (requires { std::tuple_size<T>::value; } ? "Array:" : "List:");
            const char* between = "";
            // The exchange gives nothing before the first member and a comma before each later
            // one.
            for (const auto& each : value) text << std::exchange(between, ",") << Item(each);
        }
        text << "] ";
        return text.str();
    }
};
