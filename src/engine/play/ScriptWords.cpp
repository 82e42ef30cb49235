/*
 * Turns a step's words into texts, numbers and lengths of time; NumberIn and the two built on it
 * throw for unusable words.
 */
#include "engine/play/ScriptWords.h"

#include "engine/Numbers.h"

std::string Join(const ScriptWords& words, size_t from) {
    std::string text;
    for (size_t i = from; i < words.size(); ++i) text += (i > from ? " " : "") + words[i];
    return text;
}

std::optional<double> ToNumber(const std::string& text) {
    double number = 0;
    // Infinity and NaN are refused too, so callers get finite values alone.
    if (!ParseNumber(text, number) || !std::isfinite(number)) return std::nullopt;
    return number;
}

double NumberIn(const std::string& text) {
    const std::optional<double> number = ToNumber(text);
    if (!number) throw Error("\"" + text + "\" is no number");
    return *number;
}

double SecondsOf(const std::string& time) {
    constexpr double longest = 1e6;
    const bool isInFrames = time.ends_with('f');
    const double number = NumberIn(isInFrames ? time.substr(0, time.size() - 1) : time);
    const double seconds = isInFrames ? number * Clock::step : number;
    // At 0.02 s a step this limit is 50 million frames, which fits an int.
    if (seconds < 0 || seconds > longest) throw Error("nothing can last " + time);
    return seconds;
}

int FramesOf(const std::string& time) {
    // Rounds, since a quotient may fall just below the whole number.
    return static_cast<int>(std::lround(SecondsOf(time) / Clock::step));
}
