/*
 * Compares a text read from the running game with a wanted one, for the steps of a script. The
 * constructor only sorts the words; each check reads the game anew and leaves what it saw in
 * `found`, from which Failure words its message, so Failure belongs after a check. The notes are
 * shared by all conditions.
 */
#include "engine/play/Condition.h"

#include "engine/play/FieldPath.h"
#include "engine/screens/Screens.h"

namespace {
// Where both texts read as numbers they compare by value. Otherwise they can only be equal or not:
// an order such as < is then false, no error.
bool Holds(const std::string& found, const std::string& test, const std::string& wanted) {
    const std::optional<double> a = ToNumber(found), b = ToNumber(wanted);
    const bool areNumbers = a && b, isEqual = areNumbers ? *a == *b : found == wanted;
    if (test == "==") return isEqual;
    if (test == "!=") return !isEqual;
    if (test == "<") return areNumbers && *a < *b;
    if (test == "<=") return areNumbers && *a <= *b;
    if (test == ">") return areNumbers && *a > *b;
    if (test == ">=") return areNumbers && *a >= *b;
    throw Error("\"" + test + "\" compares nothing");
}

bool IsButton(const std::string& path) {
    return path.find('.') == std::string::npos;
}

// What a field holds, what a call answers, or whether the button of this name can be tapped.
std::string Look(const std::string& path) {
    if (!IsButton(path)) return FieldPath(path).Read();
    return Screens::FindButton(path) ? "true" : "false";
}

std::map<std::string, std::string> notes;  // by the names that scripts gave them
}  // namespace

// A word alone has to be "true"; there must be at least that one.
Condition::Condition(const ScriptWords& words)
    : path(words[0]),
      test(words.size() > 1 ? words[1] : "=="),
      wanted(words.size() > 1 ? Join(words, 2) : "true") {}

void Condition::Note(const std::string& name, const std::string& path) {
    notes[name] = Look(path);
}

std::string Condition::ButtonsInReach() {
    std::string names;
    for (const Screens::Button& button : Screens::Buttons())
        names += (names.empty() ? ": a finger reaches " : ", ") + button.object->name;
    return names;
}

bool Condition::Check() {
    found = Look(path);
    // Notes go first: a wanted text spelled like a note stands for what was noted.
    const auto note = notes.find(wanted);
    if (note != notes.end()) return Holds(found, test, note->second);
    return Holds(found, test, wanted.ends_with(')') ? Look(wanted) : wanted);
}

bool Condition::CheckPatiently() {
    try {
        return Check();
    } catch (const Error& error) {
        // The message takes the place of the value, so that Failure can tell why nothing was
        // there.
        found = error.what();
        return false;
    }
}

std::string Condition::Failure(const std::string& limit) const {
    const bool isButtonMissing = IsButton(path) && found == "false";
    return "expected " + path + " " + test + " " + wanted + limit + ", found " +
           (isButtonMissing ? "it out of reach" + ButtonsInReach() : found);
}
