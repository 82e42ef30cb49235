/*
 * Keeps a list of components for each kind of step, and each component knows its place in it, so
 * Remove needs no search. Remove leaves a null, so places hold during a walk; BeginFrame closes
 * these holes and fixes how many the runs visit.
 */
#include "engine/StepList.h"

#include "engine/Component.h"

StepList StepList::lists[Count];

void StepList::Add(Component& component) {
    component.stepPlaces[Which()] = static_cast<int>(components.size());
    components.push_back(&component);
}

void StepList::Remove(Component& component) {
    int& place = component.stepPlaces[Which()];
    // Below 0 means not in this list.
    if (place < 0) return;
    components[static_cast<size_t>(place)] = nullptr;
    place = -1;
    ++holes;
}

void StepList::BeginFrame() {
    if (holes) {
        std::erase(components, nullptr);
        for (size_t i = 0; i < components.size(); ++i)
            components[i]->stepPlaces[Which()] = static_cast<int>(i);
        holes = 0;
    }
    countThisFrame = components.size();
}

void StepList::Run(void (*step)(Component&), const char* name) {
    for (size_t i = 0; i < countThisFrame; ++i) {
        Component* const component = components[i];
        if (component) component->Guarded([&] { step(*component); }, name);
    }
}

void StepList::RunOnce(void (*step)(Component&), const char* name) {
    for (size_t i = 0; i < countThisFrame; ++i) {
        Component* const component = components[i];
        if (!component) continue;
        // Let go before the step, so that the step may add the component again.
        Remove(*component);
        component->Guarded([&] { step(*component); }, name);
    }
}
