/*
 * Copies a tree of objects in two passes. CopyTree builds the objects and components and notes in
 * copies which twin belongs to which original; CopyFields then fills in the values. A reference
 * may point to any part of the tree, so the notes must be complete before the first field is
 * copied.
 */
#include "engine/ObjectCopier.h"

#include "engine/Component.h"

Object* ObjectCopier::Copy(const Object& original) {
    ObjectCopier copier;
    Object* const copy = copier.CopyTree(original);
    copier.CopyFields(original, *copy);
    return copy;
}

Object* ObjectCopier::CopyTree(const Object& original) {
    Object* const copy = new Object;
    copy->name = original.name;
    copy->tag = original.tag;
    copy->layer = original.layer;
    copy->isActiveSelf = original.isActiveSelf;
    copy->isSingle = original.isSingle;
    copy->SetLocalPosition(original.LocalPosition());
    copy->SetLocalRotation(original.LocalRotation());
    copy->SetLocalScale(original.LocalScale());
    copies[&original] = copy;
    for (Component* component : original.components) {
        // The copy is not active yet, so this constructs the twin without running Create or
        // SetShown.
        const Ref<Component> twin = copy->AddByClass(component->Class());
        twin->isOn = component->isOn;
        copies[component] = twin.Get();
    }
    for (const Object* child : original.children) CopyTree(*child)->Attach(copy, false);
    return copy;
}

void ObjectCopier::CopyFields(const Object& original, const Object& copy) {
    // Twins are paired by index, so nothing may add, remove or reorder components or children
    // between the passes.
    for (size_t i = 0; i < original.components.size(); ++i) {
        const Component* const from = original.components[i];
        values::CopyFields(from->Class(), copy.components[i], from, copies);
    }
    for (size_t i = 0; i < original.children.size(); ++i)
        CopyFields(*original.children[i], *copy.children[i]);
}
