// Finds the name that somebody meant who misspelt it in a data file or a script.
#pragma once

#include <string>
#include <string_view>
#include <vector>

struct ClassInfo;

// `, did you mean "Seat"?`, to stand at an error's end; empty when no known name is close.
std::string DidYouMean(std::string_view written, const std::vector<std::string>& known);
std::string DidYouMeanField(std::string_view written, const ClassInfo& info);
std::string DidYouMeanClass(std::string_view written);
