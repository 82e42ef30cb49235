// The base of the screens that UPanelManager opens. Each stands on the outermost object of a
// template of data/UIPrefabs/ that is named like its class.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Layer;

enum class UPanelType { 普通界面, 弹窗界面 };  // a full screen, or a pop-up

// The highest order of a canvas below a root of screens.
class URootsLayer : public Component {
  public:
    int rootsLayer = 0;
};

// Gives a part of a screen its own order among canvases, when the screen is first shown.
class UResetPanelChilrenLayer : public Component {
  public:
    int thisLayer = 0;
};

class UVisualPanel : public Component {
  public:
    std::string panelName;
    UPanelType panelType = UPanelType::普通界面;
    bool canReturn = true;  // the back key comes back to it from the next screen
    bool needPraticleIgnoreTimeScale = false;
    bool destoryOnLoad = false;

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    void HidePanelSelf(bool destroyOnHide = false);
    void SetSpecialBackFunction(std::function<void()> callback);  // in place of closing it
    void CheckLanguage();        // reads its texts anew when the language is another one
    void UpdateLayerOnEnable();  // in front of all that is open below its root
    void UpdateLayerOnDisable();

  protected:
    virtual void _Awake() {}
    virtual void _OnEnable() {}
    virtual void _OnDisable() {}
    static void Open(const std::string& name);

  private:
    void MoveCanvases(int by);

    std::string curLanguageCode;
    int maxLayer = 0, deltaLayer = 0, lastPanelLayer = 0;
};

template <class T>
class UPanelBase : public UVisualPanel {
  public:
    static Ref<T> Instance() {
        if (!instance) Log::Error("缺少实例" + ClassInfo::Of<T>().name);
        return instance;
    }
    static void ShowPanel() { Open(ClassInfo::Of<T>().name); }
    // From this screen to another one.
    template <class Next>
    void ShowPanel(bool closeThis, bool destroyThis) {
        if (closeThis) HidePanelSelf(destroyThis);
        Next::ShowPanel();
    }
    void OnCreate() override {
        instance = static_cast<T*>(this);
        UVisualPanel::OnCreate();
    }

  private:
    static inline Ref<T> instance;
};
