// The materials of a figure's skin: each is a layer of colours and numbers by name that game code
// may change, such as "_TintColor". They act on all shapes of this object and below it.
#pragma once

#include <map>

#include "engine/Component.h"
#include "engine/List.h"

class Materials : public Component {
  public:
    struct Material {
        std::string name;
        std::map<std::string, Colour> colours;
        std::map<std::string, float> numbers;
    };

    int Count() const { return materials.Count(); }
    void SetColour(int place, const std::string& name, Colour colour);
    Colour GetColour(int place, const std::string& name) const;  // white when it was never set

    List<Material> materials;
};
