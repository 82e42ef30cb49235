// The materials of a figure's skin: each is a coat of colours by name that game code may change,
// such as "_TintColor". They tint all shapes of this object and below it.
#pragma once

#include <map>

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/picture/Material.h"

class Materials : public Component {
  public:
    struct Coat {
        std::string name;
        std::map<std::string, Colour> colours;
    };

    Materials();
    ~Materials() override;

    int Count() const { return materials.Count(); }
    void SetColour(int place, const std::string& name, Colour colour);
    Colour GetColour(int place, const std::string& name) const;  // white when it was never set

    // Of all colours together; white when none was set.
    Colour Tint() const;

    List<Coat> materials;
    // Worn by the shapes that ask for one by number; game code may dress the figure in others.
    List<Ref<Material>> skins;

    static const std::vector<Materials*>& All();  // hidden ones and templates' too
};

// A colour under the tint of its figure. A strong tint, such as a red flash, shows on black wheels
// too.
Colour Tinted(Colour own, Colour tint);
