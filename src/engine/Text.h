// Numbers in texts that players, stores or servers wrote. Nothing but the whole text counts.
#pragma once

#include <string_view>

bool ParseWhole(std::string_view text, int& number);  // untouched when it returns false
