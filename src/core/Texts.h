// Takes texts apart and puts them together where several files of the game need the same.
#pragma once

#include <string>

#include "engine/List.h"

struct DateTime;

// "a,,b" has three parts, and an empty text has one.
List<std::string> Split(const std::string& text, char at);
std::string Trimmed(const std::string& text);  // without white space at both ends
std::string LowerCase(std::string text);       // of the letters A to Z
std::string TwoDigits(int number);             // "07", "12", "100"
std::string WriteDay(const DateTime& day);     // "2026-01-31"
std::string WriteTime(const DateTime& time);   // "2026-01-31 08:30:00"
// Puts the parts in their places: "{0} x {1}".
std::string Format(const std::string& text, const List<std::string>& parts);
