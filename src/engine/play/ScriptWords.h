// The words of a script's step, and what they stand for.
#pragma once

#include <optional>
#include <string>
#include <vector>

using ScriptWords = std::vector<std::string>;

std::string Join(const ScriptWords& words, size_t from);
std::optional<double> ToNumber(const std::string& text);  // none for a text that is no number
double NumberIn(const std::string& text);                 // throws for such a text
double SecondsOf(const std::string& time);                // throws for what nothing can last
int FramesOf(const std::string& time);                    // "2.5" seconds or "10f" frames
