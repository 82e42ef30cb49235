#include "core/UTools.h"

#include "engine/AtWorldsEnd.h"

BIND(UTools, Component) {}

[[maybe_unused]] static const bool isForgotten = AtWorldsEnd([] { UTools::UpdateList.clear(); });

void UTools::AddUpdate(OnManagerUpdate update) {
    CheckTransform();
    UpdateList.push_back(std::move(update));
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
    // One of them may add another.
    for (size_t i = 0; i < UpdateList.size(); ++i) {
        const OnManagerUpdate update = UpdateList[i];
        Guard(update, [] { return std::string("a framework service"); });
    }
}
