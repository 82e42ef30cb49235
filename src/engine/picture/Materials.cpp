#include "engine/picture/Materials.h"

BIND_RECORD(Materials::Material) {
    FIELD(name);
}
BIND(Materials, Component) {
    FIELD(materials);
}

void Materials::SetColour(int place, const std::string& name, Colour colour) {
    materials[place].colours[name] = colour;
}

Colour Materials::GetColour(int place, const std::string& name) const {
    const auto& colours = materials[place].colours;
    const auto found = colours.find(name);
    return found == colours.end() ? Colour{} : found->second;
}
