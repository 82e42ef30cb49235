// Takes texts apart and puts them together where several files of the game need the same.
#pragma once

#include <string>

#include "engine/List.h"

// "a,,b" has three parts, and an empty text has one.
List<std::string> Split(const std::string& text, char at);
std::string TwoDigits(int number);  // "07", "12", "100"
