/*
 * Keeps an animator's parameters as floats, with one bit each for "written" and "trigger", and
 * parses and tests the conditions on them. A condition stores places in the list of names it was
 * parsed with, so it may only be tested against parameters made from that same list. Writes gather
 * until TakeAsked hands them out once, while triggers are reported again until UseTriggers or a
 * plain write ends them.
 */
#include "engine/animation/AnimatorParameters.h"

#include <sstream>

#include "engine/Bind.h"
#include "engine/Log.h"

namespace {
// Each parameter needs its own bit in a uint64_t.
constexpr size_t mostParameters = 64;

uint64_t Bit(int place) {
    return uint64_t{1} << place;
}
}  // namespace

AnimatorParameters::AnimatorParameters(const std::vector<std::string>& names,
                                       const AnimatorParameters& former)
    : names(names), values(names.size()) {
    for (size_t i = 0; i < former.names.size(); ++i) Write(former.names[i], former.values[i]);
}

int AnimatorParameters::PlaceOf(const std::string& name) const {
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

// Marks the parameter as written even when the value is the same, so repeating a number asks
// again.
void AnimatorParameters::Write(const std::string& name, float value) {
    const int place = PlaceOf(name);
    if (place < 0) return;
    values[static_cast<size_t>(place)] = value;
    written |= Bit(place);
    triggers &= ~Bit(place);
}

void AnimatorParameters::SetTrigger(const std::string& name) {
    Write(name, 1);
    // Must follow Write, which clears the trigger bit.
    if (const int place = PlaceOf(name); place >= 0) triggers |= Bit(place);
}

float AnimatorParameters::Read(const std::string& name) const {
    const int place = PlaceOf(name);
    return place < 0 ? 0 : values[static_cast<size_t>(place)];
}

void AnimatorParameters::Reset() {
    std::fill(values.begin(), values.end(), 0.f);
    written = triggers = 0;
}

uint64_t AnimatorParameters::TakeAsked() {
    // With bit 0 written and bit 2 a trigger this gives binary 101, and 100 at the next call.
    const uint64_t asked = written | triggers;
    written = 0;
    return asked;
}

void AnimatorParameters::UseTriggers(uint64_t used) {
    // Plain parameters among the bits keep their values; only triggers fall back to 0.
    used &= triggers;
    triggers &= ~used;
    for (size_t i = 0; used && i < values.size(); ++i)
        if (used >> i & 1) values[i] = 0;
}

// "!Foward>0.1" becomes an opposite word with the name "Foward", the test '>' and the number 0.1.
// A text without words gives a condition that always holds.
AnimatorCondition::AnimatorCondition(const std::string& text, std::vector<std::string>& names) {
    std::istringstream stream(text);
    for (std::string part; stream >> part;) {
        Word& word = words.emplace_back();
        if (part.starts_with('!')) {
            word.isOpposite = true;
            part.erase(0, 1);
        }
        if (part == "end") continue;
        if (part.find_first_not_of("-0123456789") == std::string::npos) part = "StateI=" + part;
        const size_t test = part.find_first_of("=>");
        if (test != std::string::npos) {
            word.test = part[test];
            word.number = values::Parse<float>(part.substr(test + 1));
        }
        const std::string name = part.substr(0, test);
        // A new name gets the place that push_back is about to give it.
        word.parameter =
            static_cast<int>(std::find(names.begin(), names.end(), name) - names.begin());
        if (word.parameter == static_cast<int>(names.size())) names.push_back(name);
        // Checked before Bit, which cannot shift by 64.
        if (names.size() > mostParameters) throw Error("the graph has too many parameters");
        bits |= Bit(word.parameter);
    }
}

bool AnimatorCondition::AsksForEnd() const {
    return std::any_of(words.begin(), words.end(),
                       [](const Word& word) { return word.parameter < 0; });
}

// "=" compares floats exactly, which suits whole numbers. Comparing with isOpposite turns the
// result round for words with "!".
bool AnimatorCondition::Holds(const AnimatorParameters& parameters, bool isAtEnd) const {
    const auto holds = [&](const Word& word) {
        if (word.parameter < 0) return isAtEnd;
        const float value = parameters[word.parameter];
        if (word.test == '=') return value == word.number;
        return word.test == '>' ? value > word.number : value != 0;
    };
    return std::all_of(words.begin(), words.end(),
                       [&](const Word& word) { return holds(word) != word.isOpposite; });
}
