/*
 * Manages screens by name with three stores: panelInfoMap for templates and their settings,
 * panelTransformMap for the copies, and mShownPanelStack for the order of the back key. OpenPanel
 * loads the template, copies it once below its root, puts the name on top of the stack and shows
 * it. HidePanel keeps the copy for reuse unless told to destroy it. A hidden full screen may stay
 * on the stack so that PanelReturn can come back to it, so being on the stack doesn't mean being
 * visible.
 */
#include "framework/UPanelManager.h"

#include "engine/Input.h"
#include "engine/screens/Rect.h"

BIND(UPanelManager, Component) {
    FIELDS(UseDefaultBackKey, AutoCanvasOrder, useOnCloseEvent);
    CALL(PanelReturn);
}

void UPanelManager::OnCreate() {
    object.KeepAcrossScenes();
    normalLayer = TakeOver("_NormalRoot", 0);
    // Pop-ups count from 10000, which keeps them in front of full screens as long as those stay
    // below that order.
    popupLayer = TakeOver("_PopupRoot", 10000);
}

// The screens that the scene has already placed there.
Ref<URootsLayer> UPanelManager::TakeOver(const std::string& rootName, int firstLayer) {
    const Ref<Object> root = World::Find(rootName);
    // Without a root its layer stays null, and OpenPanel then ignores screens of that type.
    if (!root) return nullptr;
    Ref<URootsLayer> layer = root->Get<URootsLayer>();
    if (!layer) {
        layer = root->Add<URootsLayer>();
        layer->rootsLayer = firstLayer;
    }
    for (const Ref<Object>& panel : root->Children()) {
        // Called to fill panelInfoMap, which GetCurrentOpenPanel needs to know the type of a
        // screen.
        LoadPanel(panel->name);
        panelTransformMap[panel->name] = panel;
        if (panel->IsActiveSelf()) AddReturnFunction(panel->name);
    }
    return layer;
}

UPanelManager::UPanelInfo* UPanelManager::LoadPanel(const std::string& panelName) {
    const auto known = panelInfoMap.find(panelName);
    // Pointers to map entries stay valid while other entries are added, so callers may hold them
    // until this entry is erased.
    if (known != panelInfoMap.end()) return &known->second;
    const std::string path = "UIPrefabs/" + panelName;
    const Ref<Object> trans = Resources::Has(path + ".xml") ? Resources::Template(path) : nullptr;
    const Ref<UVisualPanel> panel = trans ? trans->Get<UVisualPanel>() : nullptr;
    // A failure isn't remembered: the next call tries again and logs again.
    if (!panel) {
        Log::Error(trans ? trans->name + "上没有面板脚本！"
                         : "找不到预制体" + path + ",请检查路径或名称");
        return nullptr;
    }
    trans->Hide();  // its copies begin hidden
    return &(panelInfoMap[panelName] = {trans, panel->panelType, panel->canReturn,
                                        panel->destoryOnLoad, nullptr});
}

void UPanelManager::AddReturnFunction(const std::string& panelName) {
    // Removing the name first moves an open screen to the top instead of listing it twice.
    mShownPanelStack.Remove(panelName);
    mShownPanelStack.Add(panelName);
}

void UPanelManager::SetPanelSpecialFunction(const std::string& panelName,
                                            std::function<void()> callback) {
    // An empty callback brings back the normal closing in PanelReturn.
    if (UPanelInfo* const info = LoadPanel(panelName)) info->retFunc = std::move(callback);
}

Ref<URootsLayer> UPanelManager::RootOf(UPanelType type) const {
    return type == UPanelType::普通界面 ? normalLayer : popupLayer;
}

int UPanelManager::GetPanelRootsLayer(UPanelType type) const {
    return RootOf(type) ? RootOf(type)->rootsLayer : 0;
}

void UPanelManager::SetPanelRootsLayer(UPanelType type, int layer) {
    if (RootOf(type)) RootOf(type)->rootsLayer = layer;
}

Ref<Object> UPanelManager::GetShownPanel(const std::string& panelName) const {
    const auto found = panelTransformMap.find(panelName);
    return found == panelTransformMap.end() ? nullptr : found->second;
}

List<Ref<Object>> UPanelManager::GetAllShownsPanel() const {
    List<Ref<Object>> panels;
    for (const auto& [name, panel] : panelTransformMap)
        if (panel) panels.Add(panel);
    return panels;
}

std::string UPanelManager::GetCurrentOpenPanel(UPanelType type) const {
    // The map is sorted by name, so of several open screens of this type the first by name is
    // returned, not the topmost.
    for (const auto& [name, panel] : panelTransformMap)
        if (panel && panel->IsActive() && panelInfoMap.contains(name) &&
            panelInfoMap.at(name).type == type)
            return name;
    return "";
}

void UPanelManager::OpenPanel(const std::string& toPanelName, bool open) {
    const UPanelInfo* const info = LoadPanel(toPanelName);
    if (!info || !RootOf(info->type)) return;
    Ref<Object>& panel = panelTransformMap[toPanelName];
    if (!panel) {
        panel = Object::Copy(info->trans, RootOf(info->type)->object);
        panel->name = toPanelName;
        panel->SetLocalPosition({});
        if (const Ref<Rect> rect = panel->Get<Rect>()) {
            rect->stretch = {1, 1};
            rect->size = {};
        }
    }
    // With open false the copy is only prepared, and the stack stays as it was.
    if (!open) return;
    AddReturnFunction(toPanelName);
    if (panel->IsActiveSelf()) panel->Hide();  // to come back in front of the others
    panel->Show();
}

void UPanelManager::HidePanel(const std::string& panelName, bool isDestoryOnHide) {
    const Ref<Object> panel = GetShownPanel(panelName);
    if (!panel) return;
    panel->Hide();
    if (isDestoryOnHide) {
        panel->Destroy();
        panelTransformMap.erase(panelName);
    }
    const UPanelInfo* const info = LoadPanel(panelName);
    // A full screen with canReturn that is merely hidden keeps its place in the stack; pop-ups,
    // destroyed screens and those without canReturn lose it.
    if (isDestoryOnHide || (info && (!info->canReturn || info->type == UPanelType::弹窗界面)))
        mShownPanelStack.Remove(panelName);
}

void UPanelManager::PanelReturn() {
    if (!HasPanelShown()) return;
    const std::string top = TopPanelName();
    if (useOnCloseEvent) {
        // The first component with an OnClose is called and ends the search. Hiding the screen is
        // left to that method, and without one nothing happens.
        if (const Ref<Object> panel = GetShownPanel(top))
            for (Component* const each : panel->Components())
                if (each->Class().FindMethod("OnClose"))
                    return void(each->Class().Call(each, "OnClose"));
        return;
    }
    const UPanelInfo* const info = LoadPanel(top);
    if (!info) return;
    // The copy keeps the function alive even if it replaces its own entry while running.
    if (const auto special = info->retFunc) return special();
    HidePanel(top);
    // HidePanel may have left the name in the stack, and the next back key would then meet the
    // same screen.
    mShownPanelStack.Remove(top);
    // With full screens A and B stacked, going back from B opens A. Closing a pop-up opens
    // nothing.
    if (HasPanelShown() && info->type == UPanelType::普通界面) OpenPanel(TopPanelName());
}

void UPanelManager::CleanUIPanel(const std::string& panelName) {
    // The lowest screen stays even if the name isn't in the stack: from A, B, C the name "A" hides
    // C and B, and so does an unknown name.
    while (mShownPanelStack.Count() > 1 && TopPanelName() != panelName) {
        const std::string top = TopPanelName();
        HidePanel(top);
        mShownPanelStack.Remove(top);
    }
}

void UPanelManager::DestroyAllPanel() {
    for (const auto& [name, panel] : panelTransformMap) HidePanel(name);
    DoRealDestroyAllPanel();
}

void UPanelManager::DoRealDestroyAllPanel() {
    // Walks a copy, because HidePanel erases from the map when it destroys.
    const auto panels = panelTransformMap;
    for (const auto& [name, panel] : panels)
        if (panelInfoMap.contains(name) && panelInfoMap.at(name).destoryOnLoad)
            HidePanel(name, true);
}

void UPanelManager::DestroyAndRecycleAllPanel() {
    // The screens must go first, since their mark is looked up in the entries that the next line
    // erases.
    DoRealDestroyAllPanel();
    std::erase_if(panelInfoMap, [](const auto& each) { return each.second.destoryOnLoad; });
}

void UPanelManager::ShowTips(const std::string& tip) {
    if (ShowTipEvent) ShowTipEvent(tip);
}

void UPanelManager::OnFrame() {
    if (UseDefaultBackKey && Input::IsPressed("Escape")) PanelReturn();
}
