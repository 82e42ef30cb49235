/*
 * Splits a step's words into path, test and wanted value, reads the field afresh at each check,
 * and keeps what it found for the failure message.
 */
#include "engine/play/ScriptCondition.h"

#include "engine/play/FieldPath.h"

namespace {
// Two numbers compare by value, so "1.0" equals "1"; otherwise equality goes by exact text and the
// four orderings are false.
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
}  // namespace

// Needs at least one word. A lone path is tested against "true".
ScriptCondition::ScriptCondition(const ScriptWords& words)
    : path(words[0]),
      test(words.size() > 1 ? words[1] : "=="),
      wanted(words.size() > 1 ? Join(words, 2) : "true") {}

bool ScriptCondition::Check() {
    found = FieldPath(path).Read();
    return Holds(found, test, wanted);
}

// An Error counts as not holding, and its text becomes what was found.
bool ScriptCondition::CheckPatiently() {
    try {
        return Check();
    } catch (const Error& error) {
        found = error.what();
        return false;
    }
}

std::string ScriptCondition::Failure(const std::string& limit) const {
    return "expected " + path + " " + test + " " + wanted + limit + ", found " + found;
}
