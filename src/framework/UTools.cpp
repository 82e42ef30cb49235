/*
 * The first request makes the root and keeps it across scenes; later ones find it by name and
 * reuse its children, so each class has one place.
 */
#include "framework/UTools.h"

BIND(UTools, Component) {}

Ref<Object> UTools::CreateTransform(const std::type_info& type) {
    constexpr const char* rootName = "UToolsManager";
    Ref<Object> root = World::Find(rootName);
    if (!root) {
        root = Object::Make(rootName);
        root->KeepAcrossScenes();
        root->Add<UTools>();
    }
    const std::string name = ReadableName(type);
    const Ref<Object> known = root->FindChild(name);
    return known ? known : Object::Make(name, root);
}
