/*
 * Runs a framework screen through creation, showing and hiding, calling the derived class's hook
 * before its own work. On showing, it refreshes its texts if the language has changed and lifts
 * its canvases above the highest order noted for its root. On hiding, it takes that lift back. The
 * noted order lives in UPanelManager, one for each panel type, and is shared by the screens of
 * that type.
 */
#include "framework/UPanelBase.h"

#include "engine/screens/Canvas.h"
#include "framework/ScreenEffects.h"
#include "framework/ULanguageManager.h"
#include "framework/UPanelManager.h"

BIND_ENUM(UPanelType, 普通界面, 弹窗界面)
BIND(URootsLayer, Component) {
    FIELD(rootsLayer);
}
BIND(UResetPanelChilrenLayer, Component) {
    FIELD(thisLayer);
}
BIND(UVisualPanel, Component) {
    FIELDS(panelType, canReturn, needPraticleIgnoreTimeScale, destoryOnLoad);
    CALL(HidePanelSelf);
}

void UVisualPanel::OnCreate() {
    panelName = object.name;
    if (needPraticleIgnoreTimeScale) Add<USetParticleSysIgnoreTimeScale>();
    _Awake();
}

void UVisualPanel::OnShow() {
    _OnEnable();
    CheckLanguage();
    UpdateLayerOnEnable();
}

void UVisualPanel::OnHide() {
    _OnDisable();
    UpdateLayerOnDisable();
}

void UVisualPanel::Open(const std::string& name) {
    UPanelManager::Instance()->OpenPanel(name);
}

void UVisualPanel::HidePanelSelf(bool destroyOnHide) {
    UPanelManager::Instance()->HidePanel(panelName, destroyOnHide);
}

void UVisualPanel::SetSpecialBackFunction(std::function<void()> callback) {
    UPanelManager::Instance()->SetPanelSpecialFunction(panelName, std::move(callback));
}

void UVisualPanel::CheckLanguage() {
    const std::string code = ULanguageManager::GetLang();
    if (curLanguageCode.empty()) curLanguageCode = code;  // its items read their texts themselves
    // The exchange stores the new code and compares the old one, so texts are read again only
    // after a change since the last showing.
    if (std::exchange(curLanguageCode, code) == code) return;
    for (const Ref<ULanguageItem>& item : object.GetAllInChildren<ULanguageItem>(true))
        item->UpdateText();
}

void UVisualPanel::MoveCanvases(int by) {
    for (const Ref<Canvas>& canvas : object.GetAllInChildren<Canvas>(true)) canvas->order += by;
}

void UVisualPanel::UpdateLayerOnEnable() {
    const Ref<UPanelManager> manager = UPanelManager::Instance();
    if (!manager || !manager->AutoCanvasOrder) return;
    // With a root at 0 and canvases at 0 and 3, this is 1: the lift is 1, the canvases go to 1 and
    // 4, and the root is set to 4.
    lastPanelLayer = manager->GetPanelRootsLayer(panelType) + 1;
    for (const Ref<UResetPanelChilrenLayer>& part :
         object.GetAllInChildren<UResetPanelChilrenLayer>(true)) {
        const Ref<Canvas> own = part->Get<Canvas>();
        (own ? own : part->Add<Canvas>())->order = part->thisLayer;
        part->Remove();
    }
    if (!Get<Canvas>()) Add<Canvas>();
    // If no canvas were found, highest would stay at the smallest int and be written to the root.
    int lowest = std::numeric_limits<int>::max(), highest = std::numeric_limits<int>::min();
    for (const Ref<Canvas>& canvas : object.GetAllInChildren<Canvas>(true)) {
        lowest = std::min(lowest, canvas->order);
        highest = std::max(highest, canvas->order);
    }
    deltaLayer = std::max(0, lastPanelLayer - lowest);
    MoveCanvases(deltaLayer);
    maxLayer = highest + deltaLayer;
    manager->SetPanelRootsLayer(panelType, maxLayer);
}

void UVisualPanel::UpdateLayerOnDisable() {
    const Ref<UPanelManager> manager = UPanelManager::Instance();
    if (!manager || !manager->AutoCanvasOrder) return;
    // Setting the lift to 0 keeps a second hiding from lowering the canvases again.
    MoveCanvases(-std::exchange(deltaLayer, 0));
    // The root goes back to its former order only while this screen is still its highest;
    // otherwise a later screen's order must stand.
    if (manager->GetPanelRootsLayer(panelType) == maxLayer)
        manager->SetPanelRootsLayer(panelType, lastPanelLayer - 1);
}
