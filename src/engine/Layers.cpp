/*
 * Numbers layers by their place in one growing list; nothing is removed or reordered, so a name
 * keeps its number while the program runs.
 */
#include "engine/Layers.h"

#include <algorithm>
#include <vector>

#include "engine/Log.h"

namespace {
std::vector<std::string>& Names() {
    static std::vector<std::string> names{"Default", "UI", "Player", "Enemy", "Scene", "Rabbit"};
    return names;
}
}  // namespace

int Layers::Number(const std::string& name) {
    std::vector<std::string>& names = Names();
    const auto found = std::find(names.begin(), names.end(), name);
    if (found != names.end()) return static_cast<int>(found - names.begin());
    // 31 names take the numbers 0 to 30, which keeps `1 << number` clear of an int's sign bit.
    if (names.size() == 31) throw Error("there is no room for the layer " + name);
    names.push_back(name);
    return static_cast<int>(names.size()) - 1;
}

std::string Layers::Name(int number) {
    const std::vector<std::string>& names = Names();
    return number >= 0 && number < static_cast<int>(names.size())
               ? names[static_cast<size_t>(number)]
               : "";
}
