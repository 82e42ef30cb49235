/*
 * Replaces a figure's whole list of skins with the set that has the number asked for.
 */
#include "world/SetChangeMaterial.h"

#include "engine/picture/Materials.h"

BIND_RECORD(SetChangeMaterial::MaterialTypeConfig) {
    FIELDS(typeI, materialList);
}
BIND(SetChangeMaterial, Component) {
    FIELDS(thisRenderer, materialTypeConfig);
    CALL(SetType);
}

void SetChangeMaterial::SetType(int typeI) {
    if (materialTypeConfig.IsEmpty()) return;
    if (!thisRenderer) thisRenderer = Get<Materials>();
    if (!thisRenderer || thisRenderer->skins.IsEmpty()) return;
    // An unknown number keeps this first set; if two sets share a number, the earlier one is worn.
    const MaterialTypeConfig* chosen = &materialTypeConfig[0];
    for (const MaterialTypeConfig& each : materialTypeConfig) {
        if (each.typeI != typeI) continue;
        chosen = &each;
        break;
    }
    thisRenderer->skins = chosen->materialList;
}
