// Dresses a figure in one of several sets of colours.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Material;
class Materials;

class SetChangeMaterial : public Component {
  public:
    struct MaterialTypeConfig {
        int typeI = 0;
        List<Ref<Material>> materialList;  // by the numbers of the figure's skins
    };

    void SetType(int typeI);  // a number without a set wears the first one

    Ref<Materials> thisRenderer;  // else those of its object
    List<MaterialTypeConfig> materialTypeConfig;
};
