/*
 * Keeps numbered callbacks and runs them from the component on the root object. Adding a callback
 * or asking for a child makes sure of that root first, as OnFrame needs it to run.
 */
#include "core/UTools.h"

#include "engine/AtWorldsEnd.h"

BIND(UTools, Component) {}

[[maybe_unused]] static const bool isForgotten = AtWorldsEnd([] { UTools::UpdateList.clear(); });

int UTools::AddUpdate(OnManagerUpdate update) {
    static int last = 0;
    CheckTransform();
    UpdateList[++last] = std::move(update);
    return last;
}

void UTools::CheckTransform() {
    if (trans) return;
    if (const Ref<UTools> placed = World::FindFirst<UTools>())
        trans = placed->object;
    else
        Object::Make("UToolsManager")->Add<UTools>();
}

Ref<Object> UTools::CreateTransform(const std::type_info& type) {
    CheckTransform();
    const std::string name = ReadableName(type);
    const Ref<Object> known = trans->FindChild(name);
    return known ? known : Object::Make(name, trans);
}

void UTools::OnCreate() {
    trans = object;
    object.KeepAcrossScenes();
}

void UTools::OnFrame() {
    // One of them may add another, or take itself off.
    for (auto next = UpdateList.begin(); next != UpdateList.end();) {
        // The entry is copied because the callback may erase it. The search by number then still
        // finds its successor: if 2 leaves {1, 2, 3}, 3 comes next.
        const auto [number, update] = *next;
        Guard(update, [] { return std::string("a framework service"); });
        next = UpdateList.upper_bound(number);
    }
}
