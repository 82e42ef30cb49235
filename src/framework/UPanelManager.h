// Opens framework screens by name from data/UIPrefabs/: full screens below the object
// "_NormalRoot", pop-ups below "_PopupRoot". A stack of them serves the back key, and each stands
// in front of those that were open before it. The game's own screens are PanelBase's.
#pragma once

#include <functional>
#include <map>

#include "core/Singletons.h"
#include "engine/List.h"
#include "framework/UPanelBase.h"

class UPanelManager : public USingletonMono<UPanelManager> {
  public:
    void OpenPanel(const std::string& toPanelName, bool open = true);
    void HidePanel(const std::string& panelName, bool isDestoryOnHide = false);
    // By the screen's class, which has its template's name.
    template <class T>
    void OpenPanel(bool open = true) {
        OpenPanel(ClassInfo::Of<T>().name, open);
    }
    template <class T>
    void HidePanel(bool isDestoryOnHide = false) {
        HidePanel(ClassInfo::Of<T>().name, isDestoryOnHide);
    }
    void PanelReturn();                               // the back key
    void CleanUIPanel(const std::string& panelName);  // hides all that stand above it
    void SetPanelSpecialFunction(const std::string& panelName, std::function<void()> callback);

    int GetPanelRootsLayer(UPanelType type) const;
    void SetPanelRootsLayer(UPanelType type, int layer);

    bool IsPanelShown(const std::string& panelName) const {
        return mShownPanelStack.Contains(panelName);
    }
    bool HasPanelShown() const { return !mShownPanelStack.IsEmpty(); }
    std::string TopPanelName() const { return HasPanelShown() ? mShownPanelStack.back() : ""; }
    Ref<Object> GetTopShownPanel() const { return GetShownPanel(TopPanelName()); }
    Ref<Object> GetShownPanel(const std::string& panelName) const;
    List<Ref<Object>> GetAllShownsPanel() const;             // hidden ones too
    std::string GetCurrentOpenPanel(UPanelType type) const;  // "" when none is open

    void DestroyAllPanel();            // hides all; those marked for it are destroyed
    void DoRealDestroyAllPanel();      // the marked ones alone
    void DestroyAndRecycleAllPanel();  // and reads their templates anew

    static void ShowTips(const std::string& tip);
    static void ShowAlertTip(const std::string&) {}  // no window of its own: ShowTips tells it
    static inline std::function<void(const std::string&)> ShowTipEvent;

    void OnCreate() override;
    void OnFrame() override;

    bool UseDefaultBackKey = true;
    bool AutoCanvasOrder = true;
    // The back key only calls the bound method OnClose of the topmost screen.
    bool useOnCloseEvent = false;

  private:
    struct UPanelInfo {
        Ref<Object> trans;  // the template
        UPanelType type = UPanelType::普通界面;
        bool canReturn = true, destoryOnLoad = false;
        std::function<void()> retFunc;
    };
    UPanelInfo* LoadPanel(const std::string& panelName);
    Ref<URootsLayer> TakeOver(const std::string& rootName, int firstLayer);
    Ref<URootsLayer> RootOf(UPanelType type) const;
    void AddReturnFunction(const std::string& panelName);

    std::map<std::string, UPanelInfo> panelInfoMap;
    std::map<std::string, Ref<Object>> panelTransformMap;
    List<std::string> mShownPanelStack;  // the topmost last
    Ref<URootsLayer> normalLayer, popupLayer;
};
