/*
 * Keeps the colours that game code sets on a figure and multiplies them into one tint, which
 * Tinted then lays over a shape's own colour.
 */
#include "engine/picture/Materials.h"

BIND_RECORD(Materials::Coat) {
    FIELD(name);
}
BIND(Materials, Component) {
    FIELDS(materials, skins);
}

namespace {
std::vector<Materials*> all;
}  // namespace

Materials::Materials() {
    all.push_back(this);
}

Materials::~Materials() {
    std::erase(all, this);
}

const std::vector<Materials*>& Materials::All() {
    return all;
}

void Materials::SetColour(int place, const std::string& name, Colour colour) {
    materials[place].colours[name] = colour;
}

Colour Materials::GetColour(int place, const std::string& name) const {
    const auto& colours = materials[place].colours;
    const auto found = colours.find(name);
    return found == colours.end() ? Colour{} : found->second;
}

Colour Materials::Tint() const {
    Colour tint;
    for (const Coat& coat : materials)
        for (const auto& [name, colour] : coat.colours) {
            // Alpha says how much a colour counts, in full from 0.5 on: a red of 0.2 with alpha
            // 0.25 has strength 0.5 and multiplies by 0.6.
            const float strength = std::min(colour.a * 2, 1.f);
            tint = {tint.r * Lerp(1, colour.r, strength), tint.g * Lerp(1, colour.g, strength),
                    tint.b * Lerp(1, colour.b, strength), 1};
        }
    return tint;
}

Colour Tinted(Colour own, Colour tint) {
    const float high = std::max({tint.r, tint.g, tint.b}), low = std::min({tint.r, tint.g, tint.b});
    // A grey tint has no cover and only multiplies. Pure red has a cover of 0.5, so black becomes
    // a red of 0.5.
    const float cover = (high - low) * 0.5f;
    const auto mix = [cover](float a, float b) { return a * b * (1 - cover) + b * cover; };
    return {mix(own.r, tint.r), mix(own.g, tint.g), mix(own.b, tint.b), own.a};
}
