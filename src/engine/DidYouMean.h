// Finds the name that somebody meant who misspelt it in a data file or a script.
#pragma once

#include <string>
#include <string_view>
#include <vector>

// `, did you mean "Seat"?`, to stand at an error's end; empty when no known name is close.
std::string DidYouMean(std::string_view written, const std::vector<std::string>& known);
// The same for whatever has a name: fields, clips.
template <class Things>
std::string DidYouMeanOneOf(std::string_view written, const Things& things) {
    std::vector<std::string> names;
    for (const auto& thing : things) names.push_back(thing.name);
    return DidYouMean(written, names);
}
std::string DidYouMeanClass(std::string_view written);  // or what else its author forgot
